/** What stands around homes that an agent has sent to customers. Without a name nobody can be reached. */
export const sheetInfo = { pagetitle: '', topimg: '', username: '', headimg: '', company: '', chaturl: '', phone: '', uid: 0, share: shareData }
