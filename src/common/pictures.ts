import { compressImage as compress, previewImages } from '@/platform/media'

/** Shows pictures over the whole screen, opened at one of them. */
export const commonPreviewImg = (current: string | number, list: string[]) => void previewImages(list, current)

/** Gives the address of a smaller picture, or of the picture itself when it can't be made smaller. */
export const compressImage = ({ file, quality = 80 }: { file: string; quality?: number }) => compress(file, quality).catch(() => file)
