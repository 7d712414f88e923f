/*
 * Supplies ready-made offer texts with their pictures, and finds a picture for other text by
 * keyword. Picture names are checked against the motif table at compile time, through an import
 * that leaves no trace at run time.
 */
import type { Motif } from './motifs'

export const offers: [title: string, more: string, art: Motif][] = [
  ['春季购房节', '精选新盘限时优惠', 'towers'],
  ['看房送好礼', '预约到访即可领取', 'gift'],
  ['新人购房红包', '最高可抵两万元', 'redPacket'],
  ['免费专车看房', '周末出发 全程陪同', 'bus'],
  ['地图找房', '通勤半小时安个家', 'map'],
  ['真房源 放心选', '实地核验 假一赔百', 'shield'],
  ['江景现房 即买即住', '样板间全新开放', 'key'],
  ['焕新你的家', '设计施工一站到位', 'sofa'],
  ['卖房不用等', '顾问免费上门评估', 'search'],
  ['首付月供算清楚', '公积金商贷一键测算', 'savings'],
  ['在线问顾问', '楼盘问题三分钟回复', 'chat'],
  ['本周开盘日历', '新盘动态抢先知', 'calendar'],
]

/**
 * Order matters, as the first match wins: 签约送礼 gives gift, because 礼 is tested before 签约. Text
 * that matches nothing yields undefined.
 */
const words: [RegExp, Motif][] = [
  [/红包|补贴|券/, 'redPacket'], [/礼|抽奖|福利/, 'gift'], [/地铁|高铁|交通/, 'train'], [/专车|看房团/, 'bus'], [/地图|区域|板块|学区|学校/, 'map'], [/贷|首付|月供|公积金|税/, 'savings'],
  [/签约|合同|政策|过户/, 'contract'], [/房价|行情|成交|榜/, 'chart'], [/聊|问|咨询|顾问/, 'chat'], [/装修|软装|家居|设计/, 'sofa'], [/刷新|焕新|翻新/, 'roller'],
  [/开盘|日历|预约/, 'calendar'],
  [/交付|现房|交房|拿房/, 'key'], [/真|保障|放心|安心/, 'shield'], [/二手|小区|租/, 'house'], [/直播|通知|公告|快讯/, 'speaker'], [/卖房|估价|找房/, 'search'],
]

/** The thing that goes with what a text is about. */
export const motifFor = (text: string) => words.find(([word]) => word.test(text))?.[1]
