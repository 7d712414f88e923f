/*
 * Drives a mounted filter bar by touches and typing, then compares what the bar says with what the
 * searches would send. Each test mounts its own filter: `open` builds one with a single choice,
 * priced kinds, several options and groups, while the last two tests build theirs in place. The
 * tabs write into the lists ref that they were made of, and the search callback reads the filter's
 * request at that moment. So the order of touches matters: a choice that is only ticked goes out
 * with whichever search comes next.
 */
import { expect, test } from 'vitest'
import { h, ref, shallowRef } from 'vue'
import { singleChange } from '@/common/filterOptions'
import { priceRanges } from '@/common/priceRange'
import { useFilter } from '@/composables/useFilter'
import { openWith } from '@/testing/page'
import FilterBar from './FilterBar.vue'
import { choiceTab, groupsTab, severalTab, toggleTab, type FilterTab } from './tabs'

/**
 * The first option stands for any: it has the value 0 and starts checked, so an untouched list
 * still sends 0.
 */
const options = (...names: string[]) => names.map((name, value) => ({ name, value, checked: value === 0 }))
/**
 * Values count from 1 and nothing starts checked, so an untouched group sends an empty string.
 */
const chips = (...names: string[]) => names.map((name, index) => ({ name, value: index + 1, checked: false }))

/** A filter as lists have it; `asked` collects what each search sends. */
async function open(some = '') {
  const asked: object[] = []
  const { page, made: filter } = await openWith(
    () => {
      const lists = ref({ area: options('不限', '临江区', '北渡区'), unit: options('不限', '一万以下'), total: options('不限', '百万以下'), rooms: options('不限', '两室', '三室'), sale: chips('在售', '待售'), feature: chips('江景', '地铁'), none: [] })
      const filter = useFilter(
        {
          area: choiceTab(lists, { name: '区域', from: 'area', field: 'area' }),
          price: choiceTab(lists, {
            name: '单价',
            // Runs only once a choice is told, so an untouched tab still reads "单价". Taking "不限"
            // afterwards gives "价格"; for a real option the result is false and the option's own
            // name is used.
            says: ({ any }) => any && '价格',
            from: [{ name: '按单价', list: 'unit', range: priceRanges.houseUnit }, { name: '按总价', list: 'total', range: priceRanges.houseTotal }],
            field: ({ kind, value, min, max }) => ({ kind, price: value, min, max }),
          }),
          rooms: severalTab(lists, { name: '户型', from: 'rooms', field: 'rooms' }),
          more: groupsTab(lists, {
            name: '更多',
            says: some ? ({ any }) => (any ? '更多' : some) : undefined,
            groups: [{ name: '状态', list: 'sale', field: 'sale', rule: singleChange }, { name: '特色', list: 'feature', field: 'feature' }, { name: '空的', list: 'none', field: 'none' }],
          }),
        },
        () => {
          asked.push(filter.request())
        },
      )
      return filter
    },
    { view: filter => h(FilterBar, { filter }) },
  )
  const bar = () => page.all('.tabs button').map(tab => tab.textContent)
  return { page, filter, asked, bar }
}

/**
 * What an untouched filter sends. `rooms` is the text '0' because several values are joined to a
 * string, while `area` and `price` keep the number of their one option.
 */
const all = { area: 0, kind: 1, price: 0, min: '', max: '', rooms: '0', sale: '', feature: '', none: '' }

