// The ground that banners and headings of pages share.
import { accent, box, dark, disc, icon, light, picture, shaded, text, white } from './draw.mjs'
import { random, skyline } from './places.mjs'
import { sparkle } from './things.mjs'

export const rays = (x, y, reach, colour = white, opacity = 0.12, count = 14) =>
  `<g fill="${colour}" opacity="${opacity}">${Array.from({ length: count }, (_, i) => {
    const edge = part => {
      const turn = 2 * Math.PI * (i + part) / count
      return `${(x + reach * Math.cos(turn)).toFixed(0)} ${(y + reach * Math.sin(turn)).toFixed(0)}`
    }
    return `<path d="M${x} ${y}L${edge(0)}L${edge(0.5)}Z"/>`
  }).join('')}</g>`

export function confetti(w, h, seed = 1, colours = ['#ffe08a', white, '#ffb3a6', '#9fe3c5'], count = 26) {
  const next = random(seed)
  return Array.from({ length: count }, () => {
    const [x, y, turn] = [next() * w, next() * h, next() * 180].map(Math.round)
    const colour = colours[Math.floor(next() * colours.length)]
    return box(x, y, 12, 6, colour, 2, `transform="rotate(${turn} ${x} ${y})" opacity=".85"`)
  }).join('')
}

/** A full-width banner: ground, far city, words on the left (none when the page writes its own), `art` over it. */
export function banner({ h = 420, colour = accent, to = light(colour, 0.3), title = '', line = '', art = '', top = 0.44, city = true }) {
  const size = title.length > 6 ? 58 : 72
  const y = h * top
  return picture(750, h,
    shaded(colour, to, fill => box(0, 0, 750, h, fill)),
    disc(640, h * 0.42, h * 0.52, white, 'opacity=".12"'), disc(640, h * 0.42, h * 0.36, white, 'opacity=".12"'),
    disc(40, h * 0.95, h * 0.3, white, 'opacity=".07"'),
    city ? skyline(750, h, white, 7, { low: h * 0.1, high: h * 0.34, opacity: 0.16 }) : '',
    // Without a title of its own, a page's header lies there.
    title && sparkle(430, h * 0.2, 14) + sparkle(470, h * 0.72, 9),
    art,
    title && text(48, y, size, title, { anchor: 'start', face: 'show', more: `style="filter:drop-shadow(0 4px 0 ${dark(colour, 0.22)})"` }),
    line && text(50, y + 50, 27, line, { anchor: 'start', weight: 400, more: 'opacity=".92"' }))
}

/** The head of a popup: things on a soft dome that stands out over the box. */
export function popupHead(art, { colour = accent, h = 240, title = '' } = {}) {
  return picture(600, h,
    shaded(light(colour, 0.5), light(colour, 0.86), fill => `<path d="M0 ${h}C0 ${h * 0.3} 140 ${h * 0.12} 300 ${h * 0.12}S600 ${h * 0.3} 600 ${h}Z" fill="${fill}"/>`, 'v'),
    sparkle(120, h * 0.4, 12), sparkle(486, h * 0.36, 15), sparkle(440, h * 0.72, 8), sparkle(160, h * 0.74, 8),
    art,
    title && text(300, h - 22, 44, title, { colour: dark(colour, 0.1), face: 'show' }))
}

/** A full-width strip of a campaign page: a title and what it offers, each with its icon. */
export function panel(title, rows, colour = accent) {
  const h = 130 + Math.ceil(rows.length / 2) * 150 + 20
  return picture(750, h, box(0, 0, 750, h, light(colour, 0.86)), box(24, 20, 702, h - 40, white, 26),
    text(375, 92, 44, title, { colour: dark(colour, 0.12), face: 'show' }), box(335, 108, 80, 6, light(colour, 0.4), 3),
    rows.map(([name, head, words], i) => {
      const [x, y] = [48 + (i % 2) * 332, 140 + Math.floor(i / 2) * 150]
      return box(x, y, 322, 130, light(colour, 0.93), 18) + disc(x + 58, y + 65, 38, light(colour, 0.78)) + icon(name, colour, 46, x + 35, y + 42)
        + text(x + 112, y + 58, 28, head, { colour: '#333333', anchor: 'start' })
        + text(x + 112, y + 94, 20, words, { colour: '#888888', anchor: 'start', weight: 400 })
    }))
}
