/*
 * Decides which selling points a home may carry and turns them into sentences. Each point pairs a
 * name with a test and a wording; choose runs the tests and returns at most three names, and say
 * later looks up the names kept in a home's tags and joins their sentences. The name is the only
 * link between the two steps, so renaming a point silently drops its sentence from homes that
 * still carry the old tag. Sales and rents have separate lists, and a name found in both may have
 * another limit or wording in each.
 */
import { estateOf, metroOf, schoolNear } from './estates'
import type { Rent, Sale } from './listings'
import { random } from './random'

/** Where in its building a home lies, without telling its floor. */
export const floorText = ({ floor, floors }: { floor: number; floors: number }) =>
  floor === 1 || floor * 3 <= floors ? '低楼层' : floor * 3 <= floors * 2 ? '中楼层' : '高楼层'
/** Where its publisher hasn't told, buildings of up to six floors have none. */
export const hasLift = ({ floors, lift = floors > 6 }: { floors: number; lift?: boolean }) => lift

/** What is said for a home, in a word or two and in a sentence. It is said only of homes that it fits. */
interface Point<Home> { name: string; fits: (home: Home) => boolean; says: (home: Home) => string }

/**
 * Any facing with a south side counts, so 东南 and 南北 pass as well as 南.
 */
const isSunny = ({ facing }: { facing: string }) => facing.includes('南')

/**
 * Names must stay unique within the list, because say takes the first match. 满五唯一 and 税费少 can't
 * both fit, since one needs the only home and the other rules it out.
 */
const salePoints: Point<Sale>[] = [
  { name: '南北通透', fits: ({ facing }) => facing === '南北', says: () => '南北通透，客厅和厨房的窗一开就有穿堂风。' },
  { name: '满五唯一', fits: ({ held, only }) => held >= 5 && only, says: () => '房本满五年，又是业主唯一的住房，买方只用交契税。' },
  {
    name: '精装拎包入住',
    fits: ({ decoration }) => ['精装', '豪装'].includes(decoration),
    // The test lets just two decorations through, so whatever isn't 豪装 is 精装 here. A third one
    // added to the test would get the 精装 sentence.
    says: ({ decoration }) => (decoration === '豪装' ? '当初装修花了心思，用料都有单据，家具可以留下。' : '装修保养得不错，家具家电能留下，收拾一下就能住。'),
  },
  { name: '采光无遮挡', fits: home => isSunny(home) && floorText(home) === '高楼层', says: () => '楼层高，前面没有楼挡着，冬天太阳能照到客厅中间。' },
  { name: '带车位', fits: ({ parking }) => parking, says: () => '固定车位随房一起卖，不用再排队等。' },
  {
    name: '中间楼层',
    fits: home => floorText(home) === '中楼层',
    // Floor 3 of 6 is in the middle, as 9 is above 6 but not above 12. With no word on a lift, six
    // floors count as having none, so this home gets the sentence with its floor.
    says: home => (hasLift(home) ? '楼层在中间，不吵，也不用担心顶楼晒。' : `在${home.floor}楼，爬楼不累，也不返潮。`),
  },
  {
    name: '近学校',
    fits: home => schoolNear(estateOf(home)).metres < 900,
    // Metres are rounded up to whole hundreds and the zeros are written after them: 640 gives 7,
    // then 700米. The limit in the test keeps the figure at 900 or less.
    says: home => `离${schoolNear(estateOf(home)).name}${Math.ceil(schoolNear(estateOf(home)).metres / 100)}00米，接送走几分钟。`,
  },
  { name: '诚心出售', fits: home => home.price > 0 && home.unitPrice < estateOf(home).price, says: () => '报价已经比小区均价低，看中了还能坐下来谈。' },
  { name: '看房方便', fits: ({ empty }) => empty, says: () => '房子空着，提前一小时说就能看。' },
  { name: '税费少', fits: ({ held, only }) => held >= 2 && !only, says: ({ held }) => `房本已经${held}年，不用交增值税。` },
  { name: '带电梯', fits: hasLift, says: () => '有电梯，老人和婴儿车上下都方便。' },
  { name: '近地铁', fits: home => metroOf(estateOf(home)) <= 600, says: home => `走到地铁站${metroOf(estateOf(home))}米。` },
  { name: '主卧套房', fits: ({ baths }) => baths > 1, says: () => '主卧带卫生间，早上不用排队。' },
]

/**
 * 独立阳台 is only for whole homes and 独立卫生间 only for shared ones, so no home gets both.
 */
const rentPoints: Point<Rent>[] = [
  { name: '拎包入住', fits: ({ furniture }) => ['床', '衣柜'].every(name => furniture.includes(name)), says: () => '床和衣柜都有，带上被褥就能住。' },
  { name: '家电齐全', fits: ({ furniture }) => ['空调', '洗衣机', '冰箱', '热水器'].every(name => furniture.includes(name)), says: () => '空调、洗衣机、冰箱、热水器都能正常用，坏了房东来修。' },
  { name: '近地铁', fits: home => metroOf(estateOf(home)) <= 700, says: home => `走到地铁站${metroOf(estateOf(home))}米，上下班不用倒车。` },
  { name: '可养宠物', fits: ({ pets }) => pets, says: () => '可以养猫，小型犬要先跟房东说一声。' },
  { name: '月付', fits: ({ deposit }) => deposit === '押一付一', says: () => '押一个月、一月一付，刚工作的压力小一点。' },
  { name: '随时看房', fits: ({ empty }) => empty, says: () => '上一位租客已经搬走，随时能看。' },
  { name: '采光好', fits: isSunny, says: ({ facing }) => facing === '南北' ? '南北都有窗，白天不用开灯，也不闷。' : `窗户朝${facing}，白天不用开灯。` },
  { name: '独立阳台', fits: ({ shared, area, balconies }) => !shared && balconies > 0 && area >= 55, says: () => '阳台不和别人共用，晾衣服方便。' },
  { name: '带电梯', fits: hasLift, says: () => '楼里有电梯，搬家省力。' },
  { name: '独立卫生间', fits: ({ shared, baths }) => shared && baths > 1, says: () => '和一位室友各用一个卫生间。' },
]

/** Three of the points that fit a home; those that were wanted for it come first. */
const choose = <Home extends { id: number }>(points: Point<Home>[]) => (home: Home, wanted: readonly string[] = []) => {
  const fitting = points.filter(({ fits }) => fits(home)).map(({ name }) => name)
  const isWanted = (name: string) => wanted.includes(name)
  // Wanted names that don't fit are dropped, and the rest keep the caller's order. They are left
  // out of the draw so that none comes twice. With two wanted names that fit, the cut to three
  // leaves room for one drawn name; with none, all come from the draw, which starts from the
  // home's id.
  return [...wanted.filter(name => fitting.includes(name)), ...random(home.id).some(fitting.filter(name => !isWanted(name)), 3)].slice(0, 3)
}

export const salePointsOf = choose(salePoints)
export const rentPointsOf = choose(rentPoints)

/** The same points in whole sentences. */
const say = <Home extends { tags: string[] }>(points: Point<Home>[]) => (home: Home) =>
  home.tags.map(tag => points.find(({ name }) => name === tag)?.says(home) ?? '').join('')

/**
 * The tests aren't run again here: a tag without a point in this list adds nothing, and the others
 * are worded from the home's present values. After a change to a home, its tags have to be chosen
 * anew to stay true.
 */
export const salePointsSaid = say(salePoints)
export const rentPointsSaid = say(rentPoints)
