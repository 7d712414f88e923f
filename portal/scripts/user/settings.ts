/*
 * Answers the settings pages and takes requests to close an account. The answers are largely fixed
 * texts, with links built from the request's origin and the payout minimum taken from the wallet.
 * One table of conditions serves both the terms shown beforehand and the checks made on closing,
 * so a rule and its wording stay together. Two functions write to the member: the switch for
 * automatic replies and the closing request.
 */
import { balanceOf } from '../../city/assets'
import { isOffered } from '../../city/listings'
import { listingsBy } from '../../city/offering'
import { daysAgo } from '../../city/time'
import { RESIDENT, type User } from '../../city/users'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'
import { checkCode } from '../../server/codes'
import { hasOpenOrder } from '../../shared/trades'
import { LEAST_PAYOUT } from './wallet'

/** Links to the terms; these carry their question mark encoded twice. */
const terms = (origin: string, title: string, file: string) => `/pagesA/index/webview_normal?title=${title}&url=${origin}/h5/${file}`
/**
 * Decoded once, the file reads `priva.php%3Fauth=ucu`, and decoded again `priva.php?auth=ucu`.
 * Encoding it only once would bring the question mark out one step too early.
 */
const collected = (origin: string) => terms(origin, '个人信息收集与使用清单', 'priva.php%253Fauth=ucu')

/** What the settings page offers. */
export const setbase = ({ origin, user }: Ask) => ({
  priva_url: terms(origin, '服务协议隐私权政策', 'priva.html'),
  collect_url: collected(origin),
  share_url: terms(origin, '第三方共享信息清单', 'priva.php%253Fauth=share'),
  // For those who get many questions.
  ai_agent_cont: user !== undefined && user.group !== RESIDENT,
  ai_agent_reply: user?.aiReply ?? false,
  ai_agent_reply_tit: '微聊自动回复',
  ai_agent_reply_desc: '离线时AI托管自动回复消息',
  subscribe: true,
  report_title: '违法和不良信息举报电话',
  report_phone: '400-000-2026',
  report_desc: '工作日 9:00-18:00，我们会在3个工作日内处理您的投诉',
})

/**
 * Only `open` turns the replies on; another text, or none, turns them off. The answer carries the
 * stored value, which `setbase` also reads.
 */
export function aiReplySwitch({ member, text }: Ask) {
  member.aiReply = text('reply') === 'open'
  return done('设置成功', { ai_agent_reply: member.aiReply })
}

/** `auth` is the permission's name on iPhones, which ask for fewer. */
const permissions = [
  { name: '相机', desc: '用于拍摄头像、房源照片和扫描二维码', auth: 'camera', authandroid: 'android.permission.CAMERA' },
  { name: '相册', desc: '用于选择照片发布内容，以及保存图片和海报', auth: 'photo_read', authandroid: 'android.permission.READ_MEDIA_IMAGES' },
  { name: '位置信息', desc: '用于地图找房和推荐附近的楼盘', auth: 'location', authandroid: 'android.permission.ACCESS_FINE_LOCATION' },
  { name: '麦克风', desc: '用于在微聊中发送语音和开启直播', auth: 'record', authandroid: 'android.permission.RECORD_AUDIO' },
  { name: '通知', desc: '用于提醒您收到的微聊消息和楼盘动态', auth: 'push', authandroid: 'android.permission.POST_NOTIFICATIONS' },
  { name: '拨打电话', desc: '用于直接联系置业顾问和经纪人', auth: '', authandroid: 'android.permission.CALL_PHONE' },
]

/**
 * Copies each entry, so the shared table stays as it is. The link is the same for all permissions
 * but depends on the origin, which is known only once a request comes.
 */
export const sysauth = ({ origin }: Ask) =>
  permissions.map(entry => ({ ...entry, button: '去设置', sname: `${entry.name}权限的使用`, surl: collected(origin), open: false }))

/**
 * The payout minimum is put into the text from the wallet's constant, so the help and the wallet
 * page name the same amount.
 */
