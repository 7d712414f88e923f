/*
 * Serves the hub where projects are searched: its menus and filter options, and the list that
 * answers them. The values handed out by base come back as request fields, which projects turns
 * into conditions that must all hold. Then list mixes in homes at second hand if the request names
 * no more than a place, and cuts the result into pages. The arrays of kinds and orders serve both
 * sides, so their values and positions have to stay in step with the options.
 */
import { city } from '../city'
import { plansOf } from '../city/floorplans'
import type { Project } from '../city/projects'
import { subjects } from '../city/subjects'
import { byHits, byPrice } from '../city/table'
import { DAY } from '../city/time'
import { offeredSales } from '../city/tops'
import { link, share } from '../links'
import { banner, consultantCard, hubHouse, hubSale } from '../rows'
import { script, type Ask } from '../script'
import { isMeant } from './search/kinds'
import { typedRange } from '../shared/filter'
import { options, wanted } from '../shared/projectFilter'

const HUB = '/pagesA/index/house_index'

/**
 * Fills in every field of a menu with a plain default; more comes last and so overrides them.
 */
const menu = (name: string, img: string, url: string, more: object = {}) =>
  ({ name, img: `/static/img/${img}.png`, tags: '', url, open_type: '', app2wx: false, havelogin: false, loginalert: '', ...more })

/** The kinds of projects by the hub's top menus. */
const kinds = [
  { value: 'all', name: '全部楼盘', img: 'qblp', fits: () => true },
  { value: 'onsale', name: '在售楼盘', img: 'used_icon/wymf', fits: ({ saleState }: Project) => saleState === 1 },
  { value: 'nearopen', name: '近期开盘', img: 'jqkp', fits: ({ saleState }: Project) => saleState === 2 },
  { value: 'beinit', name: '即将交房', img: 'jjjf', fits: ({ delivered }: Project) => delivered > Date.now() && delivered < Date.now() + 300 * DAY },
]

const labels = ['地铁口', '现房', '江景房', '精装修', '低密度']

/**
 * The position is the option's value less one: value 1 is the rising price. Value 0, the default
 * order, has no entry.
 */
const orders: ((a: Project, b: Project) => number)[] = [
  byPrice,
  (a, b) => b.price - a.price,
  (a, b) => b.opened - a.opened,
  byHits,
]

/**
 * Option values must be ones that projects understands. The order options are numbered by
 * position, so a new one needs its comparison at the matching place in orders.
 */
const base = (ask: Ask) => ({
  districtItem: options('district', '不限'),
  distanceItem: options('distance', '不限'),
  priceItem: options('unitPrice', '不限'),
  totalPriceItem: options('totalPrice', '不限'),
  unitsItem: options('rooms', '不限'),
  orderItem: ['默认排序', '单价从低到高', '单价从高到低', '最新开盘', '人气最高'].map((name, value) => ({ name, value, checked: value === 0 })),
  topPicItem: subjects.map(({ name, value }) => ({ name, value, checked: false })),
  featuresItem: options('feature'),
  budTypeItem: options('building'),
  proTypeItem: options('property'),
  openTimeItem: options('opening'),
  specialLookItem: options('look'),
  areaItem: options('area'),
  hotItem: options('heating'),
  saleItem: options('sale'),
  buildItem: options('progress'),
  decorateItem: options('decoration'),
  hotLabel: labels.map(name => ({ name, value: name, checked: false })),
  topMenus: kinds.map(({ name, value, img }) => menu(name, img, `${HUB}?stype=${value}`, { checked: value === ask.text('stype'), open_type: 'redirect' })),
  midMenus: [
    menu('AI找房', 'aizf', '/pagesA/index/ai_agent?type=new_house', { tags: 'NEW', app2wx: true, havelogin: true, loginalert: '立即登录体验AI找房?' }),
    menu('VR看房', 'vrzf', '/pagesH/index/house_vr_index?cate=hpvr'),
    menu('地图找房', 'used_icon/map_findhi', '/pagesA/index/map'),
    menu('房贷计算', 'used_icon/syg_bt', '/pagesI/fdjsq/index'),
  ],
  houseEntry: [
    { title: '楼盘热榜', desc: '大家都在看', url: '/pagesA/index/house_hot_list' },
    { title: '编辑推荐', desc: '实地看过再说', url: '/pagesA/index/house_editor_recommend' },
    { title: '学区房', desc: '好学校旁的家', url: '/pagesA/index/house_school' },
    { title: '优惠活动', desc: '本周省钱攻略', url: '/pagesA/index/house_activity', havelogin: true, loginalert: '登录后查看专属优惠' },
    { title: '在线选房', desc: '开盘不用排队', url: '/pagesA/index/xuanfang_home' },
  ],
  adSlide: [
    banner(51, '周末看房专车 免费接送', '/pagesA/index/house_activity', 130),
    banner(52, '五分钟问卷 帮您选出好房', '/pagesA/index/user_question', 130),
  ],
  subjectList: subjects.map(({ value, name, title, desc, bgimg, fits }, index) => {
    // The full count is shown beside a sample of at most five projects.
    const among = city.projects.where(fits)
    return {
      name,
      checked: index === 0,
      bgimg,
      title,
      desc,
      url: `/pagesA/index/house_subject?subject=${value}`,
      counts: among.length,
      lists: among.slice(0, 5).map(project => ({ url: link.project(project.id), thumb: project.thumb, hname: project.name, price: project.price || '' })),
    }
  }),
  share: share(HUB, 'Norvale新房大全', '区域、价格、户型，一次筛出合适的家'),
})

