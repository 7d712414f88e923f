/*
 * Finds homes for a visitor's wishes and keeps the search as a lead. base_info hands out the
 * choices as numbers, find_list turns those numbers back into tests through wanted, and find_save
 * stores the phone and price. New homes and second-hand ones share the same criteria but are read
 * from different tables and shaped by foundProject and foundSale.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import { plansOf } from '../city/floorplans'
import type { Sale } from '../city/listings'
import { agentOf, companyOf, consultantsOf } from '../city/people'
import type { Project } from '../city/projects'
import { offeredSales } from '../city/tops'
import { keepLead } from '../shared/lead'
import { homeOf, link, share } from '../links'
import { badgeOf, distText, listedHouse, unitsItem } from '../rows'
import { done, refused, script, type Ask } from '../script'
import { checkCode } from '../server/codes'
import { sentBefore } from '../shared/sentBefore'

const NEW_HOUSES = 1

const option = (name: string, value: number) => ({ name, value, checked: value === 0 })
/**
 * 不限 takes index 0, so each name's value is its place plus one, and wanted subtracts that one
 * again.
 */
const options = (names: readonly string[]) => ['不限', ...names].map(option)

/**
 * The place plus one is the number of rooms, so 三居 has the value 3; the order must stay.
 */
const rooms = ['一居', '两居', '三居', '四居', '五居以上']
/** Totals in 万 yuan. */
const budgets = [
  { name: '80万以下', from: 0, to: 80 },
  { name: '80-120万', from: 80, to: 120 },
  { name: '120-160万', from: 120, to: 160 },
  { name: '160-200万', from: 160, to: 200 },
  { name: '200万以上', from: 200, to: Infinity },
]
/**
 * The numbers sent by the page are places in both lists joined, new ones first: 地铁口 is 1 and 满五唯一
 * is 9. A wish added to the first list moves all those of the second.
 */
const wishes = {
  new: ['地铁口', '学区房', '江景房', '近公园', '现房', '低密度', '精装修', '人车分流'],
  second: ['满五唯一', '南北通透', '近学校', '带车位', '采光无遮挡', '看房方便', '税费少'],
}
/** Each wish has a number of its own: whoever has asked for new homes may look at those at second hand with the same. */
const allWishes = [...wishes.new, ...wishes.second]
/** What a home at second hand calls it. */
const alike: Record<string, string> = { 地铁口: '近地铁', 学区房: '近学校', 精装修: '精装拎包入住' }

/** What the criteria of a request let through; 0 and nothing let everything through. */
function wanted(ask: Ask) {
  // A range such as 4000-20000 gives both limits. An empty text becomes 0 for low, and high falls
  // back to Infinity.
  const [low = 0, high = Infinity] = ask.text('price').split('-').map(Number)
  // Budget 0 looks up index -1 and finds undefined, which home takes as no limit.
  const budget = budgets[ask.number('budget') - 1]
  const special = ask.numbers('special').map(value => allWishes[value - 1] ?? '')
  const among = (name: string, value: number) => !ask.numbers(name).length || ask.numbers(name).includes(value)
  // Homes with more than five rooms count as 五居以上: 7 becomes 5. A total of 0 means no known price
  // and passes any budget. Both ends of a range belong to it, so 120 fits budgets 2 and 3. One
  // matching wish is enough, under its own name or the second-hand one.
  return {
    place: ({ districtId }: { districtId: number }, unitPrice: number) => among('area', districtId) && unitPrice >= low && unitPrice <= high,
    home: (count: number, total: number) =>
      among('units', Math.min(count, rooms.length)) && (!budget || !total || (total >= budget.from && total <= budget.to)),
    tags: (tags: string[]) => !special.length || special.some(wish => tags.includes(wish) || tags.includes(alike[wish] ?? '')),
  }
}

const fittingPlans = ({ id }: Project, { home }: ReturnType<typeof wanted>) => plansOf(id).filter(plan => home(plan.rooms, plan.total))

