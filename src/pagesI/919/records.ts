/** A red envelope that opens with a word. */
export const envelope = { url: '', thumb: '', hname: '', price: '', btn: '' }

/** A project with so many homes at a special price. */
export const counted = { url: '', thumb: '', hname: '', count: 0 }
export const tileOf = ({ url, thumb, hname, count }: typeof counted) => ({ url, thumb, hname, text: `${count}套特价房`, btn: '抢特价房', havevr: false })

/** A live room among them. */
export const liveRoom = { show: false, url: '', thumb: '', title: '', label: '', button: '' }
