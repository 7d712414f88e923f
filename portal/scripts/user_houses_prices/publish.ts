import { city } from '../../city'
import { contractDeals } from '../../city/contractDeals'
import { ago } from '../../city/time'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'
import { addOnce } from '../../shared/sentBefore'
import { agentOnDuty } from '../used_deal_price/estates'

/** The newest who have told of a price, two at a time. */
function thanks() {
  const told = contractDeals.rows
    .slice(0, 6)
    .map(({ userId, projectId, time }) => ({
      nickname: city.users.must(userId).nickname,
      time: ago(time),
      desc: `上传了${city.projects.must(projectId).name}的成交合同`,
    }))
  return told.flatMap((_, index) => index % 2 ? [] : [told.slice(index, index + 2)])
}

export const pub_index = () => ({
  pageTitle: '上传成交图',
  btn: '确认上传',
  max_num: 3,
  shili_img: photo('contract', 2, { w: 750, h: 1060 }),
  loudongshow: 1,
  avershow: 1,
  timeshow: 1,
  nodes: '<p>1、请上传购房合同中写有价格的一页，姓名和证件号请遮挡。</p><p>2、楼栋、单价和时间可以不填，以合同为准。</p><p>3、有疑问请添加客服微信：<b>norvale-kefu</b>（点击复制）</p>',
  wxid: 'norvale-kefu',
  pub3: '立即',
  pub4: '咨询',
  pub_wx_url: agentOnDuty(),
  msgTitle: '最新上传',
  msgList: thanks(),
  msgInterval: 2000,
  msgDuration: 500,
})

/** A contract that its buyer shows. Until somebody has read it, the project's own price says what it may be; whoever has told a price may see it. */
export function pub_add(ask: Ask) {
  const { member } = ask
  const project = city.projects.get(ask.number('hid'))
  const photos = ask.list('imgids')
  if (!project) return refused('请选择楼盘')
  if (!photos.length) return refused('请至少上传一张图片')
  // It is typed as people write prices: 15,800元 or 1.58万.
  const typed = ask.text('chengjiao_aver_price')
  const told = Math.round(parseFloat(typed.replace(/[,，\s]/g, '')) * (typed.includes('万') ? 10000 : 1))
  const price = told > 1000 && told < 1e6 ? told : project.price || project.aroundPrice
  const deal = addOnce(ask, contractDeals, {
    projectId: project.id,
    userId: member.id,
    building: ask.text('loudong').replace(/^\d+$/, '$&号楼'),
    home: '',
    shared: '',
    price: `${price}元/㎡`,
    signed: ask.text('chengjiao_time'),
    remark: '',
    photos,
    looks: 0,
    time: Date.now(),
  })
  city.subscriptions.set(member.id, 'contract_deal', deal.id)
  return done('上传成功，感谢您的分享')
}
