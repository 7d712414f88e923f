import { network } from './http'

/** Pictures that failed are asked for again as soon as the network is back. */
export function healPictures() {
  network.on('back', () => {
    for (const picture of document.querySelectorAll('img')) {
      if (picture.src && picture.complete && !picture.naturalWidth) picture.setAttribute('src', picture.src)
    }
  })
}
