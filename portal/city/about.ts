/*
 * Turns a project, a listing or a floor plan into the facts that decide which written texts suit
 * it and that fill their gaps. The functions gather words for `is` and values for `told` from the
 * records and from the money and distance helpers. In cast.ts `fits` holds a text's needs and
 * names against both, and `fill` puts the values in.
 */
import { estateOf, metroOf, schools } from './estates'
import { allPointsOf, plansOf, type Floorplan } from './floorplans'
import { floorText, hasLift } from './homeFacts'
import type { Sale } from './listings'
import { DOWN_PAYMENT, downPaymentText, instalment, loanFor, rateOf, rounded, taxesOf } from './money'
import { distance, plateOf } from './places'
import { metroWalk, saleStates, type Project } from './projects'

/** What is true of a thing, and what texts about it can name; a text that needs more isn't said of it. */
export interface About {
  /**
   * A text's needs are looked up here word for word; one that begins with `!` asks that the word
   * be absent.
   */
  is: readonly string[]
  told: Record<string, string | number>
}

/** People walk about 75 metres a minute. */
const walk = (metres: number) => Math.max(2, Math.round(metres / 75))

const month = (time: number) => `${new Date(time).getFullYear()}年${new Date(time).getMonth() + 1}月`
/**
 * Drops what is 0, empty, false or undefined, so that its key is missing: `fits` then turns down a
 * text that names it, where a 0 left in would be told as a fact.
 */
const some = (told: Record<string, string | number | false | undefined>) =>
  Object.fromEntries(Object.entries(told).filter((entry): entry is [string, string | number] => Boolean(entry[1])))

export function aboutProject(project: Project & { id: number }): About {
  const { id, name, price, tags, kind, decoration, saleState, delivered, opened, parking, households } = project
  const [school] = [...schools.rows].filter(school => school.kind === '小学').sort((a, b) => distance(a, project) - distance(b, project))
  const plan = plansOf(id)[0]
  // In units of 10,000 yuan: 20,000 a square metre for 89 square metres gives 178. Without a price
  // or a plan it is 0, which `some` leaves out.
  const total = price && plan ? Math.round(price * plan.area / 10000) : 0
  const monthly = (down: number) => total && Math.round(instalment(loanFor(total, down) * 10000, rateOf('commercial', 30), 30))
  return {
    is: [saleStates[saleState], delivered < Date.now() ? '现房' : '期房', kind, decoration, parking >= households ? '车位足' : '车位紧', ...tags],
    told: some({
      name, price, total, area: plan?.area, fee: project.managerFee, manager: project.manager,
      green: project.greenRate, ratio: project.plotRatio, around: project.aroundPrice,
      plate: plateOf(project), walk: metroWalk(project), delivery: month(delivered), opening: opened > Date.now() && month(opened),
      school: school && distance(school, project) < 2500 && school.name, schoolWalk: school && walk(distance(school, project)),
      part: downPaymentText, down: total - loanFor(total, DOWN_PAYMENT), monthly2: monthly(20), monthly3: monthly(30),
    }),
  }
}

export function aboutSale(sale: Sale): About {
  const estate = estateOf(sale)
  const { deed, added, income } = taxesOf(sale)
  // A unit price equal to the estate's already counts as 贵, and a building from 2005 to 2014 is
  // neither 老 nor 新.
  return {
    is: [
      ...sale.tags,
      ...(sale.facing.includes('南') ? ['南'] : []),
      sale.decoration,
      floorText(sale),
      hasLift(sale) ? '有电梯' : '无电梯',
      sale.empty ? '空着' : '住着',
      sale.unitPrice < estate.price ? '诚心' : '贵',
      ...(sale.parking ? ['带车位'] : []),
      ...(sale.only && sale.held >= 5 ? ['满五唯一'] : []),
      estate.built < 2005 ? '老' : estate.built > 2014 ? '新' : '',
    ],
    told: some({ metro: metroOf(estate), metroWalk: walk(metroOf(estate)), held: sale.held, deed: deed.money, others: rounded(added.money + income.money) }),
  }
}

export const aboutPlan = (plan: Floorplan): About => ({ is: [...allPointsOf(plan), `${'零一二三四五'[plan.rooms]}室`], told: {} })

export const aboutNothing: About = { is: [], told: {} }