/**
 * The wish comes first, so the request is read once and not for each project. Of the fitting
 * plans, those in saleState 4 are not shown, and two remain at most. act_img prefers vr, then
 * aerial, then video.
 */
const foundProject = (wish: ReturnType<typeof wanted>) => (project: Project) => ({
  ...listedHouse(project),
  act_img: project.has.vr ? 1 : project.has.aerial ? 2 : project.has.video ? 3 : 0,
  tags: project.tags,
  units: fittingPlans(project, wish).filter(({ saleState }) => saleState !== 4).slice(0, 2).map(unitsItem),
  zygw_list: consultantsOf(project.id).slice(0, 2).map(consultant => {
    const user = city.users.must(consultant.userId)
    return {
      id: consultant.id,
      uid: user.id,
      phone: user.phone,
      headimg: user.headimg,
      rz_img: badgeOf(user),
      nickname: user.nickname,
      status_name: consultant.tags[0] ?? '',
      zygw_home_url: homeOf(user),
    }
  }),
})

/**
 * A seller who is no agent gets no chat link and no hottag; the phone is given either way.
 */
function foundSale(sale: Sale) {
  const user = city.users.must(sale.userId)
  const agent = agentOf(user.id)
  return {
    id: sale.id,
    hid: sale.estateId,
    url: link.sale(sale.id),
    thumb: sale.thumb,
    title: sale.title,
    unitsText: sale.layout,
    area: sale.area,
    price: sale.price || '面议',
    address: `${distText(sale)} ${estateOf(sale).name}`,
    uid: user.id,
    phone: user.phone,
    user_group: user.group,
    is_rz: Number(user.certified),
    agenthome: homeOf(user),
    headimg: user.headimg,
    username: user.nickname,
    hottag: agent?.hottag ?? '',
    company_name: companyOf(user.id),
    chaturl: agent ? link.chat(user.id) : '',
  }
}

const shareFinder = (page: string) => share(page, '说说想法，好房来找你', '填好预算和区域，马上看到合适的房子')

function findList(ask: Ask) {
  const wish = wanted(ask)
  // A project without a price of its own is judged by aroundPrice. It also needs at least one plan
  // in which rooms and total fit together, not one plan for each.
  const fits = (project: Project) =>
    wish.place(project, project.price || project.aroundPrice) && wish.tags(project.tags) && fittingPlans(project, wish).length > 0
  const found = ask.number('ctype') === NEW_HOUSES
    ? ask.page(city.projects.where(fits), foundProject(wish))
    : ask.page(offeredSales().filter(sale => wish.place(sale, sale.unitPrice) && wish.tags(sale.tags) && wish.home(sale.rooms, sale.price)), foundSale)
  return { ...found, share: shareFinder('/pages/index/house_find_result') }
}

export default script({
  read: {
    // District options carry the table's ids, not their places. Wishes carry their place in
    // allWishes, so the second-hand list starts at 9 after 不限.
    base_info: ask => ({
      area: [option('不限', 0), ...city.districts.rows.map(({ id, name }) => option(name, id))],
      units: options(rooms),
      special: [option('不限', 0), ...wishes[ask.number('ctype') === NEW_HOUSES ? 'new' : 'second'].map(name => option(name, allWishes.indexOf(name) + 1))],
      budget: options(budgets.map(({ name }) => name)),
      // New homes are for everybody; the second-hand finder wants to know who asks.
      house_find_login: ask.number('ctype') === NEW_HOUSES ? 0 : 1,
      share: shareFinder('/pagesA/index/house_find'),
    }),
    find_list: findList,
  },
  write: {
    find_save: ask => {
      const phone = ask.text('phone')
      // The order of the checks matters: the user's own number and a request already sent pass
      // before checkCode is asked, so repeating a request does not need a fresh code.
      if (phone !== ask.user?.phone && !sentBefore(ask, city.leads.rows) && !checkCode(phone, 'app_house_find', ask.text('code'))) return refused('验证码错误或已过期')
      keepLead(ask, { about: 'house_find', objectId: 0, phone, text: ask.text('price') })
      return done('提交成功')
    },
  },
})
