// The wheel, the board of nine, the contests and the mystery box.
import { accent, at, blue, box, dark, disc, green, icon, light, line, orange, picture, pink, shaded, shape, text, violet, white } from '../draw.mjs'
import { glyph, plaque } from '../marks.mjs'
import { bush, cloud, cottage, hill, skyline, tree } from '../places.mjs'
import { rays } from '../posters.mjs'
import { coin, gift, sparkle, star } from '../things.mjs'

/**
 * The outline is drawn around 0, 0 on a scale of about 100 units, then moved to the middle of the
 * canvas and scaled by size / 100: at 96 that is a shift of 48 and a factor of 0.96. The white
 * stroke is the gloss on the left lobe and scales along with it.
 */
const heart = (colour, size = 96) => picture(size, size, at(size / 2, size / 2, size / 100,
  shaded(light(colour, 0.3), colour, fill => shape('M0 40C-62 2 -46 -40 -20 -38C-8 -37 -2 -29 0 -22C2 -29 8 -37 20 -38C46 -40 62 2 0 40Z', fill), 'v')
  + line('M-30 -12Q-30 -25 -19 -27', white, 6, 'opacity=".75"')))

/** The button in the middle of the wheel, with the hand that points at the prize. */
const spin = (colour, ink) => picture(260, 260, shape('M130 0L158 62H102Z', dark(colour, 0.1)),
  disc(130, 134, 84, dark(colour, 0.22)), disc(130, 130, 84, '#fff0cf'), shaded(light(colour, 0.25), colour, fill => disc(130, 130, 72, fill), 'v'),
  text(130, 122, 44, '立即', { colour: ink, face: 'show' }), text(130, 166, 44, '抽奖', { colour: ink, face: 'show' }))

/**
 * Each row gives two files, a grey outline and a violet filled form, at one size so they can be
 * swapped in place. home: 'house' becomes home.png with house and home_hover.png with house-fill.
 * The key names the file and the value the icon, and they need not match: the file house shows the
 * icon ranking.
 */
const tabs = rows => Object.fromEntries(Object.entries(rows).flatMap(([file, name]) => [
  [`static/svideo/${file}.png`, glyph(name, '#999999', 81)], [`static/svideo/${file}_hover.png`, glyph(`${name}-fill`, violet, 81)]]))

/**
 * Returns a fragment to place inside a picture, not a picture. x and y are the middle of the
 * balloon, and the string hangs down to y + 86: with y = 62 it ends at 148, just inside the 150
 * canvas of des02. The string is drawn first so the balloon covers its top, and the knot reaches 2
 * units into the balloon so no gap shows.
 */
const balloon = (x, y, colour) => line(`M${x} ${y + 34}q-8 26 4 52`, '#c9bfb4', 3) + shaded(light(colour, 0.3), colour, fill => `<ellipse cx="${x}" cy="${y}" rx="27" ry="33" fill="${fill}"/>`)
  + shape(`M${x - 6} ${y + 40}L${x} ${y + 31}L${x + 6} ${y + 40}Z`, colour) + line(`M${x - 14} ${y - 8}q2 -12 10 -15`, white, 5, 'opacity=".7"')

/**
 * The position decides the file name: the first colour becomes heart/1.png and the last
 * heart/11.png. Add new colours at the end, since inserting one renumbers all that follow.
 */
const hearts = [accent, pink, orange, violet, blue, green, '#ffc53d', '#ff8a5c', '#f0569a', '#4cc3e8', '#ee3f2f']

/**
 * Repeated parts are spaced by arithmetic that depends on the canvas. In nine_line02 the 25 dashes
 * start at 6 and step by 30, so the last ends at 744 and leaves 6 free on both sides; copies side
 * by side keep the gap of 12. In the rainbow of bot.png the radius shrinks by 16 per band, the
 * same as the stroke width, so the bands touch, and the hills come later to hide its feet. start
 * and start_disabled differ in colour alone, and gz1 clips rays and skyline to the round corners
 * of its card.
 */
