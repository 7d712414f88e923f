import { expect, test, vi } from 'vitest'
import { network } from './http'
import { healPictures } from './pictures'

test('pictures that failed are asked for again once the network is back, the others stay', () => {
  const [broken, whole] = [0, 200].map(naturalWidth => {
    const picture = document.body.appendChild(Object.assign(new Image(), { src: '/a.svg' }))
    Object.defineProperties(picture, { complete: { value: true }, naturalWidth: { value: naturalWidth } })
    return vi.spyOn(picture, 'setAttribute')
  })
  healPictures()
  network.emit('back')
  expect([broken?.mock.calls.length, whole?.mock.calls.length]).toEqual([1, 0])
})
