/*
 * Tests the form's fields through a small reactive state: `openWith` mounts a view over `made`, an
 * update handler writes the field's value back, and the tests compare `made` or the page with what
 * was typed, turned or tapped. The wheels are moved by setting `scrollTop` and sending the scroll
 * event by hand, as setting it alone is not relied on to tell the component.
 */
import { expect, test, vi } from 'vitest'
import { openWith } from '@/testing/page'
import { h, vModelText, withDirectives } from 'vue'
import ChoiceField from './ChoiceField.vue'
import FormBox from './FormBox.vue'
import TextField from './TextField.vue'

/**
 * Place 0 is the year with five months and place 1 the one with three, which the test of dependent
 * wheels needs in this order.
 */
const years = ['2025年', '2026年']
/** This year ends in March. */
const months = ([year = 1]: number[]) => [years, year ? ['1月', '2月', '3月'] : ['1月', '2月', '3月', '4月', '5月']]

/**
 * One place stands for a single wheel, an array for one place per wheel; `options` is a list or a
 * function that gives the lists for the current places.
 */
const open = <Place extends number | number[]>(place: Place, options: unknown) =>
  openWith(() => reactive({ place }), {
    view: made => h(ChoiceField as never, { label: '朝向', modelValue: made.place, options, 'onUpdate:modelValue': (to: never) => (made.place = to) }),
  })

test('one wheel gives the place of what was chosen, and nothing changes without "确定"', async () => {
  const { page, made } = await open(-1, ['东', '南', '西'])
  expect(page.text()).toBe('朝向请选择')
  await page.tap('朝向请选择')
  await page.settle(300)
  // The open wheel stands at its first line although nothing is chosen yet; the state stays -1
  // until "确定".
  expect(page.find('[aria-selected=true]')?.textContent).toBe('东')
  const wheel = page.find('.wheel-picker')!
  const turn = async (to: number) => {
    // A line is 50 pixels high, so place 2 is at 100.
    Object.assign(wheel, { scrollTop: to * 50 })
    wheel.dispatchEvent(new Event('scroll'))
    await page.settle()
  }
  await turn(2)
  await page.tap('取消')
  expect(made.place).toBe(-1)
  // The turn to 2 was dropped with "取消": opened again, the wheel is back at the first line and
  // "确定" gives 0.
  await page.tap('朝向请选择')
  await page.tap('确定')
  expect([made.place, page.text()]).toEqual([0, expect.stringContaining('朝向东')])
})

test('wheels may depend on each other, and one whose list gets shorter stays on it', async () => {
  const { page, made } = await open([0, 4], months)
  expect(page.text()).toBe('朝向2025年5月')
  await page.tap('朝向2025年5月')
  const wheel = page.find('.wheel-picker')!
  // Moves the year to place 1, whose list has three months. Place 4 no longer exists there, so the
  // month ends at the last one, 2.
  Object.assign(wheel, { scrollTop: 50 })
  wheel.dispatchEvent(new Event('scroll'))
  await page.settle()
  await page.tap('确定')
  expect(made.place).toEqual([1, 2])
})

test('a line of a wheel that is touched counts at once, also while the wheel still turns there', async () => {
  const { page, made } = await open(0, ['东', '南', '西'])
  await page.tap('朝向东')
  await page.tap('西')
  const wheel = page.find('.wheel-picker')!
  // 50 is the place of "南", which the wheel passes on its way to "西". The event must not replace
  // the touched line, so 2 stays.
  Object.assign(wheel, { scrollTop: 50 })
  wheel.dispatchEvent(new Event('scroll'))
  await page.tap('确定')
  expect(made.place).toBe(2)
})

test('a wheel that swings past its end stands at it, and one that still turns goes on while its neighbour is turned', async () => {
  // The function builds new lists at each call, so the second wheel gets a new array with the same
  // lines when the year changes.
  const { page, made } = await open([0, 0], () => [years, ['上', '中', '下']])
  await page.tap('朝向2025年上')
  const [year, part] = page.all('.wheel-picker') as [HTMLElement, HTMLElement]
  part.scrollTo = vi.fn()
  // The second wheel is already at 100 but hasn't told so yet. A `scrollTo` caused by the year's
  // event would throw it back, hence the spy.
  Object.assign(part, { scrollTop: 100 })
  Object.assign(year, { scrollTop: 130 })
  year.dispatchEvent(new Event('scroll'))
  await page.settle()
  expect(part.scrollTo).not.toHaveBeenCalled()
  part.dispatchEvent(new Event('scroll'))
  await page.tap('确定')
  expect(made.place).toEqual([1, 2])
})

