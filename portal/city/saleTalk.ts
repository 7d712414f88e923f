import { aboutSale } from './about'
import { choose } from './cast'
import { isBareSale, isOffered, sales } from './listings'
import { random } from './random'
import { discuss, question } from './talk'
import { daysAgo } from './time'
import { estateQuestions, famousHomeTalk, homeQuestions, homeTalk } from './written/homes'

const FAMOUS = 10023

/** People talk about homes for sale and ask those who sell them; most of all about the best-known one. Nobody has seen what isn't offered yet. */
for (const sale of sales.where(sale => !isBareSale(sale) && (isOffered(sale) || sale.status === 2))) {
  const { id, userId: host } = sale
  const { int } = random(id)
  const facts = aboutSale(sale)
  const said = id === FAMOUS ? famousHomeTalk : choose(homeTalk, facts, int(0, 2), id)
  said.forEach((text, index) => discuss({ about: 'esf', objectId: id, host, facts, own: true }, text, daysAgo(index * 3 + int(1, 3), int(8, 21), int(0, 59))))
  choose(homeQuestions, facts, id === FAMOUS ? 8 : int(-1, 1), id).forEach((text, index) =>
    question(text, { saleId: id, host, facts, hits: int(5, 300), time: daysAgo(index * 4 + int(1, 20), int(8, 21)) }))
}

/** What people want to know of an estate before they buy there. */
const asked = sales.rows.find(sale => isOffered(sale) && sale.estateId === 334)
if (asked) {
  estateQuestions.forEach((text, index) =>
    question(text, { saleId: asked.id, host: asked.userId, facts: aboutSale(asked), time: daysAgo(index * 5 + 2, 9 + index * 3) }))
}
