import { localAddress } from './localFile'

interface PosterText {
  x: number
  /** Its upper edge. */
  y: number
  text: string
  font: number
  color: string
  /** One that is `multiple` is broken after so many px, and cut after `clamp` lines. */
  w?: number
  multiple?: boolean
  clamp?: number
  lineHeight?: number
}

export interface Poster {
  width: number
  height: number
  bgColor: string
  pics: { x: number; y: number; w: number; h: number; src: string }[]
  texts: PosterText[]
}

/** How long a picture may take, in ms. */
const PATIENCE = 15_000

/** A picture that the canvas may be read with: its server has to allow other sites that. */
function fetchPicture(src: string) {
  const picture = new Image()
  picture.crossOrigin = 'anonymous'
  return new Promise<HTMLImageElement>((resolve, reject) => {
    picture.onload = () => resolve(picture)
    picture.onerror = reject
    setTimeout(reject, PATIENCE)
    picture.src = src
  })
}

/** Fills the frame; what is too much is cut off on both sides. */
function drawPicture(brush: CanvasRenderingContext2D, picture: HTMLImageElement, { x, y, w, h }: Poster['pics'][number]) {
  const { naturalWidth, naturalHeight } = picture
  const scale = Math.max(w / naturalWidth, h / naturalHeight)
  const [wide, high] = [w / scale, h / scale]
  brush.drawImage(picture, (naturalWidth - wide) / 2, (naturalHeight - high) / 2, wide, high, x, y, w, h)
}

/** The lines of a text; the last one ends in "…" when there is more. */
function linesOf(text: string, { w = Infinity, clamp = Infinity }: PosterText, widthOf: (line: string) => number) {
  const lines = ['']
  for (const letter of text) {
    const last = lines.length - 1
    if (widthOf(lines[last] + letter) <= w) lines[last] += letter
    else if (lines.length < clamp) lines.push(letter)
    else {
      while (lines[last] && widthOf(`${lines[last]}…`) > w) lines[last] = lines[last]!.slice(0, -1)
      lines[last] += '…'
      break
    }
  }
  return lines
}

/** Draws a poster where nobody sees it, and gives the local address of the file; nothing when a picture can't be had. */
export async function posterPainter({ width, height, bgColor, pics, texts }: Poster, pixelRatio = 1.5) {
  const canvas = Object.assign(document.createElement('canvas'), { width: width * pixelRatio, height: height * pixelRatio })
  const brush = canvas.getContext('2d')
  const pictures = await Promise.all(pics.map(({ src }) => fetchPicture(src))).catch(() => undefined)
  if (!brush || !pictures) return
  brush.scale(pixelRatio, pixelRatio)
  brush.fillStyle = bgColor
  brush.fillRect(0, 0, width, height)
  pics.forEach((frame, index) => drawPicture(brush, pictures[index]!, frame))
  brush.textBaseline = 'top'
  const { fontFamily } = getComputedStyle(document.body)
  for (const text of texts) {
    brush.font = `${text.font}px ${fontFamily}`
    brush.fillStyle = text.color
    const lines = text.multiple ? linesOf(text.text, text, line => brush.measureText(line).width) : [text.text]
    lines.forEach((line, index) => brush.fillText(line, text.x, text.y + index * (text.lineHeight ?? 0)))
  }
  const file = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 1))
  return file ? localAddress(new File([file], 'poster.jpg', { type: file.type })) : undefined
}
