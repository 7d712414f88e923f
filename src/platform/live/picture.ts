import { osName } from '../device'

/** How the picture of a broadcast looks. */
export interface Look {
  /** "SD", "HD" or "FHD". */
  mode: string
  /** Soft skin and a lighter picture; 0 is none. */
  beauty: number
  whiteness: number
  /** Width to height, "9:16". */
  aspect: string
}

const heights: Record<string, number> = { SD: 640, HD: 960, FHD: 1280 }
const FRAMES = 25
/** iPhones know on and off, other phones nine levels. */
const strongest = osName === 'iOS' ? 1 : 9
const share = (level: number) => Math.min(1, Math.max(0, level / strongest))

const even = (length: number) => Math.round(length / 2) * 2

/** Draws what the camera sees as it goes out, on a canvas: upright, mirrored as in a mirror, and softened. Gives the function that ends it. */
export function drawPicture(canvas: HTMLCanvasElement, camera: HTMLVideoElement, look: Look, mirrored: () => boolean) {
  const pen = canvas.getContext('2d', { alpha: false })
  const small = document.createElement('canvas')
  const smallPen = small.getContext('2d', { alpha: false })

  function fit() {
    const height = heights[look.mode] ?? 960
    const [across = 9, down = 16] = look.aspect.split(':').map(Number)
    const width = even((height * across) / down) || even((height * 9) / 16)
    if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height })
  }

  /** A coarse copy laid over the picture hides wrinkles and keeps edges. */
  function soften(pen: CanvasRenderingContext2D) {
    const { width, height } = canvas
    if (smallPen && look.beauty > 0) {
      Object.assign(small, { width: Math.round(width / 6), height: Math.round(height / 6) })
      smallPen.drawImage(canvas, 0, 0, small.width, small.height)
      pen.globalCompositeOperation = 'lighten'
      pen.globalAlpha = 0.2 + 0.4 * share(look.beauty)
      pen.drawImage(small, 0, 0, width, height)
    }
    if (look.beauty > 0 || look.whiteness > 0) {
      pen.globalCompositeOperation = 'soft-light'
      pen.globalAlpha = 0.12 * share(look.beauty) + 0.3 * share(look.whiteness)
      pen.fillStyle = '#fff'
      pen.fillRect(0, 0, width, height)
    }
    pen.globalCompositeOperation = 'source-over'
    pen.globalAlpha = 1
  }

  function draw() {
    const { videoWidth, videoHeight } = camera
    if (!pen || !videoWidth) return
    fit()
    const { width, height } = canvas
    const scale = Math.max(width / videoWidth, height / videoHeight)
    pen.setTransform(mirrored() ? -1 : 1, 0, 0, 1, mirrored() ? width : 0, 0)
    pen.drawImage(camera, (width - videoWidth * scale) / 2, (height - videoHeight * scale) / 2, videoWidth * scale, videoHeight * scale)
    pen.setTransform(1, 0, 0, 1, 0, 0)
    soften(pen)
  }

  const timer = setInterval(draw, 1000 / FRAMES)
  return () => clearInterval(timer)
}