export const help = () => [
  { title: '如何找到合适的新房？', content: '在首页点击“新房”，按区域、价格和户型筛选；也可以提交购房需求，由置业顾问为您推荐。' },
  { title: '如何联系置业顾问？', content: '打开楼盘页，点击“微聊”直接发送消息，或者点击“电话”拨打楼盘的专线。您的手机号码不会显示给对方。' },
  { title: '如何发布二手房？', content: '点击底部的“发布”，选择“出售”或“出租”，填写小区、户型和价格后提交，审核通过后即可显示。' },
  { title: '收不到验证码怎么办？', content: '请确认手机号码填写正确、信号正常，并查看短信是否被拦截；60秒后可以重新发送。' },
  { title: '余额如何提现？', content: `余额满${LEAST_PAYOUT}元可以提现到微信，请用绑定的手机致电客服 400-000-2026 申请，审核通过后到账；进度见“我的钱包”里的资产明细。` },
  { title: '如何更换绑定的手机？', content: '在“我的”页面点击“更换手机”，先验证旧手机，再绑定新手机。' },
]

/**
 * The texts go in as HTML, so a `<` or `&` in one has to be written as an entity.
 */
const paragraphs = (...texts: string[]) => texts.map(text => `<p>${text}</p>`).join('')

export const declare = () => ({
  logo: photo('banner', 'declare', { w: 750, h: 168, text: '真实房源 放心选择' }),
  desc: paragraphs(
    '一、平台展示的楼盘信息由开发企业和置业顾问提供，价格、户型和面积以销售现场公示及签订的合同为准。',
    '二、二手房和租房信息由经纪人或业主发布，平台会进行审核，但不对交易结果作出承诺。交易前请核实产权和对方的身份。',
    '三、用户发表的点评、问答和动态只代表其个人观点。',
    '四、如发现信息有误，请通过“设置 - 投诉举报”告诉我们，我们会及时核实和更正。',
  ),
})

export const about = () => ({
  logo: '/static/img/logoc2025.png',
  desc: paragraphs('Veranto 为 Norvale 的居民提供新房、二手房和租房信息，以及地图找房、楼盘点评和在线选房等服务。'),
  siteurl: 'www.veranto.example',
  email: 'service@veranto.example',
  tel: '400-000-2026',
  copyright: 'Copyright © 2026 Veranto',
  icptext: '增值电信业务经营许可证（试用）',
  icpurl: '/pagesG/my/declare',
})

/** What has to hold before an account is closed, and what whoever is refused reads. Less than can be paid out stands in nobody's way. */
const conditions: [text: string, refusal: string, holds: (user: User) => boolean][] = [
  ['账号处于安全状态，近两周内没有更换手机号码', '近两周内更换过手机号码，暂时不能注销', ({ phoneChanged }) => phoneChanged < daysAgo(14)],
  [`账户余额和推广币已结清，不足${LEAST_PAYOUT}元的视为放弃`, '账户余额或推广币尚未结清', ({ id }) => ([1, 2] as const).every(kind => balanceOf(id, kind) < LEAST_PAYOUT)],
  ['没有正在展示的房源、商铺和未完成的订单', '还有正在展示的房源、商铺或未完成的订单', ({ id }) => !listingsBy(id).some(isOffered) && !hasOpenOrder(id)],
]

/** What somebody has to know before closing the account. */
export const offTerms = () => ({
  title1: '注销账号条件',
  title2: '注销账号须知',
  data1: conditions.map(([text]) => text),
  data2: ['注销后将无法登录该账号，收藏、浏览记录和积分会被清除', '已发布的点评和问答会保留，但不再显示您的昵称和头像', '注销后可以用同一手机号码重新注册，但不能恢复原来的数据'],
  tips1: '提交申请后会在3个工作日内进行核实处理',
  tips2: '如需取消申请，请在此期间联系客服 400-000-2026',
})

/**
 * Takes a request to close the account, with the code checked last. A code serves once, so a
 * refusal for another reason must not use it up.
 */
export function closeAccount({ member, text }: Ask) {
  // The first condition that doesn't hold decides the answer, so somebody with both a balance and
  // a listing on show reads about the balance first. Each kind of balance is compared by itself: 9
  // yuan and 9 promotion coins pass, while 10 of either is refused.
  const unmet = conditions.find(([,, holds]) => !holds(member))
  if (unmet) return refused(unmet[1])
  // Whoever sends the request again after it went through reads this instead of a complaint about
  // a used code.
  if (member.closing) return refused('您已提交过申请，正在核实中')
  // A phone other than the account's own is refused before the code is looked at.
  if (text('phone') !== member.phone || !checkCode(member.phone, 'app_useroff', text('code'))) return refused('验证码错误或已失效')
  // Only marks the account; nothing is deleted here.
  member.closing = true
  return done('注销申请已提交')
}
