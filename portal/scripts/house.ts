/*
 * Gathers the handlers of the project pages into one script, along with a few small ones of its
 * own. Modules spread whole, such as sections or publish, turn every export into a handler, so a
 * helper exported from them would become one too. Modules that export other things as well, such
 * as comments, have their handlers named one by one. Where two reads share a name, the later one
 * wins.
 */
import { city } from '../city'
import { albumPhotos } from '../city/floorplans'
import { byLetter, isNamed } from '../city/letters'
import { uploadAlbumImg } from './house/album'
import * as advisers from './house/advisers'
import { detail_comment, detail_comment_base, detail_comment_list, detail_comment_set, detail_reply_more, house_youlie } from './house/comments'
import { pkList, pkResult } from './house/comparison'
import { detail_info, projectOf } from './house/facts'
import { detail_dongtai_list, detail_news_list, house_time } from './house/news'
import { zygwuserList } from './house/people'
import { zx_contents_all, zx_contents_label, zygwdongtaiList, zygwLabel } from './house/posts'
import * as publish from './house/publish'
import * as questions from './house/questions'
import * as views from './house/views'
import { detail_kft } from './house/tour'
import { detail_video_lists } from './house/videos'
import { detail_used } from './house/market'
import { detail2026 } from './house/record'
import * as sections from './house/sections'
import { support } from '../shared/comments'
import { smsCode } from '../shared/smsCode'
import { take } from '../shared/take'
import { done, script } from '../script'

const entry = ({ id, name }: { id: number; name: string }) => ({ hid: id, hname: name })

export default script({
  read: {
    detail2026,
    ...sections,
    ...advisers,
    ...questions,
    ...views,
    house_youlie,
    detail_comment,
    detail_comment_base,
    detail_comment_list,
    detail_comment_set,
    detail_reply_more,
    detail_used,
    pkList,
    pkResult,
    detail_info,
    detail_dongtai_list,
    detail_news_list,
    house_time,
    detail_kft,
    detail_video_lists,
    zygwuserList,
    zygwLabel,
    zygwdongtaiList,
    zx_contents_label,
    zx_contents_all,
    // Keeps the letter groups and cuts each project down to the id and name that entry gives, as
    // the search below does.
    houseIndex: () => byLetter(city.projects.rows).map(({ letter, data }) => ({ letter, data: data.map(entry) })),
    houseIndexSearch: ask => city.projects.where(project => isNamed(project, ask.keys)).map(entry),
    // An unknown project gives an empty album here.
    detail_album_pre: ask => city.projects.get(ask.number('hid')) ? albumPhotos(ask.number('hid'), ask.text('cate')) : [],
  },
  write: {
    // Answers with success and records nothing, as does vexplainLook.
    call: () => done(),
    vexplainLook: () => done(),
    sendSms_yzm: smsCode,
    ...publish,
    get_card: ask => take(ask, 'card', city.coupons.get(ask.number('card_id')), '领取成功'),
    // The spread is evaluated first, so the likes are counted after support has run, and this
    // support_total replaces any in its answer.
    doSupport: ask => ({ ...support(ask, 'house', projectOf(ask).id), support_total: city.likes.count('house', ask.number('hid')) }),
  },
  upload: { uploadAlbumImg },
})
