/*
 * Serves small calculators that reckon in the browser. A tool holds its formula as source text,
 * which `live` pastes into a script as the body of a function with the fields' names as
 * parameters. `toolPage` puts form, result table and script together. The tax rates are written
 * into their formula when this module loads.
 */
import { taxes } from '../city/money'
import { Html, html, page } from '../server/html'

/**
 * Names of fields must be valid JavaScript parameter names and match those in `reckon`. The first
 * field has to be above zero before anything is reckoned; the others may be zero.
 */
interface Tool {
  title: string
  desc: string
  fields: { name: string; label: string; value: number | string[] }[]
  /** Reckons with the fields' values, each under its name, a choice as its place; gives lines of a name and a value. */
  reckon: string
  note: string
}

/** Small things that are reckoned on web pages. */
export const tools: Tool[] = [
  {
    title: '公摊计算',
    desc: '一平方米里有多少能用',
    fields: [
      { name: 'whole', label: '建筑面积（㎡）', value: 118 },
      { name: 'inner', label: '套内面积（㎡）', value: 92.5 },
    ],
    reckon: `inner > whole ? [['提示', '套内面积不会大于建筑面积']] : [['公摊面积', (whole - inner).toFixed(2) + ' ㎡'], ['得房率', (inner / whole * 100).toFixed(1) + '%'], ['公摊系数', ((whole - inner) / inner).toFixed(3)]]`,
    note: '得房率：高层一般为75%至82%，洋房一般为85%以上。套内面积以测绘报告为准。',
  },
  {
    title: '契税速算',
    desc: '买房要缴多少契税',
    fields: [
      { name: 'price', label: '房屋总价（万元）', value: 150 },
      { name: 'area', label: '建筑面积（㎡）', value: 118 },
      { name: 'order', label: '家庭第几套住房', value: ['首套', '第二套', '第三套及以上'] },
    ],
    reckon: `(rate => [['税率', rate + '%'], ['应缴契税', (price * rate / 100).toFixed(2) + ' 万元']])(${JSON.stringify(taxes.deed)}[order][area > ${taxes.deedSize} ? 1 : 0])`,
    note: '计税价格不含增值税。是否首套由税务部门按家庭查询结果认定。',
  },
  {
    title: '面积换算',
    desc: '平方米、亩和公顷',
    fields: [
      { name: 'area', label: '面积', value: 10 },
      { name: 'unit', label: '单位', value: ['亩', '平方米', '公顷'] },
    ],
    reckon: `(squares => [['平方米', squares.toFixed(2)], ['亩', (squares / 2000 * 3).toFixed(4)], ['公顷', (squares / 10000).toFixed(4)]])(area * [2000 / 3, 1, 10000][unit])`,
    note: '1公顷等于15亩，1亩约等于666.67平方米。',
  },
]

/**
 * An option's value is its place, so a formula can use it as an index: 公顷 sends 2, which picks
 * 10000 from the factors.
 */
const field = ({ name, label, value }: Tool['fields'][number]) => html`<label>${label}${Array.isArray(value)
  ? html`<select name="${name}">${value.map((option, place) => html`<option value="${place}">${option}</option>`)}</select>`
  : html`<input name="${name}" type="number" inputmode="decimal" min="0" step="any" value="${value}">`}</label>`

/**
 * Values are passed by position, so the form may hold no control besides the fields, in their
 * order. An empty input becomes NaN, because `Number('')` would count as 0 and pass the check.
 * With the defaults 118 and 92.5 the first tool shows 25.50 ㎡, 78.4% and 0.276. The last call
 * fills the table before anything is typed.
 */
const live = ({ fields, reckon }: Tool) => `
  const form = document.querySelector('form'), table = document.querySelector('table')
  const reckon = (${fields.map(({ name }) => name).join()}) => ${reckon}
  function show() {
    const values = [...form.elements].map(({ value }) => value === '' ? NaN : Number(value))
    const lines = values.every(value => value >= 0) && values[0] > 0 ? reckon(...values) : [['提示', '请填写完整']]
    table.replaceChildren(...lines.map(line => {
      const row = document.createElement('tr')
      line.forEach(text => row.insertCell().textContent = text)
      return row
    }))
  }
  form.oninput = show
  form.onsubmit = event => event.preventDefault()
  show()
`

/** A tool as a web page; its address ends with its place in the list. */
export function toolPage({ pathname }: URL) {
  // The address has room for one digit, so places 0 to 9 can be reached. Without a match the index
  // is NaN and no tool is found.
  const tool = tools[Number(/\/h5\/tool\/(\d)$/.exec(pathname)?.[1])]
  // Gives undefined for an unknown tool and leaves the answer to the caller. The script stands
  // last because it looks up the form and the table as soon as it runs.
  return tool && page(tool.title, html`
    <section><form>${tool.fields.map(field)}</form></section>
    <section><h2>结果</h2><table></table></section>
    <section><p>${tool.note}</p></section>
    <script>${new Html(live(tool))}</script>`)
}
