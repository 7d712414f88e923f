interface Detector {
  detect(picture: HTMLCanvasElement): Promise<{ rawValue: string }[]>
}

interface DetectorClass {
  new (options: { formats: string[] }): Detector
  getSupportedFormats(): Promise<string[]>
}

declare global {
  interface Window {
    BarcodeDetector?: DetectorClass
  }
}

/** The phone's own reader where it has one: it is quicker, and finds codes that stand askew. */
async function phoneReader() {
  const { BarcodeDetector } = window
  const formats = await BarcodeDetector?.getSupportedFormats().catch((): string[] => [])
  return BarcodeDetector && formats?.includes('qr_code') ? new BarcodeDetector({ formats: ['qr_code'] }) : undefined
}

let reader: ReturnType<typeof phoneReader> | undefined

let ownReader: Promise<typeof import('jsqr')> | undefined

/** Every frame of the camera asks for it. Without network it is fetched again after a while. */
function loadReader() {
  if (!ownReader) {
    ownReader = import('jsqr')
    ownReader.catch(() => setTimeout(() => (ownReader = undefined), 10_000))
  }
  return ownReader
}

async function read(canvas: HTMLCanvasElement, brush: CanvasRenderingContext2D) {
  const detector = await (reader ??= phoneReader())
  if (detector) return (await detector.detect(canvas))[0]?.rawValue ?? ''
  const { default: jsQR } = await loadReader()
  const { data, width, height } = brush.getImageData(0, 0, canvas.width, canvas.height)
  return jsQR(data, width, height)?.data ?? ''
}

const canvas = document.createElement('canvas')

/** The text of the QR code in a picture or in the present frame of a video, drawn `size` px long; empty when there is none. */
export async function readCode(picture: HTMLImageElement | HTMLVideoElement, size: number) {
  const [width, height] = picture instanceof HTMLVideoElement ? [picture.videoWidth, picture.videoHeight] : [picture.naturalWidth, picture.naturalHeight]
  const brush = canvas.getContext('2d', { willReadFrequently: true })
  if (!width || !height || !brush) return ''
  const scale = Math.min(1, size / Math.max(width, height))
  Object.assign(canvas, { width: Math.round(width * scale), height: Math.round(height * scale) })
  // Clear places of a picture are paper, not ink.
  brush.fillStyle = '#fff'
  brush.fillRect(0, 0, canvas.width, canvas.height)
  brush.drawImage(picture, 0, 0, canvas.width, canvas.height)
  return read(canvas, brush)
}
