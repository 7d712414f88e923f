/*
 * Fills a table with descriptions that belong to the trial agent, as soon as it is loaded.
 */
import { Table } from './table'
import { daysAgo } from './time'
import { TRIAL_AGENT } from './users'

/** What a description of a home may be about. */
export const templateKinds = { hxmd: '核心卖点', yzxt: '业主心态', xqpt: '小区配套', fwjs: '服务介绍' }
export type TemplateKind = keyof typeof templateKinds

/** A description that somebody keeps to write it only once. */
export interface Template { userId: number; type: TemplateKind; content: string; time: number }

export const templates = new Table<Template>(48001)

/**
 * Order matters here: `add` puts each record in front, so the last text of the last group ends up
 * first in the table.
 */
const written: [type: TemplateKind, ...contents: string[]][] = [
  ['fwjs',
    '深耕本地八年，熟悉周边每个小区。全程陪同看房、签约、贷款和过户，服务费用明码标价，不满意可以更换经纪人。',
    '本人常驻小区门口门店，早八点到晚九点随时带看。\n看房前先把同小区近半年的成交价发给您，心里有数再出价。\n贷款、过户、水电交接一站办完，交房后有问题照样找得到我。',
    '只带看真实在售的房源，照片和价格都与业主核对过。看过不合适没关系，我会按您的预算继续找。'],
  ['xqpt',
    '小区人车分流，绿化率高，物业二十四小时值班。\n门口就是公交站，步行十分钟到地铁。',
    '楼下有菜场、药店和社区医院，老人生活方便；沿河步道一公里，早晚散步的人很多。',
    '小区自带幼儿园，对口小学步行八分钟，接送不用过大马路。'],
  ['yzxt',
    '业主已在外地定居，诚心出售，价格可以当面谈，钥匙在店里随时看房。',
    '业主置换新房，希望一个月内成交，付款方式好商量。',
    '业主自住保养得很好，家具家电都可以留下，只希望遇到爱惜房子的买家。'],
  ['hxmd',
    '南北通透，全天采光；户型方正，没有浪费的面积；随时可以看房。',
    '满五唯一，税费少；中间楼层，视野开阔，客厅正对小区花园。',
    '精装修拎包入住，地暖、中央空调都是品牌货，用了不到三年。',
    '大三房带双阳台，主卧有独立卫生间，适合三代同住。'],
]
// Later groups and texts get later dates, which keeps the rows newest first: the first text is 60
// days old, the last 60 - 36 - 9 = 15. A sixth group would start at 0 days, and its second text
// would lie in the future.
written.forEach(([type, ...contents], kind) => contents.forEach((content, index) =>
  templates.add({ userId: TRIAL_AGENT, type, content, time: daysAgo(60 - kind * 12 - index * 3, 9 + index * 3, 10 + kind * 9) })))
