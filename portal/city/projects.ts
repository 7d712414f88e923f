/*
 * Draws the projects once on import and keeps them in a table for other modules. The name narrows
 * down the plate, the plate's district sets the usual price, and tags and intro follow from what
 * was drawn before. All draws share one seeded row, so adding, dropping or moving one changes
 * everything drawn after it. Once the table is filled, the famous project and the bare one are
 * partly overwritten by hand.
 */
import { photo } from '../photo'
import { schools } from './estates'
import { distance, districtOf, districts, place, plateOf, platesOf } from './places'
import { random, type Random } from './random'
import { table } from './table'
import { DAY, daysAgo } from './time'

/**
 * Ids count up from 101 in this order, so the 60 names end at 160, the id that `isBare` tests.
 * Append or remove with care.
 */
const names = `望江云璟 听澜府 江畔九章 云溪上院 溪山雅筑 松风里 东湖天宸 星河湾畔 明珠华庭 科创青年城 映山红府 青禾嘉园
万松书院 梧桐公馆 石桥印象 清泉别院 白鹭洲一号 北渡春晓 稻香湖畔 长堤左岸 临江阁 潮起东方 云谷小镇 桂语江南 采薇台
湖心岛 锦绣东湖 启明新城 高铁悦府 未来里 南岭壹号 杏林春晓 青山半岛 望山樾 老城根 凤栖梧桐 半亩方塘 鹭鸣湖
江城印月 滨江壹品 沁园春 知春里 学府名邸 溪口人家 和风雅居 东湖之星 海棠湾 山水云间 金色水岸 长安里 春风十里
云栖谷 天悦江湾 琥珀公馆 蓝湾半岛 四季花语 澄园 文澜雅苑 碧水华府 拾光里`.split(/\s+/)

const developers = ['望江置业', '云溪建设', '长堤地产', '明珠城投', '北渡实业', '松风置地', '和嘉控股', '启明开发']
const managers = ['和嘉物业', '云溪生活服务', '长堤物业', '明珠管家']
/**
 * `metroWalk`, `introOf` and the school check compare some of these literally, so a renamed chip
 * has to change there too.
 */
const chips = ['品牌房企', '地铁口', '学区房', '南北通透', '近公园', '人车分流', '大阳台', '近商圈', '高得房率']
/**
 * Repeats are weights: five in nine are 住宅, two 洋房, one each 别墅 and 公寓.
 */
const kinds = ['住宅', '住宅', '住宅', '住宅', '住宅', '洋房', '洋房', '别墅', '公寓'] as const

/** Sale states and their codes, which also colour the labels. */
export const saleStates = { 1: '在售', 2: '待售', 3: '售罄' } as const

/** How many minutes one walks from a project to the metro. */
export const metroWalk = ({ id, tags }: { id: number; tags: readonly string[] }) => tags.includes('地铁口') ? id % 4 + 2 : id % 7 + 4

/** Low houses stand further apart. */
const plotRatioOf = (kind: string, drawn: number) => kind === '洋房' || kind === '别墅' ? Math.round(8 + drawn * 3) / 10 : drawn

/**
 * What `introOf` reads. `Project` can't stand here, as it is inferred from the very table that
 * `introOf` helps to fill.
 */
interface Told {
  id: number
  name: string
  plateId: number
  developer: string
  tags: string[]
  decoration: string
  plotRatio: number
  greenRate: number
  parking: number
  households: number
  kind: string
  areas: { from: number; to: number }
}

/** What is around a project, what it is like itself, and whom it suits: each only where it is so. */
function introOf(project: Told, pick: Random['pick']) {
  const { id, name, developer, tags, decoration, plotRatio, greenRate, parking, households, kind, areas } = project
  const around = [
    tags.includes('江景房') && '高楼层望得见江面', tags.includes('近公园') && '过了马路就是公园', tags.includes('近商圈') && '买菜看电影走路就能到',
    tags.includes('学区房') && '孩子可以走路上学', metroWalk({ id, tags }) < 8 && `走到地铁站${metroWalk({ id, tags })}分钟`,
  ].filter(text => text !== false)
  // One of the two decoration pairs is always in, so `pick`, which throws on an empty list, has
  // something here; `around` may be empty and needs its fallback below.
  const inside = [
    plotRatio < 1.8 && `容积率${plotRatio}，楼与楼离得远`, greenRate > 37 && `绿地率${greenRate}%，园子里树多`, parking >= households && '每户能摊到一个车位',
    ...decoration === '精装' ? ['精装交付，拿到钥匙就能准备搬家', '精装交付，用料都写在合同附件里'] : ['毛坯交付，怎么装自己说了算', '毛坯交付，总价低一些'],
  ].filter(text => text !== false)
  // Only a 别墅, from 168 ㎡, gets past 120; the other homes start at 108 or less.
  const people = kind === '公寓' ? ['一个人住', '刚工作的年轻人', '小两口'] : areas.from > 120 ? ['三代同住', '有两个孩子的家庭'] : ['第一次买房的年轻人', '三口之家', '想换大一间的家庭']
  return `${name}在${plateOf(project)}，是${developer}的项目，${pick(around.length ? around : ['周围是住了多年的街区'])}。${pick(inside)}，适合${pick(people)}。`
}