// The country's code has to go before the cut to 11 digits, or "+86 138-0000-0001" would end as
// 86138000000. The row with 12 digits shows the cut itself.
test.each(['+86 138-0000-0001', '\u202D+86 138 0000 0001\u202C', '138 0000 0001', '138000000012', '１３８０００００００１'])('the number %s is pasted', async text => {
  // The same text takes two ways: a TextField with `digits`, and a plain tel input with v-model
  // inside a FormBox, which has no such property of its own.
  const { page, made } = await openWith(() => reactive({ phone: '', boxed: '' }), {
    view: made => [
      h(TextField as never, { label: '手机', digits: 11, placeholder: '号码', modelValue: made.phone, 'onUpdate:modelValue': (to: string) => (made.phone = to) }),
      h(FormBox, { show: true, title: '', button: '' }, () => withDirectives(h('input', { type: 'tel', placeholder: '电话', 'onUpdate:modelValue': (to: string) => (made.boxed = to) }), [[vModelText, made.boxed]])),
    ],
  })
  await page.type('号码', text)
  await page.type('电话', text)
  expect(made).toEqual({ phone: '13800000001', boxed: '13800000001' })
})

test('the keyboard\'s key leads from line to line of a box, and sends it only from the last one', async () => {
  const { page } = await openWith(() => ({}), {
    view: () => h(FormBox, { show: true, title: '预约看房', button: '预约' }, () => ['姓名', '电话'].map(placeholder => h('input', { placeholder }))),
  })
  const [name, phone] = page.all('form input')
  // `dispatchEvent` gives false when a listener prevented the default, which is what would send
  // the form. It can do so only because the event is cancelable.
  const sends = [name, phone].map(line => {
    line?.focus()
    return line?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true }))
  })
  expect([sends, document.activeElement]).toEqual([[false, true], phone])
})

// Without a third item a row is tested as `amount`; the last one uses a decimal `inputmode`
// instead. A second point ends the number, so "1.2.3" gives 1.2.
test.each<[string, string, object?]>([['1,200.5万', '1200.5'], ['１２０．５', '120.5'], ['1.2.3', '1.2'], ['６３．５', '63.5', { inputmode: 'decimal' }]])('%s is taken for an amount', async (typed, amount, kind = { amount: true }) => {
  const { page, made } = await openWith(() => reactive({ total: '' }), {
    view: made => h(TextField as never, { ...kind, placeholder: '总价', modelValue: made.total, 'onUpdate:modelValue': (to: string) => (made.total = to) }),
  })
  await page.type('总价', typed)
  expect(made.total).toBe(amount)
})

test('a number that an input method is still composing is left to it', async () => {
  const { page } = await openWith(() => ({}), { view: () => h(TextField as never, { digits: 11, placeholder: '号码', modelValue: '' }) })
  const input = page.find('input') as HTMLInputElement
  input.value = '１３'
  // Rewriting the value in the middle of a composition would disturb the input method, so the
  // full-width digits stay until an event comes without `isComposing`.
  input.dispatchEvent(new InputEvent('input', { isComposing: true }))
  expect(input.value).toBe('１３')
  input.dispatchEvent(new InputEvent('input'))
  expect(input.value).toBe('13')
})

// Only the outer blanks go; the one inside the name stays. In a password each blank counts.
test.each([['text', '张 三'], ['password', ' 张 三 ']])('a blank around what is typed in a line goes no further, unless it is a password: %s', async (type, taken) => {
  const { page, made } = await openWith(() => reactive({ word: '' }), {
    view: made => h(TextField as never, { type, placeholder: '请输入', modelValue: made.word, 'onUpdate:modelValue': (to: string) => (made.word = to) }),
  })
  await page.type('请输入', ' 张 三 ')
  expect(made.word).toBe(taken)
})