/** The projects that have all that is asked for. */
function projects(ask: Ask) {
  // Unit price is the default; any other pricetype means the total price of a home. This picks
  // both the option table and the figure that a typed range is held against.
  const byUnit = ask.number('pricetype', 1) === 1
  // An unknown or absent stype finds no kind and so sets no condition.
  const kind = kinds.find(({ value }) => value === ask.text('stype'))
  // One of the chosen themes is enough, whereas chosen labels must all be among the project's
  // tags.
  const theme = subjects.filter(({ value }) => ask.list('topic').includes(value))
  const chosen = ask.list('labels')
  // Maps the short request fields to the option tables. The field dist holds a district or a
  // distance, depending on dtype, and price follows pricetype in the same way.
  const fits = wanted(ask, {
    dist: ask.number('dtype', 1) === 1 ? 'district' : 'distance',
    price: byUnit ? 'unitPrice' : 'totalPrice',
    uni: 'rooms',
    features: 'feature',
    bud: 'building',
    pro: 'property',
    opt: 'opening',
    spl: 'look',
    area: 'area',
    hot: 'heating',
    sale: 'sale',
    build: 'progress',
    dec: 'decoration',
  })
  const [meant, inRange] = [isMeant(ask.keys), typedRange(ask)]
  // A total price belongs to a floorplan, not to a project, so one plan within the range is enough
  // for the project to count.
  const found = city.projects.where(project =>
    fits(project) && meant(project) && (!kind || kind.fits(project))
    && (!theme.length || theme.some(subject => subject.fits(project)))
    && chosen.every(label => project.tags.includes(label))
    && (byUnit ? inRange(project.price) : plansOf(project.id).some(({ total }) => inRange(total))))
  // The hotsou entry sorts by hits and overrules a chosen order. Otherwise order 2 takes
  // orders[1], the falling price, and order 0 gives undefined, which keeps the order of the table.
  const order = ask.text('stype') === 'hotsou' ? orders[3] : orders[ask.number('order') - 1]
  return order ? [...found].sort(order) : found
}

/** The fields by which somebody asks for more than a place. */
const wishes = ['order', 'price', 'maxPrice', 'uni', 'topic', 'features', 'bud', 'pro', 'opt', 'spl', 'area', 'hot', 'sale', 'build', 'dec', 'labels', 'keys']

/** Homes at second hand stand among the projects of their district, as long as nobody asks for more than a place. */
function list(ask: Ask) {
  const found = projects(ask)
  // False for a search by distance and 0 when no district is chosen; either way here lets every
  // row pass.
  const district = ask.number('dtype', 1) === 1 && ask.number('dist')
  const here = (row: { districtId: number }) => !district || row.districtId === district
  // The count catches filters that aren't among the wishes, such as stype or a distance: if 30 of
  // 40 projects remain, it isn't a plain place. The wishes catch those that happen to fit every
  // project of the district, and an order, which changes no count.
  const isPlace = found.length === city.projects.where(here).length && wishes.every(field => ask.text(field, '0') === '0')
  const sales = isPlace ? offeredSales().filter(here) : []
  // One home follows every fifth project. Index 4 takes slice(0, 1) and index 9 takes slice(1, 2),
  // so none is shown twice, and once the sales run out the slices are empty. Mixing before paging
  // keeps the pages even.
  return ask.page(found.flatMap((project, index) => [
    { type: 'newhouse', data: hubHouse(project, index) },
    ...index % 5 === 4 ? sales.slice((index - 4) / 5, (index + 1) / 5).map(sale => ({ type: 'usedhouse', data: hubSale(sale) })) : [],
  ]), row => row)
}

export default script({
  read: {
    list_base: base,
    all: list,
    // Takes the eleventh to the twentieth consultant of the table. One without tags gets a blank
    // instead of undefined.
    recommendConsultant: () => city.consultants.rows.slice(10, 20).map(consultant => ({ ...consultantCard(consultant), usertags: consultant.tags[0] ?? '' })),
  },
})
