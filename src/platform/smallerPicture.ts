/** Runs beside the page, which can be touched meanwhile: a large photo takes a cheap phone most of a second. */
async function compress(file: Blob, quality: number) {
  const picture = await createImageBitmap(file)
  const canvas = new OffscreenCanvas(picture.width, picture.height)
  const brush = canvas.getContext('2d')
  if (!brush) return
  // A JPEG has no transparent places; they would turn black.
  brush.fillStyle = '#fff'
  brush.fillRect(0, 0, canvas.width, canvas.height)
  brush.drawImage(picture, 0, 0)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 })
}

addEventListener('message', ({ data }: MessageEvent<{ file: Blob; quality: number }>) => {
  compress(data.file, data.quality).catch(() => undefined).then(smaller => postMessage(smaller))
})
