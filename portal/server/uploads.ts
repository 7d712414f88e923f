import { createHash } from 'node:crypto'
import { filePart } from './filePart'

/** A file that was uploaded; it lives as long as the portal runs. */
export interface Upload {
  id: number
  url: string
  name: string
  type: string
  bytes: ArrayBuffer
}

const uploads = new Map<string, Upload>()

/** A file that is sent again keeps its address, by which a form that is sent again is known. */
export async function keepUpload(file: File): Promise<Upload> {
  const { name, type } = file
  const bytes = await file.arrayBuffer()
  const key = createHash('sha256').update(type).update(new Uint8Array(bytes)).digest('hex')
  const upload = uploads.get(key) ?? { id: uploads.size + 1, url: `/uploads/${key}`, name, type, bytes }
  uploads.set(key, upload)
  return { ...upload, name }
}

/** A photo that was uploaded, to stand in a drawn picture, which can't load anything. */
export function uploadedPhoto(url: string) {
  const { type = '', bytes } = uploads.get(url.slice('/uploads/'.length)) ?? {}
  return bytes && /^image\/(?!svg)[\w.+-]+$/.test(type) ? `data:${type};base64,${Buffer.from(bytes).toString('base64')}` : ''
}

/** Only media are shown as what they say they are: an uploaded page must not run on the client's origin. */
export function serveUpload(request: Request, { pathname }: URL): Response {
  const upload = uploads.get(pathname.slice('/uploads/'.length))
  if (!upload) return new Response('没有这个文件', { status: 404 })
  const media = /^(image\/(?!svg)|video\/|audio\/)[\w.+-]+$/.test(upload.type)
  return filePart(new Uint8Array(upload.bytes), request, {
    'content-type': media ? upload.type : 'application/octet-stream',
    'x-content-type-options': 'nosniff',
    'cache-control': 'max-age=31536000',
  })
}
