import { downloadFile } from '@/platform/http'
import { keepFiles, keptFile } from '@/platform/keptFiles'
import { localAddress } from '@/platform/localFile'
import { setStorage } from '@/platform/storage'
import { staticUrl } from './constants'
import { getCache } from './storage'

/** The font lies beside the pictures. */
const source = (file: string) => `${staticUrl.replace(/\/static$/, '')}/font/${file}`

async function download(name: string, file: string) {
  const { statusCode, tempFilePath } = await downloadFile({ url: source(file) })
  if (statusCode !== 200) return ''
  const path = localAddress(new File([await (await fetch(tempFilePath)).blob()], file))
  void keepFiles(name, [path])
  setStorage(name, path)
  return path
}

/**
 * Loads a font for large figures, `font-` and its name; it is fetched once and kept on the phone. Until it is there, or without
 * it, they stand in the ordinary one.
 */
export async function loadDisplayFont(name: string, ending = 'otf') {
  try {
    const kept = getCache(name)
    const file = (kept && (await keptFile(name, kept))) || (await download(name, `${name}.${ending}`))
    if (file) document.fonts.add(await new FontFace(`font-${name}`, `url("${file}")`).load())
  } catch {
    // The ordinary one it is.
  }
}
