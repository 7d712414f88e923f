const picture = { img: '', url: '' }
const identity = { name: '', value: '', checked: false, company: false, agreement_title: '', agreement_content: '' }
const phoneKind = { name: '', field: '', prefix: '', value: '', checked: false }

/** What the portal says of a project's programme. */
export const programme = {
  title: '注册',
  agree_text: '',
  utype_group: [identity],
  tel_group: [phoneKind],
  top_slide: [picture],
  tips_text: '',
  tips_phone: '',
  ad_imgs: [picture],
  wx_popup: { success: '', img: '', phone: '', desc: '' },
  share: shareData,
}

export type Programme = typeof programme

export const blankForm = { username: '', phone: '', weixin: '', company: '', password: '' }

export const isMobile = (phoneKind: string | number) => String(phoneKind || 86) === '86'

/** Numbers of other places: a landline, or a mobile one. */
const otherPhone = /^(\+\d{2}-)?(0\d{2,3}-\d{7,8}|(\d{2,3}-)?1\d{11})$/

interface Choices {
  utype: string | number
  phoneKind: string | number
  /** The identity asks for a company. */
  company?: boolean
  agreed: boolean
}

/** What a registration needs, by what the user reads where it is missing. */
export const rules = ({ username, phone, weixin, company, password }: typeof blankForm, choices: Choices) => ({
  '请选择您的身份!': !isEmptys(choices.utype, true),
  '请填写您的姓名,2-6个中文!': nameReg.test(username),
  '请填写正确的手机号码!': (isMobile(choices.phoneKind) ? phoneReg : otherPhone).test(phone),
  '请填写您的微信号!': weixin.length >= 2,
  '请填写公司名称,最少2个中文!': !choices.company || /^[\u4e00-\u9fa5]{2,40}$/.test(company),
  '请输入密码!': password,
  '密码只支持数字和字母,8-16个长度!': passReg.test(password),
  '请同意注册并认同全民经纪人注册协议!': choices.agreed,
})
