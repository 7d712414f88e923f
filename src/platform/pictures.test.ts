/*
 * Runs healPictures over three images with set load states, then emits the network's return and
 * looks at which are asked for again.
 */
import { expect, test, vi } from 'vitest'
import { network } from './http'
import { healPictures } from './pictures'

test('pictures that failed show no mark of the browser and are asked for again once the network is back, also where a substitute stands; the others stay', () => {
  const [broken, whole, replaced] = [0, 200, 200].map(naturalWidth => {
    const picture = document.body.appendChild(Object.assign(new Image(), { src: '/a.svg' }))
    // Own properties hide the browser's getters, so a width of 0 on a complete image counts as
    // failed.
    Object.defineProperties(picture, { complete: { value: true }, naturalWidth: { value: naturalWidth } })
    return picture
  })
  replaced!.dataset.lost = '/b.svg'
  healPictures()
  expect([broken, whole].map(picture => picture?.hasAttribute('data-failed'))).toEqual([true, false])
  // Setting the same src again leaves no trace in the attribute, so the calls are counted.
  const asked = [broken!, whole!].map(picture => vi.spyOn(picture, 'setAttribute'))
  network.emit('back')
  expect(asked.map(({ mock }) => mock.calls.length)).toEqual([1, 0])
  expect([replaced?.getAttribute('src'), replaced?.dataset.lost]).toEqual(['/b.svg', undefined])
})
