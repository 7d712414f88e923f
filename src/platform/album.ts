/** Saves a picture or a video where the phone keeps them; a browser downloads it. True when that has begun. */
export async function saveToAlbum(filePath: string) {
  try {
    const response = await fetch(filePath)
    if (!response.ok) return false
    const file = await response.blob()
    const link = document.createElement('a')
    link.href = URL.createObjectURL(file)
    link.download = `Veranto_${Date.now()}.${file.type.split('/')[1]?.replace('jpeg', 'jpg').replace('svg+xml', 'svg') ?? 'jpg'}`
    link.click()
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
    return true
  } catch {
    return false
  }
}
