import { nextTick } from 'vue'
import { column } from '../frame/column'
import { cover } from '../frame/cover'
import { errand, forPage, mayOpen } from '../frame/errand'
import { holdBack } from '../frame/layers'
import { fetchScript, importCode } from './code'
import { localAddress, localFile } from './localFile'
import mp4Maker from './mp4?worker&url'
import { withoutPlace } from './photoPlace'
import { showLoading, showToast } from './toast'

export interface Picked {
  count?: number
  source: 'camera' | 'album'
}

export interface Video {
  path: string
  name: string
  /** Such as "video/mp4"; empty when the phone doesn't know it. */
  type: string
  /** Bytes. */
  size: number
  /** Seconds; it is 0, like the sizes, for a film that this browser can't play. */
  duration: number
  width: number
  height: number
}

/** Nothing else holds a field while the user looks for a photo: a browser may clear it away meanwhile, and the choice with it. */
const choosing = new Set<HTMLInputElement>()

/** How long a photo may take from the album to the page, in ms. */
const ON_ITS_WAY = 30_000
/** Nobody is back from the album so soon: the button was touched twice. */
const OPENING = 3000

/** Lets the user pick files; none when the choice was given up. */
function pick(accept: string, { count = 1, source }: Picked) {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = count > 1 && source === 'album'
  if (source === 'camera') input.setAttribute('capture', 'environment')
  choosing.add(input)
  const over = new AbortController()
  return new Promise<File[]>(resolve => {
    input.onchange = () => {
      const files = [...(input.files ?? [])]
      // No browser keeps anybody from choosing more.
      if (files.length > count) void showToast(`最多选择${count}张,其余图片未添加`, { duration: 3000 })
      resolve(files.slice(0, count))
    }
    input.oncancel = () => resolve([])
    // Some browsers don't tell when nothing was chosen. Whoever touches the page is back from the album.
    const back = () => setTimeout(resolve, ON_ITS_WAY, [])
    setTimeout(() => window.addEventListener('pointerdown', back, { once: true, capture: true, signal: over.signal }), OPENING)
    input.click()
  }).finally(() => {
    over.abort()
    choosing.delete(input)
  })
}

/** Local addresses of pictures from the camera or the album; none when the user gave up. */
export async function chooseImages(options: Picked) {
  const paths: string[] = []
  // One after the other: a cheap phone has no memory for many large photos at once.
  for (const file of await pick('image/*', options)) paths.push(localAddress(await withoutPlace(file)))
  return paths
}

/** A phone has no memory to make a larger film anew. In bytes. */
const LARGEST_FILM = 300 * 1024 ** 2

/** What a worker makes of its order, beside the page; undefined when it can't. Each order has a worker of its own, whose memory is free again at once. */
const madeBy = (worker: Worker, order: unknown) =>
  new Promise<Blob | undefined>(resolve => {
    worker.onmessage = ({ data }: MessageEvent<Blob | undefined>) => resolve(data)
    worker.onerror = () => resolve(undefined)
    worker.postMessage(order)
  }).finally(() => worker.terminate())

/**
 * Apps get an MP4 from an iPhone's album, web pages a QuickTime film, which no form takes. Undefined when the code for it can't
 * be had, which the user is told.
 */
async function asMp4(film: File) {
  if (!navigator.vendor.startsWith('Apple') || film.type !== 'video/quicktime' || film.size > LARGEST_FILM) return film
  const worker = await importCode(() => fetchScript(mp4Maker).then(() => new Worker(mp4Maker, { type: 'module' }))).catch(() => undefined)
  if (!worker) return
  const made = await madeBy(worker, film)
  return made ? new File([made], film.name.replace(/\.\w+$/, '.mp4'), { type: made.type }) : film
}

/** A video from the camera or the album; undefined when the user gave up, false when it got lost on a bad line. */
export async function chooseVideo({ source }: Pick<Picked, 'source'>): Promise<Video | undefined | false> {
  // The user may leave the page while the phone reads a large film.
  const goOn = errand()
  const [chosen] = await pick('video/*', { source })
  if (!chosen) return
  const hide = showLoading('视频处理中...')
  const file = await asMp4(chosen)
  hide()
  if (!file) return false
  const path = localAddress(file)
  const video = document.createElement('video')
  video.preload = 'metadata'
  video.src = path
  await new Promise(resolve => (video.onloadedmetadata = video.onerror = resolve))
  goOn()
  // Some recordings don't say how long they are.
  const duration = Number.isFinite(video.duration) ? video.duration : 0
  return { path, name: file.name, type: file.type, size: file.size, duration, width: video.videoWidth, height: video.videoHeight }
}

async function load(path: string) {
  const picture = new Image()
  picture.src = path
  await picture.decode()
  return { picture, width: picture.naturalWidth, height: picture.naturalHeight }
}

/** Width and height in px, which a photo tells before it is decoded; rejected when the browser can't show it. */
export const imageSize = (path: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) => {
    const picture = new Image()
    picture.onload = () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight })
    picture.onerror = reject
    picture.src = path
  })

/** In bytes, also of a picture that the browser can't show. */
export const fileSize = async (path: string) => (await localFile(path)).size

/** Compresses a picture beside the page; undefined where the browser can't, or can't read it. */
const compressBeside = async (file: Blob, quality: number) =>
  globalThis.Worker && globalThis.OffscreenCanvas && madeBy(new Worker(new URL('./smallerPicture.ts', import.meta.url), { type: 'module' }), { file, quality })

async function compressHere(path: string, quality: number) {
  const { picture, width, height } = await load(path)
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const brush = canvas.getContext('2d')
  if (!brush) return
  // A JPEG has no transparent places; they would turn black.
  brush.fillStyle = '#fff'
  brush.fillRect(0, 0, width, height)
  brush.drawImage(picture, 0, 0)
  const smaller = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality / 100))
  // Its memory would wait for the next clean-up, and more photos may come.
  canvas.width = canvas.height = 0
  return smaller
}

/** Local address of a smaller JPEG, `quality` from 1 to 100; the picture itself when it wouldn't get smaller. Rejected when there is no picture. */
export async function compressImage(path: string, quality: number) {
  const file = await localFile(path)
  const smaller = (await compressBeside(file, quality)) ?? (await compressHere(path, quality))
  if (!smaller || smaller.size >= file.size) return path
  const name = file instanceof File ? file.name.replace(/\.[^.]*$/, '') : 'file'
  return localAddress(new File([smaller], `${name}.jpg`, { type: smaller.type }))
}

let closePreview = () => {}

/** Shows pictures over the whole client, opened at an address of the list or at a place in it. */
export async function previewImages(images: string[], current: string | number = 0, { counted = images.length > 1 } = {}) {
  const { showImagePreview } = await forPage(import('./vant/imagePreview'))
  if (!mayOpen()) return
  const startPosition = typeof current === 'number' ? current : Math.max(0, images.indexOf(current))
  // A second touch may come before the first has shown anything, and there is only one preview.
  closePreview()
  let uncover = () => {}
  const preview = showImagePreview({
    images, startPosition, showIndex: counted, closeable: true, closeOnPopstate: false,
    teleport: column(), onClose: () => closePreview(),
  })
  const letBack = holdBack(() => preview?.close())
  const end = (closePreview = () => {
    closePreview = () => {}
    letBack()
    uncover()
  })
  await nextTick()
  const box = column().querySelector<HTMLElement>('.van-image-preview')
  if (!box || closePreview !== end) return
  box.ariaLabel = '图片预览'
  uncover = cover(box)
}
