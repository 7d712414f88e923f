export type Entry = ReturnType<typeof readEntry>

/** What the page's address says of the conversation. */
function readEntry({ text, number }: ReturnType<typeof useQuery>) {
  return {
    ctype: number('ctype', 1),
    frms: text('frms'),
    /** What the first card shows. */
    obj_type: text('obj_type'),
    obj_id: text('obj_id') || '0',
    uid: number('uid'),
    hid: number('hid'),
    detail: text('detail'),
    /** What the user has to say to it. */
    text: text('text'),
    chatid: number('chatid'),
    ftype: text('ftype') || 'normal',
  }
}

/** Who may open the chat, and with whom. `refusal` says why not; the page then leaves, for the login or altogether. */
export function useEntry() {
  const page = usePageTools()
  const entry = readEntry(page)
  const { uid, user_group } = getLoginUser()

  function refused() {
    if (!uid) return '登录后即可开启微聊'
    if (entry.ftype === 'normal' && entry.uid === uid) return '不能对自己发起聊天'
    if (entry.ctype === 1 && entry.uid && user_group === AGENT) return '当前身份禁止向经纪人发起微聊'
    return ''
  }

  const refusal = refused()
  if (!refusal) page.visit({ type: entry.ctype === 1 ? 2 : 1 })
  else if (uid) {
    showToastNone(refusal)
    page.leave(1500)
  } else {
    // By this address the login takes this copy of the page away, which was opened for nobody.
    page.rename(Object.fromEntries(Object.entries({ ...entry, ftype: '' }).filter(([, value]) => value !== '')))
    useLoginFirst('立即登录开启微聊?', { title: '提示', confirmText: '立即登录', gourl: page.address })
  }
  return { entry, refusal }
}
