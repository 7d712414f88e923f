/** A style that comes in a reply, for one element. Its lengths may be in upx, of which the screen is 750 wide. */
export const replyStyle = (text: string) => text.replace(/(-?[\d.]+)upx\b/g, 'calc($1 / 750 * 100cqw)')
