/** What becomes of a page whose game isn't there. */
export const withoutGame = { refusal: () => '活动不存在!', toast: { icon: 'error', duration: 3000 }, leaveTo: () => switchTab('/pages/index/index') } as const

/** The project that a game is about. */
export const gameEstate = { hid: 0, hname: '', url: '', thumb: '', address: '', haddress: '', lng: 0, lat: 0, phone: '', price: '', areas: '' }
