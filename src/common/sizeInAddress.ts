/** Width and height, where a picture's address tells them as `w` and `h`. */
export function sizeInAddress(address: string) {
  const [w, h] = ['w', 'h'].map(name => Number(new RegExp(`[?&]${name}=(\\d+)`).exec(address)?.[1]))
  return w && h ? { w, h } : undefined
}