export default {
  ...Object.fromEntries(hearts.map((colour, i) => [`static/img/heart/${i + 1}.png`, heart(colour)])),
  'static/61/zan.png': heart(pink),
  'static/img/zan_animat.png': heart(accent),

  'static/my/Turnaround/tit.png': plaque('幸运大转盘', '#ee3f2f', 120),
  'static/my/Turnaround/gan.png': picture(750, 70, [200, 550].map(x => box(x - 7, 0, 14, 70, '#ffcf70', 7) + disc(x, 58, 12, '#f0a52b')).join(''),
    box(120, 14, 510, 20, '#ee3f2f', 10), Array.from({ length: 12 }, (_, i) => disc(145 + i * 42, 24, 5, i % 2 ? white : '#ffe08a')).join('')),
  'static/my/Turnaround/desk.png': picture(750, 170, `<ellipse cx="375" cy="150" rx="300" ry="18" fill="#7a1d12" opacity=".18"/>`,
    shaded('#ff7a5c', '#ee3f2f', fill => shape('M235 0H515L560 84H190Z', fill), 'v'), box(150, 80, 450, 62, '#d9331f', 14), box(150, 80, 450, 14, '#ffcf70', 7),
    text(375, 126, 28, '好运转不停', { face: 'show' }), at(92, 70, 0.45, gift(violet)), at(580, 78, 0.42, gift(orange, white))),
  'static/my/Turnaround/start.png': spin('#ee3f2f', white),
  'static/my/Turnaround/start_disabled.png': spin('#b5b8c3', '#f3f4f7'),

  'static/717/nine_des.png': plaque('九宫格抽奖', accent, 120),
  'static/717/nine_line02.jpg': picture(750, 24, box(0, 0, 750, 24, white), Array.from({ length: 25 }, (_, i) => box(6 + i * 30, 9, 18, 6, light(accent, 0.6), 3)).join('')),
  'static/717/lottery_bot.png': picture(750, 200, skyline(750, 200, light(accent, 0.6), 6, { low: 30, high: 90 }),
    at(70, 60, 0.68, gift()), at(560, 50, 0.72, gift(violet)), coin(250, 168, 24), coin(500, 172, 20), bush(340, 200, 90), bush(430, 200, 70)),

  ...tabs({ home: 'house', house: 'ranking', video: 'video', gift: 'gift' }),
  'static/61/des01.png': picture(150, 150, balloon(44, 46, accent), balloon(100, 62, blue), sparkle(132, 20, 10, orange)),
  'static/61/des02.png': picture(150, 150, balloon(52, 62, green), balloon(106, 46, orange), sparkle(18, 20, 10, pink)),
  'static/61/bot.png': picture(750, 260,
    [accent, orange, '#ffd65c', green, blue].map((colour, i) => line(`M${215 + i * 16} 230A${160 - i * 16} ${160 - i * 16} 0 0 1 ${535 - i * 16} 230`, light(colour, 0.35), 16)).join(''),
    cloud(60, 40, 110, '#dff1ff', 1), cloud(600, 30, 100, '#dff1ff', 1), hill(750, 220, 60, '#8fdcae'), hill(750, 250, 44, '#5cc98d'),
    tree(110, 232, 90), tree(650, 226, 100), cottage(375, 232, 120, orange), balloon(200, 70, pink), balloon(560, 84, violet)),

  'static/img/1111/gift.png': picture(300, 300, shaded('#ff8a5c', accent, fill => box(0, 0, 300, 300, fill, 16)), rays(150, 150, 220, white, 0.12),
    box(10, 10, 280, 280, 'none', 12, 'stroke="#ffe08a" stroke-width="5" stroke-dasharray="14 10"'), at(62, 52, 0.88, gift(violet))),
  'static/img/1111/gz1.png': picture(690, 460, shaded('#7a6ff0', '#a99bff', fill => box(0, 0, 690, 460, fill, 28), 'v'), `<clipPath id="stage"><rect width="690" height="460" rx="28"/></clipPath>`,
    `<g clip-path="url(#stage)">${rays(345, 230, 460, white, 0.1)}${skyline(690, 400, white, 5, { low: 40, high: 130, opacity: 0.12 })}<ellipse cx="345" cy="408" rx="260" ry="40" fill="#5b53c9"/><ellipse cx="345" cy="396" rx="260" ry="40" fill="#c5bcff"/></g>`,
    star(90, 90, 14), star(606, 120, 18), star(560, 60, 9), star(130, 200, 9)),
  'static/img/1111/icon_hand.png': picture(120, 120, `<g style="filter:drop-shadow(0 4px 4px #0004)">${icon('hand-pointing-fill', white, 108, 6, 4)}</g>`),
  'static/img/1111/sx.png': picture(120, 120, icon('hand-pointing', white, 78, 6, 30), line('M84 34L98 18L112 34M98 20V100M84 86L98 102L112 86', white, 7)),
  'static/img/1111/mh.png': plaque('盲盒规则', accent, 120),
}
