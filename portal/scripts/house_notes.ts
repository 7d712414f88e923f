/*
 * Writes an editor's note about one project from the project's own record. The project is looked
 * up by hid, and a missing one ends the request with a refusal. The facts gathered first, namely
 * the consultant, the walk to the metro and the living room on the plan, then feed the house card,
 * the article and the buttons. A bare project gets the same answer shape with a short notice and
 * blank fields.
 */
import { city } from '../city'
import { consultantsOf } from '../city/people'
import { plansOf } from '../city/floorplans'
import { distance, districtOf } from '../city/places'
import { isBare, metroWalk, saleStates } from '../city/projects'
import { photo } from '../photo'
import { roomsOnPlan } from '../pictures/kit/homes'
import { link, share } from '../links'
import { houseIcons } from '../rows'
import { Refusal, script, type Ask } from '../script'
import type { PictureKind } from '../pictures'

function info(ask: Ask) {
  const project = city.projects.get(ask.number('hid'))
  if (!project) throw new Refusal('笔记不存在或已删除')
  const consultant = consultantsOf(project.id)[0]
  // Decides the whole variant: when true, price, area and tags are blank, the article shrinks to
  // one paragraph and the editor's button text is empty.
  const isNew = isBare(project)
  // Also the first leg of the commute in the article, which adds 8 minutes and one per 450 of
  // distance. A walk of 6 and a distance of 4500 give 6 + 8 + 10 = 24 minutes. Projects on plate
  // 11 leave the commute out.
  const walk = metroWalk(project)
  // Measured on the first floorplan's drawing, so that the article agrees with the picture. With
  // no such room found, the sentence about its width is dropped.
  const living = roomsOnPlan(plansOf(project.id)[0]?.thumb ?? '').find(({ name }) => name === '客厅')
  const picture = (kind: PictureKind, index: number) => `<p><img src="${photo(kind, `${project.id}-${index}`, { w: 960, h: 640 })}" alt=""></p>`
  return {
    pagetitle: '楼盘笔记',
    house: {
      ...houseIcons(project),
      url: link.project(project.id),
      thumb: project.thumb,
      saleState: project.saleState,
      saleText: saleStates[project.saleState],
      hname: project.name,
      price: isNew ? '' : project.price || '',
      distText: districtOf(project),
      areaText: isNew ? '' : `${project.areas.from}-${project.areas.to}`,
      tags: isNew ? [] : project.tags,
      call_phone: project.phone,
    },
    content: isNew
      ? `<p>${project.name}刚刚亮相，售楼处还没有开放。小编会第一时间去现场，请过几天再来看看。</p>`
      : `<h3>先说结论</h3><p>${project.intro}</p>${picture('facade', 2)}
        <h3>地段和通勤</h3><p>小编早高峰实测：从小区南门走到地铁口${walk}分钟${project.plateId === 11 ? '' : `，到江湾CBD全程${walk + 8 + Math.round(distance(project, city.plates.must(11)) / 450)}分钟`}。社区医院走过去十分钟。</p>${picture('aerial', 1)}
        <h3>样板间所见</h3><p>${project.decoration}交付。${living ? `主力户型的客厅宽${living.width.toFixed(1)}米，放得下三人沙发；` : ''}厨房冰箱位偏窄，买双开门冰箱要先量尺寸。</p>${picture('sample', 3)}
        <h3>提醒一句</h3><ul><li>西侧靠主干道，怕吵的优先选东边楼栋。</li><li>车位配比约1:${(project.parking / project.households).toFixed(1)}，需要两个车位的尽早咨询。</li></ul>`,
    leftBtn: consultant
      ? { name: '咨询置业顾问', desc: '平均1分钟内回复', chaturl: link.chat(consultant.userId, project.id) }
      : { name: '', desc: '', chaturl: '' },
    rightBtn: { name: '电话咨询', desc: '保护你的真实号码' },
    editorinfo: isNew
      ? { btn: '' }
      : {
          btn: '加小编',
          title: '和小编一起逛楼盘',
          desc: '扫码添加，拉您进购房交流群',
          code: photo('qr', project.id, { w: 480, h: 480, text: `https://veranto.example/editor/${project.id}` }),
        },
    share: share(`/pagesB/index/house_notes?id=${ask.number('id')}&hid=${project.id}`, `${project.name}楼盘笔记`, project.intro, project.thumb),
  }
}

export default script({ read: { info } })
