import { times } from '../city/table'
import { shape, svg } from '../pictures/kit/svg'
import { tile } from './index'
import { onWorld, spotOf } from './plane'

const SCALE = 14
const SIZE = 256

/** The map around a place, which a pin marks in its middle. */
export function mapAround(place: { lng: number, lat: number }, w: number, h: number) {
  const [x, y] = onWorld(spotOf(place)).map(part => part * 2 ** SCALE) as [number, number]
  const [left, top] = [x - w / 2, y - h / 2]
  const [column, row] = [Math.floor(left / SIZE), Math.floor(top / SIZE)]
  const tiles = times(Math.ceil((left + w) / SIZE) - column).flatMap(i => times(Math.ceil((top + h) / SIZE) - row).map((j) => {
    const picture = Buffer.from(tile('streets', SCALE, column + i, row + j)).toString('base64')
    return svg`<image x="${(column + i) * SIZE - left}" y="${(row + j) * SIZE - top}" width="${SIZE}" height="${SIZE}" href="data:image/png;base64,${picture}"/>`
  }))
  const pin = `<g transform="translate(${w / 2} ${h / 2})">${shape('M0 0C-5 -9 -14 -15 -14 -25A14 14 0 0 1 14 -25C14 -15 5 -9 0 0Z', '#e9422f')}<circle cy="-25" r="5" fill="#fff"/></g>`
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${tiles.join('')}${pin}</svg>`
}
