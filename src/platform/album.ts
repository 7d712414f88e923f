import { saveFile } from './saveFile'

const endings: Record<string, string> = { 'image/jpeg': 'jpg', 'image/svg+xml': 'svg', 'video/quicktime': 'mov' }

/** Saves a picture or a video where the phone keeps them; a browser downloads it. True when that has begun. */
export async function saveToAlbum(filePath: string) {
  try {
    const response = await fetch(filePath)
    if (!response.ok) return false
    const file = await response.blob()
    const path = URL.createObjectURL(file)
    saveFile(path, `Veranto_${Date.now()}.${endings[file.type] ?? file.type.split('/')[1] ?? 'jpg'}`)
    setTimeout(() => URL.revokeObjectURL(path), 60_000)
    return true
  } catch {
    return false
  }
}
