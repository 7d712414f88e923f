/*
 * Answers panorama addresses with a scene that can be turned. A bare number gives the inside of a
 * room, built as four SVG walls with a floor and a ceiling; the id decides between a shop and a
 * living room. With a suffix the work goes to `siteModel`, whose missing result becomes a 404.
 * Both ways end in `turnable`, which adds the page and the script that moves it.
 */
import { shops } from '../city/shops'
import { photo } from '../photo'
import { Html } from '../server/html'
import { siteModel } from './siteModel'
import { turnable } from './turnable'

/**
 * The sizes depend on each other. Walls are 1000 by 600 and stand 500px from the middle, so they
 * close a square of 1000 by 1000; floor and ceiling lie 300px below and above, half the wall's
 * height. The perspective of 330px equals the `translateZ(330px)` in the page's transform, which
 * puts the eye in the middle of the room; change both or neither. The place of an `svg` among its
 * siblings sets its angle: 0, 90, 180 or 270 degrees.
 */
const style = `
  body { background: #e8e2d8 }
  main { perspective: 330px }
  #scene > * { position: absolute; width: 1000px; height: 600px; margin: -300px -500px; pointer-events: none }
  #scene > i { height: 1000px; margin: -500px }
  #floor { background: repeating-linear-gradient(90deg, #c99f74 0 60px, #c0956a 60px 62px, #cda47a 62px 124px, #b98d62 124px 126px); transform: translateY(300px) rotateX(90deg) }
  #ceiling { background: radial-gradient(#fffdf6 60px, #fff3d0 64px, #f4f1ea 220px); transform: translateY(-300px) rotateX(-90deg) }
  ${[0, 1, 2, 3].map(at => `svg:nth-of-type(${at + 1}) { transform: rotateY(${at * 90}deg) translateZ(-500px) }`).join(' ')}
`

/**
 * The view box matches the size that the style gives a wall. Later shapes cover earlier ones, so
 * `things` are painted over the colour and the skirting.
 */
const wall = (color: string, things: string) => `<svg viewBox="0 0 1000 600"><path fill="${color}" d="M0 0h1000v600H0z"/><path fill="#fff" d="M0 576h1000v24H0z"/>${things}</svg>`
const box = (x: number, y: number, w: number, h: number, fill: string, r = 6) => `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}"/>`
/**
 * `slice` fills the frame and crops what juts out. The address goes into the markup as it is, so
 * callers escape its ampersands first.
 */
const picture = (x: number, y: number, w: number, h: number, address: string) => `<image x="${x}" y="${y}" width="${w}" height="${h}" preserveAspectRatio="xMidYMid slice" href="${address}"/>`

const colors = ['#dfe6e1', '#e9dfd6', '#dde4ec']

/** A living room with the project in the window. */
function walls(id: number) {
  // The same id gets the same colour: 101 % 3 is 2, the third one. The fallback only satisfies the
  // type, as ids here are positive whole numbers.
  const color = colors[id % colors.length] ?? '#e9dfd6'
  const view = photo('aerial', id, { w: 1200, h: 640 }).replaceAll('&', '&amp;')
  // A suffix to the id asks for three different pictures, for project 101 `101-1` to `101-3`.
  const art = (index: number) => photo('room', `${id}-${index}`, { w: 300, h: 300 }).replaceAll('&', '&amp;')
  // The order of the list is the order around the room: the window comes first, at 0 degrees, and
  // the third wall faces it. Within a wall the order is depth, so the curtains follow the window
  // that they partly cover.
  return [
    wall(
      color,
      box(140, 70, 720, 430, '#fff')
        + picture(156, 86, 688, 398, view)
        + '<path stroke="#fff" stroke-width="12" d="M385 80v410M615 80v410"/>'
        + box(60, 50, 110, 526, '#f3c9a8', 20)
        + box(830, 50, 110, 526, '#f3c9a8', 20)
        + box(40, 36, 920, 14, '#8a6a4f'),
    ),
    wall(
      color,
      [0, 1, 2].map(index => box(270 + index * 165, 120, 130, 130, '#fff') + picture(278 + index * 165, 128, 114, 114, art(index + 1))).join('')
        + box(240, 370, 520, 130, '#6f8f86', 30)
        + box(215, 420, 90, 130, '#5f7f76', 26)
        + box(695, 420, 90, 130, '#5f7f76', 26)
        + box(240, 460, 520, 90, '#7fa096', 20)
        + box(330, 390, 90, 80, '#f2b24c', 16)
        + box(590, 390, 90, 80, '#fd8a73', 16)
        + box(868, 260, 8, 300, '#5b4a44')
        + '<path fill="#ffe2a8" d="M836 190h72l26 80H810z"/>',
    ),
    wall(
      color,
      box(250, 150, 500, 250, '#22272f', 10)
        + box(262, 162, 476, 226, '#34404f', 4)
        + box(180, 470, 640, 90, '#b98d62', 8)
        + '<path stroke="#8a6a4f" stroke-width="3" d="M393 474v82M606 474v82"/>'
        + box(868, 470, 70, 106, '#e7e2da', 14)
        + '<path fill="none" stroke="#3f8f63" stroke-width="16" stroke-linecap="round" d="M903 470V300M903 400q-60 -20 -70 -90M903 380q60 -20 66 -100M903 330q-40 -20 -40 -70"/>',
    ),
    wall(
      color,
      box(90, 110, 250, 466, '#fff')
        + box(106, 126, 218, 450, '#c8a27c')
        + box(290, 350, 14, 50, '#5b4a44', 7)
        + box(450, 90, 450, 150, '#f7f4ee')
        + box(450, 330, 450, 20, '#5b4a44', 2)
        + box(450, 350, 450, 226, '#f7f4ee')
        + '<path stroke="#d8d2c6" stroke-width="4" d="M600 90v150M750 90v150M600 352v224M750 352v224"/>'
        + box(500, 270, 60, 60, '#fd8a73', 10)
        + box(800, 290, 40, 40, '#8fb7a8', 20),
    ),
  ]
}

