/*
 * Builds the page that gathers links to the tools and lists of the app, in named groups. The
 * groups are put together once at load, partly by hand and partly from buyerTools and tools, so an
 * addition to either of those shows up here by itself. A request adds a group for consultants and
 * picks out the entries with a badge. The calculators are addressed by their position in tools, so
 * changing that order changes which one an index opens.
 */
import { consultantOf } from '../city/people'
import { FAMOUS_PROJECT } from '../city/projects'
import { CONSULTANT } from '../city/users'
import { share } from '../links'
import { tools } from '../pages/tool'
import { buyerTools } from '../shared/buyerTools'
import { script } from '../script'

/**
 * Fills in what all entries share. The icon is given relative to the static folder: img/tz_hd.png
 * becomes /static/img/tz_hd.png. A non-empty des is more than a label, since it also puts the
 * entry into urlHot below; leave it out for an entry that should stand in its group alone. Entries
 * made from buyerTools and tools pass no des and so stay out of urlHot.
 */
const entry = (name: string, url: string, icon: string, des = '') => ({ name, url, icon: `/static/${icon}`, des, open_type: 'navigate', app2wx: false })

/** Each has the address that its page notes of itself, or it never stands among those used lately. */
const groups = [
  { name: '买新房', data: [
    entry('新房', '/pagesA/index/house_index', 'img/tz_hd.png'),
    entry('楼盘热榜', '/pagesA/index/house_hot_list', 'img/used_icon/phb.png', '热'),
    entry('楼盘点赞榜', '/pagesA/index/house_rank', 'img/used_icon/phb.png'),
    entry('小编推荐', '/pagesA/index/house_editor_recommend', 'img/aizf.png'),
    entry('特色楼盘', '/pagesA/index/house_subject', 'img/qblp.png'),
    entry('学校房', '/pagesA/index/house_school', 'img/used_icon/gflc.png'),
    entry('特惠团', '/pagesA/index/house_activity', 'img/jqkp.png', '优惠'),
    entry('航拍看房', '/pagesH/index/house_vr_index', 'img/used_icon/hpsj.png'),
    entry('3D看户型', '/pagesH/index/units_vr_index', 'img/used_icon/fygl.png'),
    entry('3D楼栋', '/pagesH/index/house_3dld', 'img/used_icon/hpsj.png'),
    entry('真实房价', '/pagesH/index/house_deal_index?deal_type=1', 'img/used_icon/deal.png'),
    entry('查公摊', '/pagesH/index/house_pool_index', 'img/used_icon/gflc.png'),
    entry('活动优惠', '/pagesH/index/house_act_list', 'img/jqkp.png'),
    entry('购房决策', '/pagesH/index/house_survey', 'my/my_ask.png'),
    entry('地图找房', '/pagesA/index/map', 'new_home/f7.png'),
    entry('帮我找房', '/pagesA/index/house_find', 'new_home/f6.png'),
    entry('买房帮', '/pagesA/index/user_question', 'my/my_ask.png'),
    entry('看现场', '/pagesA/index/house_kxc', 'img/tz_zp.png'),
    entry('楼盘评测', `/pagesA/index/house_pingce?hid=${FAMOUS_PROJECT}`, 'icon-list/zongping_ico.png'),
    entry('置业顾问', '/pagesA/index/zygw_list', 'my/gw.png'),
    entry('置业顾问榜', '/pagesA/index/zygw_rank', 'img/used_icon/phb.png'),
    entry('智能选房', '/pagesA/index/xuanfang_home', 'img/used_icon/wymf.png'),
    entry('线上选房', '/pagesA/index/ljyxf_home', 'img/used_icon/wymf.png'),
  ] },
  { name: '二手房和租房', data: [
    entry('二手房', '/pagesC/index/esf_home?agent_id=0&hid=0&units_num=0&units_id=0&ldid=0', 'my/chushou.png'),
    entry('地图找二手房', '/pagesC/index/esf_map', 'new_home/f7.png'),
    entry('帮我找二手房', '/pages/index/house_find?ctype=2', 'new_home/f6.png'),
    entry('找小区', '/pagesC/index/esf_house', 'img/qblp.png'),
    entry('成交价', '/pagesC/index/esf_deal_index', 'img/used_icon/deal.png'),
    entry('估价', '/pagesC/index/esf_gujia', 'my/cs.png', '免费'),
    entry('租房', '/pagesC/index/cz_index', 'my/chuzu.png'),
    entry('商铺', '/pagesH/index/shop_cz_index', 'my/shop_icon.png'),
    entry('找经纪人', '/pagesC/index/esf_agent', 'my/gw.png'),
  ] },
  { name: '活动专场', data: [
    entry('返乡置业', '/pagesI/fxzy2026/home', 'my/new_fuli.png', '2026'),
    entry('房展会', '/pagesI/fzh2026/home', 'img/jqkp.png', '2026'),
    entry('淘房节', '/pagesI/919/home', 'my/special.png'),
    entry('好房节', '/pagesI/goodhouse/home', 'my/coupon.png'),
    entry('寻找好房子', '/pagesI/hfz2024/home', 'img/aizf.png'),
    entry('挑好房', '/pagesI/haofang/home', 'img/used_icon/phb.png'),
    entry('优居计划', '/pagesI/youju/home', 'img/tz_zp.png'),
    entry('卖旧换新', '/pagesI/mjhx2024/home', 'my/chushou.png'),
    entry('双11好房节', '/pagesI/1111/home', 'img/tz_hd.png', '抽奖'),
    entry('集字送好礼', '/pagesI/jizi/home?id=2', 'my/coupon.png', '好礼'),
    entry('7月购房节', '/pagesE/activity/gfj/home', 'my/special.png'),
    entry('短视频大赛', '/pagesE/activity/svideo/home', 'img/used_icon/spkf.png'),
    entry('少儿风采大赛', '/pagesE/activity/61/home', 'my/coupon.png'),
    entry('线下活动', '/pagesD/index/act_list', 'img/jqkp.png'),
    entry('返乡2025', '/pagesI/fxzy2025/home', 'my/new_fuli.png'),
    entry('返乡2024', '/pagesI/fxzy2024/home', 'my/new_fuli.png'),
    entry('返乡2023', '/pagesI/fxzy2023/home', 'my/new_fuli.png'),
    entry('新年置业', '/pagesI/newyear2022/home', 'my/jf_ico.png'),
  ] },
  { name: '看资讯', data: [
    entry('资讯', '/pagesD/index/news_index', 'img/used_icon/gflc.png'),
    entry('问答', '/pagesD/index/ask_index', 'my/my_ask.png'),
    entry('话题', '/pagesD/index/topic_index', 'img/used_icon/zxq.png'),
    entry('视频', '/pagesD/index/video_index', 'img/used_icon/spkf.png'),
    entry('直播', '/pagesA/index/live_index', 'img/bm_sp.png'),
    entry('房价分析', '/pagesD/index/price_trend', 'img/used_icon/deal.png'),
  ] },
  { name: '买房工具', data: [
    ...buyerTools.map(({ name, url, icon }) => entry(name, url, icon)),
    entry('查证件', '/pagesD/index/find_credentials', 'my/rz01.png'),
    entry('资料库', '/pagesF/index/toolsummary', 'my/my_jl.png'),
    entry('土拍查询', '/pagesF/index/tupai_index', 'img/used_icon/map_findhi.png'),
    entry('政策规划', '/pagesF/index/policy_planning', 'img/used_icon/gflc.png'),
    ...tools.map(({ title }, index) => entry(title, `/pagesD/index/web_tool?index=${index}`, 'my/jsq.png')),
    entry('装修季', '/pagesG/index/house_zx', 'my/sjs.png', '免费'),
    entry('全民经纪人', `/pagesF/qmjjr/register?hid=${FAMOUS_PROJECT}&channel=all_urls`, 'img/used_icon/agents.png', '有奖'),
  ] },
]