const dice = random(3)
const { pick, some, int, chance, round } = dice

/** The project that everybody knows is the first one. */
export const FAMOUS_PROJECT = 101

export const projects = table(FAMOUS_PROJECT, names, (id, name) => {
  const plate = pick(platesOf(name))
  const byRiver = plate.name === '白鹭洲' || districtOf(plate) === '临江区'
  const saleState = pick([1, 1, 1, 1, 2, 3] as const)
  const kind = pick(kinds)
  const usual = districts.must(plate.districtId).price
  const around = round(0.85, 1.3, 0.01) * usual
  // With a usual price of 13900 and a factor of 1.1, `around` is 15290; a 洋房 makes that 17583.5,
  // rounded to 17600.
  const price = Math.round(around * { 住宅: 1, 洋房: 1.15, 别墅: 1.8, 公寓: 0.85 }[kind] / 100) * 100
  const smallest = kind === '别墅' ? 168 : kind === '公寓' ? 38 : int(79, 108)
  // Negative days lie ahead: a project in state 2 opens 10 to 90 days from now.
  const opened = daysAgo(saleState === 2 ? -int(10, 90) : int(20, 700))
  const delivered = opened + int(500, 800) * DAY
  const developer = pick(developers)
  const decoration = pick(['毛坯', '精装', '精装'])
  // These go before the two drawn chips and the list is cut at three, so three of them leave no
  // room for a chip.
  const special = [
    byRiver && '江景房',
    delivered < Date.now() && '现房',
    kind !== '住宅' && kind !== '公寓' && '低密度',
    decoration === '精装' && '精装修',
  ].filter(tag => tag !== false)
  const project = {
    name,
    ...place(dice, plate),
    kind,
    saleState,
    /** Yuan per square metre; 0 while it isn't known. */
    price: saleState === 2 && chance(0.7) ? 0 : price,
    aroundPrice: Math.round((around + usual) / 200) * 100,
    areas: { from: smallest, to: smallest + (kind === '公寓' ? int(12, 30) : int(24, 70)) },
    tags: [...special, ...some(chips, 2)].slice(0, 3),
    developer,
    manager: pick(managers),
    managerFee: int(14, 38) / 10,
    decoration,
    heating: ['集中供暖', '燃气自采暖', '无供暖'][id % 3] ?? '',
    years: kind === '公寓' ? 40 : 70,
    households: int(20, 220) * 10,
    plotRatio: plotRatioOf(kind, int(12, 32) / 10),
    greenRate: int(28, 42),
    parking: int(30, 260) * 10,
    phone: `400-800-${String(id).padStart(4, '0')}`,
    opened,
    delivered,
    thumb: photo('facade', id, { w: 640, h: 480 }),
    has: {
      vr: chance(0.4), aerial: chance(0.5), video: chance(0.5), audio: chance(0.3),
      review: chance(0.3), buildings3d: chance(0.2), sunlight: chance(0.15),
    },
    hits: int(800, 96000),
    /** None before the sale. */
    licence: saleState === 2 ? '' : `诺房预售证第${new Date(opened).getFullYear()}${String(id).padStart(4, '0')}号`,
  }
  // Only where a school is near can children walk to it.
  const far = !schools.rows.some(school => school.kind === '小学' && distance(school, project) < 1500)
  // Needs the drawn coordinates, hence only now. Just two chips are drawn, so beside 学区房 at most
  // one substitute is taken and the other is free.
  const tags = project.tags.map(tag => tag === '学区房' && far ? ['大阳台', '人车分流'].find(other => !project.tags.includes(other)) ?? tag : tag)
  // The intro gets the corrected tags, or it could promise a walk to a school that is too far.
  return { ...project, tags, intro: introOf({ id, ...project, tags }, pick) }
})

export type Project = typeof projects.rows[number]

/** The best-known project is finished: people live there, and the last homes are for sale. */
Object.assign(projects.must(FAMOUS_PROJECT), {
  opened: daysAgo(760),
  delivered: daysAgo(250),
  tags: ['江景房', '现房', '精装修'],
  licence: `诺房预售证第${new Date(daysAgo(760)).getFullYear()}0101号`,
})
// Assigned separately, since a `has` in the call above would replace the whole object and lose the
// other flags.
Object.assign(projects.must(FAMOUS_PROJECT).has, { aerial: true, buildings3d: true })

/** A project of which hardly anything is known yet. */
export const isBare = ({ id }: { id: number }) => id === 160
// Overrides the draws: no price yet, opening in 150 days, handover 750 days after that.
Object.assign(projects.must(160), { saleState: 2, price: 0, opened: daysAgo(-150), delivered: daysAgo(-900) })
