/*
 * Puts together the actions around prices of second-hand homes: the estates, the deals of one
 * estate, and the form for telling of a deal. Most come from the modules beside it; the form's
 * texts and the upload of its pictures are made here.
 */
import { deals } from '../city/deals'
import { ago } from '../city/time'
import { photo } from '../photo'
import { city } from '../city'
import { AGENT } from '../city/users'
import { done, refused, script, type Ask } from '../script'
import { list_base, list_data, list_recomend } from './used_deal_price/deals'
import { agentOnDuty, index_base, index_list } from './used_deal_price/estates'
import * as publish from './used_deal_price/publish'

/** The newest who have told of a deal, two at a time. */
function thanks() {
  // Deals that no user told of are skipped before the six are taken. That these are the newest
  // rests on the order of `deals.rows`.
  const told = deals.rows
    .filter(({ userId }) => userId)
    .slice(0, 6)
    .map(({ userId, estateId, time }) => ({
      nickname: city.users.must(userId).nickname,
      time: ago(time),
      desc: `上传了${city.estates.must(estateId).name}的成交价，获得10个置顶币`,
    }))
  // Even positions start a pair and odd ones vanish, as `flatMap` drops empty arrays. Five entries
  // give groups of 2, 2 and 1.
  return told.flatMap((_, index) => index % 2 ? [] : [told.slice(index, index + 2)])
}

const pub_base = (ask: Ask) => ({
  pagetitle: '上传成交',
  submitbtn: '确认上传',
  shili_img: photo('contract', 1, { w: 750, h: 1060 }),
  img_max: 3,
  desc: '<p>1、请上传真实的成交合同或网签截图，客户姓名和证件号请遮挡。</p><p>2、审核通过后获得10个置顶币。</p><p>3、有疑问请添加客服微信：<b>norvale-kefu</b>（点击复制）</p>',
  right_btn1: '立即',
  right_btn2: '咨询',
  chat_url: agentOnDuty(),
  wxid: 'norvale-kefu',
  msgtitle: '最新上传',
  msglist: thanks(),
  // Somebody who isn't logged in is asked to when the form is sent.
  user_group: ask.user?.group ?? AGENT,
})

/**
 * Whatever `publish` exports becomes a write action under its own name.
 */
export default script({
  read: { index_base, index_list, list_base, list_data, list_recomend, pub_base },
  write: { ...publish },
  upload: {
    // A missing file is refused in the same way as one that isn't an image.
    uploadImg: ask => ask.file?.type.startsWith('image/') ? done('上传成功', { url: ask.file.url }) : refused('只支持上传图片'),
  },
})
