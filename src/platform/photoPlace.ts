import { cleanHeif } from './photoPlace/heif'
import { cleanJpeg } from './photoPlace/jpeg'
import { cleanPng } from './photoPlace/png'
import { cleanWebp } from './photoPlace/webp'

/** The same photo without the place, the time and the device that a camera writes into its file, nor the film that some add behind it. */
export async function withoutPlace(photo: File) {
  try {
    const data = new DataView(await photo.arrayBuffer())
    const parts = cleanJpeg(data, photo) ?? cleanPng(data, photo) ?? cleanWebp(data) ?? cleanHeif(data)
    return parts ? new File(parts, photo.name, { type: photo.type, lastModified: photo.lastModified }) : photo
  } catch {
    return photo
  }
}
