import { network } from './http'

const failed = (picture: HTMLImageElement) => Boolean(picture.src && picture.complete && !picture.naturalWidth)

/** A picture that fails leaves its place empty, without the browser's mark, and is asked for again as soon as the network is back. */
export function healPictures() {
  const mark = (picture: HTMLImageElement) => picture.toggleAttribute('data-failed', failed(picture))
  document.querySelectorAll('img').forEach(mark)
  for (const end of ['load', 'error']) document.addEventListener(end, ({ target }) => target instanceof HTMLImageElement && mark(target), true)

  network.on('back', () => {
    for (const picture of document.querySelectorAll('img')) {
      // A substitute stands in the place of this one.
      const { lost } = picture.dataset
      delete picture.dataset.lost
      if (lost || failed(picture)) picture.setAttribute('src', lost || picture.src)
    }
  })
}
