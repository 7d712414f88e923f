/** What stands on the poster of a shop: `pic` and `codeurl` are pictures. */
interface ShopPoster {
  pic: string
  /**
   * Clamped to two lines, because the price below stands at a fixed `y` of 525 and doesn't move
   * down for a longer title.
   */
  title: string
  price: string
  /**
   * "80" puts 面积:80平米 to the right of the price. For 0, an empty string or words, `Number(area) >
   * 0` fails and that text is left out.
   */
  area: string | number
  codeurl: string
  codetips: string
}

/** Where it stands there. */
export const getCanvasParam = ({ pic, title, price, area, codeurl, codetips }: ShopPoster) => ({
  width: 600,
  height: 810,
  bgColor: '#ffffff',
  pics: [
    { x: 40, y: 40, w: 520, h: 350, src: pic },
    { x: 40, y: 600, w: 180, h: 180, src: codeurl },
  ],
  texts: [
    { x: 40, y: 415, w: 520, text: title, font: 30, color: '#000000', multiple: true, clamp: 2, lineHeight: 36 },
    { x: 40, y: 525, w: 260, text: price, font: 26, color: '#ff0000', multiple: true, clamp: 1, lineHeight: 24 },
    ...(Number(area) > 0 ? [{ x: 310, y: 525, w: 240, text: `面积:${area}平米`, font: 26, color: '#ff0000', multiple: true, clamp: 1, lineHeight: 24 }] : []),
    { x: 240, y: 690, text: codetips, font: 28, color: '#333333' },
  ],
})
