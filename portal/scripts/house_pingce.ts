/*
 * Scores a project against the others for a review report, and keeps each reader's verdict on that
 * report. The scores come from the shared review module, while the quality section is built here:
 * item turns a figure into a position and a word, and group averages its items into a bar. The
 * verdicts sit in a map in memory, written by savePingCeUse and read back by detail, so they last
 * as long as the process.
 */
import { city } from '../city'
import { districtOf } from '../city/places'
import type { Project } from '../city/projects'
import { link, share } from '../links'
import { photo } from '../photo'
import { chatAbout } from '../rows'
import { done, Refusal, script, type Ask } from '../script'
import { ahead, mean, reviewed, scores, total, type Figure } from '../shared/review'

const words = ['偏低', '一般', '良好', '优秀']

/**
 * Both the bar and the word come from the same position. A left of 60 gives floor(60 / 25) = 2,
 * thus 良好; a left of 100 would give 4, which the cap brings back to the last word.
 */
function item(name: string, text: string, figure: Figure, project: Project) {
  const left = ahead(figure, project)
  return { name, text, left, scoretext: words[Math.min(3, Math.floor(left / 25))] }
}

/**
 * Squeezes the mean of the items into 55 to 98, as long as they run from 0 to 100, so that no
 * group looks empty. A mean of 60 gives 55 + round(25.8) = 81.
 */
function group(name: string, list: ReturnType<typeof item>[]) {
  const value = 55 + Math.round(mean(list.map(({ left }) => left)) * 0.43)
  return { name, value, left: value, list }
}

/**
 * Plot ratio and number of households are negated, because there a smaller figure has to rank as
 * the greater one.
 */
const quality = (project: Project) => [
  group('社区环境', [
    item('绿化率', `${project.greenRate}%`, ({ greenRate }) => greenRate, project),
    item('容积率', String(project.plotRatio), ({ plotRatio }) => -plotRatio, project),
    item('总户数', `${project.households}户`, ({ households }) => -households, project),
  ]),
  group('物业服务', [
    item('物业费', `${project.managerFee}元/㎡`, ({ managerFee }) => managerFee, project),
    item('车位比', `1:${(project.parking / project.households).toFixed(1)}`, ({ parking, households }) => parking / households, project),
  ]),
]

/** Who found which report useless (1) or useful (2). */
const votes = new Map<string, number>()
/**
 * Must build the same key as savePingCeUse, or a reader's own vote isn't found again. Here the
 * user comes from the uid field, there from the signed-in member.
 */
const voter = (ask: Ask) => `${ask.number('uid')}:${ask.number('hid')}`

const button = (text: string, dataobjmsg: string) => ({ text, datatype: 'dy', dataobjtype: 'house_tuangou', dataobjmsg })

function detail(ask: Ask) {
  const project = city.projects.get(ask.number('hid'))
  if (!project) throw new Refusal('还没有这个楼盘的评测')
  // Includes the project itself. Those without a price are left out of the district's average, as
  // flatMap drops their empty arrays.
  const neighbours = city.projects.where(({ districtId }) => districtId === project.districtId)
  // Gives the district's bar and its rank. Among prices 8, 9, 10, 11 and 12, a district at 11 has
  // four of five at or below it, so 80, and one above it, so second place. Equal prices share a
  // rank.
  const levels = city.districts.rows.map(({ price }) => price)
  const { price } = city.districts.must(project.districtId)
  const chat = chatAbout(project)
  return {
    id: project.id,
    hname: project.name,
    houseurl: link.project(project.id),
    quyu_score: total('area', project),
    zbpt_score: total('around', project),
    xqpz_score: total('quality', project),
    ldhx_score: total('homes', project),
    scorezlist: reviewed.flatMap(part => scores(part, project)),
    areaname: districtOf(project),
    district_scoreleft: Math.round(levels.filter(level => level <= price).length / levels.length * 100),
    district_scoretext: `全市第${levels.filter(level => level > price).length + 1}`,
    district_averprice: mean(neighbours.flatMap(({ price }) => price || [])),
    district_salehouse: neighbours.filter(({ saleState }) => saleState === 1).length || '',
    mapurl: photo('aerial', project.id, { w: 690, h: 320 }),
    lng: project.lng,
    lat: project.lat,
    xqpzlist: quality(project),
    loudong_img: photo('siteplan', project.id, { w: 690, h: 400 }),
    loudong_url: `/pagesB/index/house_loudong?hid=${project.id}`,
    loudong_chat_url: chat,
    footer_chat_url: chat,
    loudong_chat: button('获取楼栋资料', '获取楼栋资料'),
    footer_chat: button(chat ? '咨询评测师' : '预约看房', '预约看房'),
    msglist: [...city.asks.where(({ projectId }) => projectId === project.id).map(({ text }) => text), '周边还有哪些在售楼盘？', '首付最低需要多少？'],
    pingce_use: votes.get(voter(ask)) ?? 0,
    share: share(`/pagesA/index/house_pingce?hid=${project.id}`, `${project.name}评测报告`, '区域、配套、品质、户型，一份报告看明白', project.thumb),
  }
}

export default script({
  read: { detail },
  write: {
    savePingCeUse: ask => {
      // A second vote by the same member on the same project replaces the first.
      votes.set(`${ask.member.id}:${ask.number('hid')}`, ask.number('have_use'))
      return done('感谢您的反馈')
    },
  },
})
