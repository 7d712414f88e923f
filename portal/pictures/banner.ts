import { accent, darker, lighter } from './kit/color'
import { motifs, type Motif } from './kit/motifs'
import { kind } from './kit/stage'
import { at, bold, box, disc, fade, gradient, label, line, measure, shape, svg } from './kit/svg'

const offers: [title: string, more: string, art: Motif][] = [
  ['春季购房节', '精选新盘限时优惠', 'towers'],
  ['看房送好礼', '预约到访即可领取', 'gift'],
  ['新人购房红包', '最高可抵两万元', 'redPacket'],
  ['免费专车看房', '周末出发 全程陪同', 'bus'],
  ['地图找房', '通勤半小时安个家', 'map'],
  ['真房源 放心选', '实地核验 假一赔百', 'shield'],
  ['江景现房 即买即住', '样板间全新开放', 'key'],
  ['焕新你的家', '设计施工一站到位', 'sofa'],
  ['卖房不用等', '顾问免费上门评估', 'search'],
  ['首付月供算清楚', '公积金商贷一键测算', 'savings'],
  ['在线问顾问', '楼盘问题三分钟回复', 'chat'],
  ['本周开盘日历', '新盘动态抢先知', 'calendar'],
]

const grounds = [
  { from: accent, to: '#ff9d6c', title: '#ffffff', more: '#fff0e2', button: '#ffffff', word: accent },
  { from: '#fff1e3', to: '#ffd5bf', title: '#d8412f', more: '#9a5a48', button: accent, word: '#ffffff' },
  { from: '#3f6fe0', to: '#7fb2fb', title: '#ffffff', more: '#e3eeff', button: '#ffd36b', word: '#7a4a08' },
  { from: '#ffb545', to: '#ff8552', title: '#ffffff', more: '#fff4dc', button: '#ffffff', word: '#e8682f' },
  { from: '#e2f4ec', to: '#b4e2d3', title: '#17705f', more: '#3f8575', button: '#1f9d8b', word: '#ffffff' },
  { from: '#7d6ff0', to: '#c28cf3', title: '#ffffff', more: '#f1e9ff', button: '#ffd36b', word: '#6a3c08' },
  { from: '#2c3a6e', to: '#5a6fc0', title: '#ffe9c9', more: '#cfd8f5', button: accent, word: '#ffffff' },
]

export const banner = kind(750, 240, ({ w, h, text, dice, turn }) => {
  const offer = turn(offers)
  const ground = turn(grounds)
  const [title, more] = text ? text.trim().split(/\s+(.*)/s) : offer
  const artSize = Math.min(h * 0.0038, w * 0.0019)
  const artWide = artSize * 230
  const pad = Math.min(w * 0.06, 90)
  const room = w - artWide - pad * 1.6
  const size = Math.min(h * 0.21, room / measure(title))
  const small = Math.min(h * 0.105, room / measure(more || '一'))
  const top = h / 2 - (more ? size * 0.35 : 0)
  const artX = w - artWide / 2 - pad * 0.6
  const glow = lighter(ground.to, 0.35)
  const confetti = Array.from({ length: 9 }, () => dice.chance(0.5)
    ? disc(dice.between(w * 0.5, w), dice.between(0, h), dice.between(5, 12), dice.pick(['#ffffff', '#ffd36b', glow]))
    : svg`<rect x="${dice.between(w * 0.5, w)}" y="${dice.between(0, h)}" width="22" height="10" rx="4" fill="${dice.pick(['#ffffff', '#ffd36b', glow])}" transform="rotate(${dice.between(-30, 30)} ${w * 0.75} ${h / 2})"/>`)
  return [
    `<defs>${gradient('ground', ground.from, ground.to, 'slant')}</defs>`,
    box(0, 0, w, h, 'url(#ground)'),
    fade(0.32, disc(artX, h * 0.62, h * 0.62, glow) + disc(0, h, h * 0.42, glow)),
    fade(0.22, shape(svg`M0 ${h}Q${w * 0.24} ${h * 0.7} ${w * 0.5} ${h * 0.92}T${w} ${h * 0.8}V${h}z`, darker(ground.from, 0.3))),
    fade(0.8, confetti.join('')),
    at(artX, h * 0.52, motifs[text ? offers[dice.whole(0, offers.length - 1)][2] : offer[2]](), artSize),
    label(pad, top, title, size, ground.title, `${bold} letter-spacing="1"`),
    more && label(pad + 3, top + small * 1.65, more, small, ground.more),
    box(pad, top + size * 0.3 + (more ? small * 1.7 : 0), h * 0.5, h * 0.15, ground.button, h * 0.075),
    label(pad + h * 0.21, top + size * 0.3 + (more ? small * 1.7 : 0) + h * 0.103, '立即查看', h * 0.078, ground.word, `${bold} text-anchor="middle"`),
    line(svg`M${pad + h * 0.41} ${top + size * 0.3 + (more ? small * 1.7 : 0) + h * 0.052}l${h * 0.022} ${h * 0.023}l${-h * 0.022} ${h * 0.023}`, ground.word, 6, 'stroke-linecap="round"'),
  ].filter(Boolean).join('')
})
