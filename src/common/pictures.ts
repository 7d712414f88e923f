import { saveToAlbum } from '@/platform/album'
import { showActionSheet } from '@/platform/dialog'
import { downloadFile } from '@/platform/http'
import { chooseImages, compressImage as compress, previewImages, type Picked } from '@/platform/media'
import { askPermission } from '@/platform/permission'
import { showLoading } from '@/platform/toast'
import { networkError, showToastNone } from './messages'
import { mayUse } from './permission'
import { sizeInAddress } from './sizeInAddress'

/** Shows pictures over the whole screen, opened at one of them. */
export const commonPreviewImg = (current: string | number, list: string[]) => void previewImages(list, current)

/** Fetches a picture for the phone's album; an empty address would be that of the client itself. */
async function fetchForAlbum(url: string) {
  askPermission('photo_write')
  return url ? await downloadFile({ url }).catch(() => undefined) : undefined
}

/** Saves a picture from an address in the phone's album; tells whether that worked, and nothing when there was no answer. */
export async function savePicture(url: string) {
  const file = await fetchForAlbum(url)
  return file && file.statusCode === 200 && saveToAlbum(file.tempFilePath)
}

/**
 * The same for a picture that the user has before them, who reads how it went: `refused` is for an album that doesn't take it.
 * Tells whether the picture came.
 */
export async function savePhoto(url: string, saved: string, refused: string, ms = 5000) {
  const hide = showLoading('保存中...', { mask: true })
  const file = await fetchForAlbum(url)
  hide()
  const came = file?.statusCode === 200
  showToastNone(!came ? networkError : (await saveToAlbum(file.tempFilePath)) ? saved : refused, ms)
  return came
}

/** Gives the address of a smaller picture, at a quality from 1 to 100; 0 leaves the picture as it is, and so does one that can't be made smaller. */
export const compressImage = async ({ file, quality = 80 }: { file: string; quality?: number }) =>
  (quality > 0 ? compress(file, quality).catch(() => file) : file)

/** Width by height, where the address tells them. */
export function ratioInAddress(address: string) {
  const size = sizeInAddress(address)
  return size && size.w / size.h
}

/** Width by height of a picture; undefined when it can't be had, or not within `patience` ms. */
export async function pictureRatio(address: string, patience = 3000) {
  return ratioInAddress(address) ?? new Promise<number | undefined>(resolve => {
    const picture = new Image()
    picture.onload = () => resolve(picture.naturalWidth / picture.naturalHeight || undefined)
    picture.onerror = () => resolve(undefined)
    picture.src = address
    setTimeout(() => resolve(undefined), patience)
  })
}

/** Asks whether to take a picture or to choose one, and for the permission to do so; undefined when nothing comes of it. */
export async function askSource(): Promise<Picked['source'] | undefined> {
  // Safari opens the picker only straight from the touch, so the answer has to be there by then.
  askPermission('camera')
  const source = (['camera', 'album'] as const)[await showActionSheet(['拍摄', '从相册选择'])]
  if (!source || (await mayUse(source))) return source
}

/** Lets the user take or choose at most `count` pictures; gives their local addresses. */
export async function choosePictures(count: number) {
  const source = await askSource()
  if (!source) return []
  return chooseImages({ count, source }).catch(() => {
    showToastNone('出现错误,请稍后重试', 3000)
    return []
  })
}
