/*
 * Composes suggested titles and a description for a home out of fixed sentence patterns and the
 * fields of a request. Both handlers go through think first, which finds the estate, waits a
 * moment and turns option ids into names; after that they differ only in how they join the parts.
 * The phrases in topics stand under the same four keys by which aiMakeDesc chooses its opening
 * sentence.
 */
import { city } from '../../../city'
import { layoutText } from '../../../city/floorplans'
import { optionName } from '../../../shared/homeOptions'
import { done, Refusal, type Ask } from '../../../script'

/**
 * '近地铁|步行十分钟内' becomes the name 近地铁 with the desc 步行十分钟内; '置换新房' has no bar, so its desc is empty.
 */
const items = (...texts: string[]) => texts.map(text => {
  const [name = '', desc = ''] = text.split('|')
  return { name, desc, checked: false }
})

/** From where a description may look at a home. */
export const topics = {
  hxmd: [
    { topic: '户型', data: items('南北通透|前后无遮挡', '户型方正|没有浪费的面积', '大客厅|开间四米以上', '双阳台|晾晒休闲分开') },
    { topic: '价格', data: items('低于小区均价|性价比高', '税费少|满五唯一') },
    { topic: '装修', data: items('精装修|拎包入住', '保养好|业主自住') },
  ],
  yzxt: [{ topic: '出售原因', data: items('置换新房', '工作调动', '孩子上学') }, { topic: '议价空间', data: items('价格可谈', '全款优惠', '急售') }],
  xqpt: [{ topic: '交通', data: items('近地铁|步行十分钟内', '公交多|出行方便') }, { topic: '生活', data: items('近商场|买菜购物方便', '近公园|早晚散步', '近学校|接送轻松') }],
  fwjs: [{ topic: '服务', data: items('陪同看房', '代办贷款', '代办过户') }, { topic: '经验', data: items('熟悉小区', '从业多年') }],
}

/** The assistant thinks for a moment about a home that it knows the estate of. */
async function think(ask: Ask) {
  const estate = city.estates.get(ask.number('hid'))
  if (!estate) throw new Refusal('请先选择小区')
  // The refusal stands before this wait, so a request without a known estate is answered at once.
  await new Promise(resolve => setTimeout(resolve, 1800))
  const [rooms = '', halls = '', baths = ''] = ask.text('units').split('|')
  const tags = ask.text('hfeature').split('|').map(id => optionName('hfeature', Number(id))).filter(Boolean)
  return {
    estate,
    layout: layoutText(rooms, halls, baths),
    facing: optionName('hface', ask.number('hface')),
    decoration: optionName('pdesc', ask.number('pdesc')),
    tags,
  }
}

export async function aiMakeTitle(ask: Ask) {
  const { estate, layout, facing, decoration, tags } = await think(ask)
  // The defaults fill in only for missing tags: with a single tag, first is that tag and second is
  // 随时看房.
  const [first = '诚心出售', second = '随时看房'] = tags
  const area = `${ask.text('area')}㎡`
  return done('', { titles: [
    `${estate.name}${layout}，${first}，${facing}向采光好`,
    `${area}${decoration}${layout}，${estate.name}${second}`,
    `${first}！${estate.name}${area}${ask.number('price') ? `只要${ask.text('price')}万` : '，价格面议'}`,
    `住进${estate.name}：${layout}${decoration}，${tags.slice(0, 3).join('、') || '拎包入住'}`,
  ] })
}

/** What the description is to name, as the client lists it. */
function pointsIn(text: string): { topic: string; data: string }[] {
  try {
    const points: unknown = JSON.parse(text)
    // The spread comes last, so a point's own fields win and a missing topic or data becomes an
    // empty string. Valid JSON that is not a list counts as no points.
    return Array.isArray(points) ? points.map(point => ({ topic: '', data: '', ...point })) : []
  } catch {
    return []
  }
}

export async function aiMakeDesc(ask: Ask) {
  const { estate, layout, facing, decoration } = await think(ask)
  // Topic 交通 with data 近地铁 reads 交通方面，近地铁。 and without a topic just 近地铁。
  const points = pointsIn(ask.text('desc_point')).map(({ topic, data }) => `${topic ? `${topic}方面，` : ''}${data}。`)
  const about: Record<string, string> = {
    hxmd: `这套${estate.name}的${layout}，建筑面积${ask.text('area')}平方米，${facing}向，${decoration}。`,
    yzxt: '业主诚心出售，配合看房。',
    xqpt: estate.manager ? `${estate.name}建成于${estate.built}年，由${estate.manager}服务，小区${estate.tags.join('、')}。` : `${estate.name}位于${estate.address}。`,
    fwjs: '我长期服务这个小区，从看房到过户全程陪同。',
  }
  const extra = ask.text('desc_tedian')
  // A closing full stop is cut from the extra text because one is added after it. Without extra
  // text or with an unknown desc_type an empty line is left at that end, which trim takes away.
  return done('', { data: [about[ask.text('desc_type')] ?? '', ...points, extra && `另外，${extra.replace(/[。.]$/, '')}。`].join('\n').trim() })
}
