/** What a level brings, and what is told of it. */
const privileges = [
  { level: 1, name: '每日签到', icon: 'img/jqkp.png', desc: ['每天签到可得积分', '连续签到7天另有奖励'] },
  { level: 1, name: '积分兑换', icon: 'my/coupon.png', desc: ['积分可以兑换礼品', '礼品到店领取或邮寄'] },
  { level: 1, name: '幸运转盘', icon: 'img/tz_hd.png', desc: ['每次抽奖消耗10积分'] },
  { level: 2, name: '专属顾问', icon: 'my/gw.png', desc: ['一位顾问全程陪您看房', '工作日9点至18点随时回复'] },
  { level: 2, name: '优先看房', icon: 'my/special.png', desc: ['热门楼盘开放日优先预约'] },
  { level: 3, name: '免费验房', icon: 'img/used_icon/wymf.png', desc: ['收房时可免费验房一次', '需提前三天预约'] },
  { level: 4, name: '装修设计', icon: 'my/sjs.png', desc: ['设计师出一份平面方案'] },
  { level: 5, name: '专车接送', icon: 'img/tz_zp.png', desc: ['看房当天市区内接送'] },
]

/** The levels, by how many points one has ever earned. */
const needed = [0, 200, 500, 1000, 2000]

export const levels = needed.map((account, index) => ({ level: index + 1, name: `Lv.${index + 1}`, account }))
export const levelOf = (points: number) => levels.findLast(({ account }) => points >= account) ?? levels[0]!

/** How many points are missing to the next level; 0 on the last one. */
export const toNext = (points: number) => Math.max(0, (levels.find(({ account }) => account > points)?.account ?? points) - points)

/** The privileges up to a level, those of higher ones faded. */
export const privilegesOf = (own: number, upTo = needed.length) => privileges.filter(({ level }) => level <= upTo).map(({ level, name, icon, desc }) => ({
  name,
  icon: `/static/${icon}`,
  have: level <= own,
  group: `Lv.${level}`,
  desc: { show: true, value: desc },
}))