/**
 * Built for each request, because the list of agents is addressed by the consultant's own project.
 * A consultant whose record can't be found gets hid=0, so the link is still well formed. These
 * entries have no des.
 */
const forConsultants = (userId: number) => ({ name: '我的工作', data: [
  entry('我的直播', '/pagesF/my/my_live', 'img/bm_sp.png'),
  entry('抢展位', '/pagesH/index/house_qiang', 'img/tz_hd.png'),
  entry('经纪人名单', `/pagesF/qmjjr/list?hid=${consultantOf(userId)?.projectId ?? 0}`, 'img/used_icon/agents.png'),
] })

/**
 * Holds a single read and no writes; the handler takes just the user from the request and works
 * without one.
 */
export default script({
  read: {
    // The extra group goes into a new array. Pushing it onto groups would leave one consultant's
    // links in the shared list for whoever asks next. A visitor without a user, like a user of
    // another group, gets the shared list itself. The badged entries are drawn from groups alone,
    // in the order they stand there, and appear in both places: 楼盘热榜 is in its own group and, for
    // its 热, in urlHot as well. With the entries given here that makes nine, from 楼盘热榜 to 全民经纪人.
    urls: ({ user }) => ({
      status: 'success',
      pageTitle: '应用中心',
      urlData: user?.group === CONSULTANT ? [...groups, forConsultants(user.id)] : groups,
      urlHot: groups.flatMap(({ data }) => data.filter(({ des }) => des)),
      share: { ...share('/pagesA/index/all_urls', '买房租房，工具都在这里', '新房、二手房、租房、估价、贷款计算'), wxapp: 1 },
    }),
  },
})