const goods = ['#fd8a73', '#f2b24c', '#8fb7a8', '#6d8fb8', '#f7f4ee']

/** A shop: its window, shelves on two sides, and the counter at the back. */
function shopWalls(id: number) {
  const color = colors[id % colors.length] ?? '#e9dfd6'
  const street = photo('estate', id, { w: 1200, h: 640 }).replaceAll('&', '&amp;')
  // Goods differ in height by 0, 8 or 16px, and their top rises by as much, so all of a row stand
  // on their board. In row 0, place 1 starts at 136 and is 76 high, which ends at 212, where the
  // board begins. `from` shifts the colours, so that the two shelves are not alike.
  const shelf = (from: number) =>
    wall(
      color,
      box(70, 110, 860, 466, '#d9ae82')
        + [0, 1, 2, 3]
          .map(
            row =>
              box(86, 212 + row * 112, 828, 12, '#b98560', 2)
              + Array.from({ length: 16 }, (_, place) =>
                box(
                  96 + place * 51,
                  144 + row * 112 - ((place * 7) % 3) * 8,
                  38,
                  68 + ((place * 7) % 3) * 8,
                  goods[(place * 3 + row + from) % goods.length] ?? '',
                  4,
                ),
              ).join(''),
          )
          .join(''),
    )
  // Shelves come second and fourth to stand at the sides, which leaves the counter opposite the
  // window.
  return [
    wall(
      color,
      picture(90, 90, 820, 486, street)
        + '<path fill="none" stroke="#47566e" stroke-width="14" d="M90 90h820v486H90zM360 90v486M640 90v486M360 180h280"/>'
        + box(606, 330, 12, 90, '#e7e2da'),
    ),
    shelf(0),
    wall(
      color,
      box(300, 110, 400, 130, '#47566e', 12)
        + box(330, 140, 340, 14, '#ffe2a8')
        + box(330, 172, 260, 12, '#fff')
        + box(330, 202, 300, 12, '#fff')
        + box(200, 390, 600, 186, '#5d4a56', 8)
        + box(184, 376, 632, 24, '#d9ae82')
        + box(440, 300, 110, 76, '#22272f')
        + box(600, 330, 80, 46, '#fd8a73'),
    ),
    shelf(2),
  ]
}

/** Something to turn with the finger. Its address names the record that it shows: a room, or a project seen from `above` or by its `buildings`. */
export function panoramaPage({ pathname }: URL): Response {
  // Without a match the list is empty, `number` is undefined and `id` becomes NaN, which the check
  // below refuses just like 0.
  const [, number, from] = /^\/panorama\/(\d{1,9})(?:\/(above|buildings))?$/.exec(pathname) ?? []
  const id = Number(number)
  const site = from && siteModel(id, from === 'buildings')
  // A missing project matters only with a suffix. A bare number always gets a room, whether or not
  // a record has it.
  if (!id || (from && !site)) return new Response('没有这个全景', { status: 404 })
  return site || turnable({
    title: '全景看房', hint: '左右拖动，看看四周', style, tilt: 0, least: -30, most: 30, transform: 'translateZ(330px) rotateX(TILT) rotateY(ANGLE)',
    scene: new Html(`<i id="floor"></i><i id="ceiling"></i>${(shops.get(id) ? shopWalls : walls)(id).join('')}`),
  })
}