// Each row lists touches, the bar's final texts, and per search only what differs from `all`. In
// the fourth row the kind changes to 2 without a search and the tab keeps "一万以下"; choosing "临江区"
// then sends kind 2 with price 0, and the tab turns to "价格". In the sixth, touching "三室" twice
// leaves no room checked, so '' is sent rather than '0', and the tab goes back to its name.
test.each<[touches: string, bar: string[], asked: object[]]>([
  ['区域 北渡区', ['北渡区', '单价', '户型', '更多'], [{ area: 2 }]],
  ['单价 一万以下 一万以下 不限', ['区域', '价格', '户型', '更多'], [{ price: 1 }, {}]],
  ['单价 一万以下 一万以下 按总价 百万以下 百万以下 按单价 单价', ['区域', '百万以下', '户型', '更多'], [{ price: 1 }, { kind: 2, price: 1 }]],
  ['单价 一万以下 一万以下 按总价 一万以下 区域 临江区', ['临江区', '价格', '户型', '更多'], [{ price: 1 }, { kind: 2, area: 1 }]],
  ['户型 三室 两室 确定', ['区域', '单价', '两室、三室', '更多'], [{ rooms: '1,2' }]],
  ['户型 三室 三室 确定', ['区域', '单价', '户型', '更多'], [{ rooms: '' }]],
  ['户型 三室 确定 三室 重置', ['区域', '单价', '户型', '更多'], [{ rooms: '2' }, {}]],
  ['更多 在售 待售 江景 地铁 确定', ['区域', '单价', '户型', '更多'], [{ sale: 2, feature: '1,2' }]],
  ['更多 在售 在售 江景 更多 区域 临江区', ['临江区', '单价', '户型', '更多'], [{ feature: '1', area: 1 }]],
  ['更多 江景 确定 更多 重置', ['区域', '单价', '户型', '更多'], [{ feature: '1' }, {}]],
])('%s', async (touches, texts, searches) => {
  const { page, asked, bar } = await open()
  // A tab takes the name of its choice, so one text can be on two buttons. The last one is the
  // panel's option while the panel is open; once it has closed, the same word finds the tab and
  // opens it again.
  for (const text of touches.split(' ')) await page.tap(page.all('button').findLast(button => button.textContent === text) ?? text)
  expect(bar()).toEqual(texts)
  expect(asked).toEqual(searches.map(search => ({ ...all, ...search })))
})

test('a typed range stands in place of the options, until one is taken', async () => {
  const { page, filter, asked, bar } = await open()
  await page.tap('单价')
  await page.tap('按总价')
  await page.type('最小(万元)', '90')
  await page.tap('确定')
  expect([page.toasts(), asked]).toEqual([['请输入最大总价(万元)'], []])
  // The typed 90 is held back until the range is confirmed, but the change to the second kind
  // already shows in the request.
  expect(filter.request()).toEqual({ ...all, kind: 2 })
  await page.type('最大(万元)', '120')
  await page.tap('确定')
  // The confirmed range has become the tab's text, so this touch reopens the panel. The option
  // taken next empties both ends of the range.
  await page.tap('90-120万')
  await page.tap('百万以下')
  expect(bar()[1]).toBe('百万以下')
  expect(asked).toEqual([{ ...all, kind: 2, min: '90', max: '120' }, { ...all, kind: 2, price: 1 }])
})

test('while a panel is open, the bar, the shade and the back key only close it', async () => {
  const { page, filter, asked } = await open()
  // Touching "户型" here closes the panel of "区域" without opening its own, unlike on a straight bar.
  for (const close of [() => page.tap('户型'), () => page.tap('.shade'), () => page.back()]) {
    await page.tap('区域')
    expect(filter.open).toBe('area')
    await close()
    expect(filter.open).toBe('')
  }
  // The address is compared too, since the back key must be used up by the panel and not leave the
  // page.
  expect([asked, page.address()]).toEqual([[], '/pagesD/index/topic_index'])
})

test('a tab may tell that the last search heeded its choices; clearing takes all away without a search', async () => {
  const { page, filter, asked, bar } = await open('多选')
  await page.tap('更多')
  await page.tap('江景')
  await page.tap('更多')
  // Ticking alone doesn't reword the tab; its groups are told of only when a search applies them.
  expect(bar()[3]).toBe('更多')
  filter.apply()
  await page.settle()
  expect(bar()[3]).toBe('多选')

  filter.clear()
  await page.settle()
  expect(bar()).toEqual(['区域', '单价', '户型', '更多'])
  // The one search is that of `apply`; `clear` adds none.
  expect([filter.request(), asked.length]).toEqual([all, 1])
})

