/** What the operations of the library have in common. */
export const SCRIPT = '/esf_dujia.php'
export const oops = '出错了,请稍后重试!'
/** How the user is told what has become of something that was done there. */
export const telling = { failed: oops, ms: { refusal: 3000 } }

/** The tabs: all exclusive homes, the user's own, those that the user has collected, and what was sent to customers. */
export const [LIBRARY, OWN, COLLECTED, SENT] = [1, 2, 3, 4]
