/**
 * A blank channel: empty texts, no count and not subscribed.
 */
export const channel = { title: '', des: '', number: 0, channel: '', btn: '', subscribed: false }