test('a straight bar leads from panel to panel; its tabs come with a reply, some of them switches', async () => {
  const asked: object[] = []
  const { page, made: filter } = await openWith(
    () => {
      const tabs = shallowRef<Record<string, FilterTab>>({})
      const filter = useFilter(tabs, () => {
        asked.push(filter.request())
      })
      return Object.assign(filter, { come: (names: Record<string, FilterTab>) => (tabs.value = names) })
    },
    { view: filter => h(FilterBar, { filter, straight: true }) },
  )
  // These tabs keep their name whatever is chosen, so only the mark shows a choice. With nothing
  // chosen the field is left out of the request altogether.
  const source = (name: string, field: string) =>
    choiceTab(ref({ data: chips('本周', '本月') }), { name, from: 'data', rule: singleChange, says: () => name, field: ({ value }) => (value === '' ? {} : { [field]: value }) })
  const marked = () => page.all('.tabs .chosen').map(tab => tab.textContent)
  filter.come({ film: toggleTab('有视频', 'film'), added: source('发布', 'added'), seen: source('浏览', 'seen') })
  await page.settle()

  // "浏览" is touched while "发布" is open and leads straight to its panel. "本月" sends `seen: 2`, the
  // switch adds `film: 1`, and the second "本月" takes the choice back, leaving only the film. The
  // closing pair of touches opens "发布" and shuts it again.
  for (const touch of ['发布', '浏览', '本月', '发布', '有视频', '浏览', '本月', '发布', '发布']) await page.tap(page.all('button').findLast(button => button.textContent === touch)!)
  expect([asked, marked(), filter.open]).toEqual([[{ seen: 2 }, { film: 1, seen: 2 }, { film: 1 }], ['有视频'], ''])

  await page.tap('发布')
  // The new set lacks the tab whose panel is open, so the panel and its shade must go. Its switch
  // is a fresh one, which is why the mark is lost as well.
  filter.come({ film: toggleTab('有视频', 'film') })
  await page.settle()
  expect([filter.open, marked(), page.find('.shade')]).toEqual(['', [], null])
})

test('ranges are typed among the groups; what was only ticked marks a tab with the next button', async () => {
  const asked: object[] = []
  const { page } = await openWith(
    () => {
      const lists = ref({ level: chips('重点', '普通'), rooms: chips('两室') })
      const filter = useFilter(
        {
          level: groupsTab(lists, { name: '等级', reset: '不限条件', groups: [{ list: 'level', field: 'level' }] }),
          more: groupsTab(lists, { name: '更多', groups: [{ name: '预算', unit: '万', fields: ['from', 'to'] }, { name: '户型', list: 'rooms', field: 'rooms' }] }),
        },
        () => {
          asked.push(filter.request())
        },
      )
      return filter
    },
    { view: filter => h(FilterBar, { filter }) },
  )
  const marked = () => page.all('.tabs .chosen').map(tab => tab.textContent)
  // The shade closes the panel but keeps both ticks. They are unmarked for now and go out as '1,2'
  // with the first search below.
  for (const touch of ['等级', '重点', '普通', '.shade']) await page.tap(touch)
  expect([asked, marked()]).toEqual([[], []])

  await page.tap('更多')
  await page.type('最小', '0')
  await page.tap('确定')
  // A lone minimum of 0 counts as no choice, so "更多" stays unmarked although '0' is sent. The
  // maximum of 90 is what marks it.
  expect(marked()).toEqual(['等级'])
  await page.tap('更多')
  await page.type('最大', '90')
  await page.tap('确定')
  expect(marked()).toEqual(['等级', '更多'])
  // Each of the two buttons clears only its own tab and searches at once: the third request still
  // has the range, the fourth has nothing.
  for (const touch of ['等级', '不限条件', '更多', '重置']) await page.tap(touch)
  expect(asked).toEqual([
    { level: '1,2', from: '0', to: '', rooms: '' },
    { level: '1,2', from: '0', to: '90', rooms: '' },
    { level: '', from: '0', to: '90', rooms: '' },
    { level: '', from: '', to: '', rooms: '' },
  ])
  expect(marked()).toEqual([])
})
