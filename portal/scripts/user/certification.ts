/*
 * Takes applications for identity, business card and profession, and fills the forms that show how
 * they stand. Every save goes through applyFor, which replaces the user's last certificate of that
 * kind with a new one in state 2. The forms read the same certificates back through certificateOf,
 * so a user sees what they sent along with its state. Judging happens elsewhere; nothing here
 * changes a user's group.
 */
import { city } from '../../city'
import { certificateOf, type Certificate } from '../../city/certificates'
import { AGENT, CONSULTANT, DESIGNER, type Profession, type User } from '../../city/users'
import { photo } from '../../photo'
import { done, refused, type Ask } from '../../script'

/**
 * Keyed by the state of a certificate. State 0 has no label, since it means that there is no
 * certificate.
 */
const labels = { 1: '已认证', 2: '审核中', 3: '未通过' }

const state = (certificate?: Certificate) => certificate?.state ?? 0
const label = (certificate?: Certificate) => certificate ? labels[certificate.state] : ''

/**
 * The text given as before shows only to those who have sent nothing; once a certificate is
 * granted the tip is empty.
 */
const tips = (certificate?: Certificate, before = '') => ({
  tips: certificate?.state === 2 ? '您提交的资料正在审核中，预计1个工作日内完成。'
    : certificate?.state === 3 ? '审核未通过：资料不清晰或与实际不符，请修改后重新提交。'
      : certificate ? '' : before,
})

/** What a user is certified for, and the form that was sent last. */
export function certification(ask: Ask) {
  const { user } = ask
  if (!user) return {}
  const type = ask.text('type')
  // The agent's form has its own shape and needs none of the lookups below.
  if (type === 'group5') return agentForm(user)
  const [person, card, profession] = (['person', 'card', 'profession'] as const).map(kind => certificateOf(user.id, kind))
  if (type === 'card') return { is_card: state(card), card: card?.photo ?? '', ...tips(card) }
  // The order of the spreads matters: the form that was sent replaces the empty id_number above
  // it, while the picture and the tips below it can't be replaced by a field of the form.
  return {
    // Who sells for a developer doesn't sell second-hand homes, and the other way round.
    group5_rz: user.group !== CONSULTANT,
    group7_rz: true,
    group9_rz: user.group !== AGENT,
    apply_group: profession?.group ?? 0,
    is_rz: state(profession),
    is_rz_text: label(profession),
    is_sm: state(person),
    is_sm_text: label(person),
    is_card: state(card),
    is_card_text: label(card),
    id_number: '',
    ...person?.form,
    id_number_pic: person?.photo ?? '',
    demoPic: photo('idcard', 1, { text: '张小满 990000199001010011' }),
    ...tips(person, '证件信息只用于核实身份，不会对外展示。'),
  }
}

/**
 * A user has one certificate for all professions. Its state is told whatever the group, but the
 * fields only to the form of that group: a certified agent who opens the designer's form gets
 * is_rz 1 and no agent's fields filled in.
 */
const professionOf = (user: User, group: Certificate['group']) => {
  const certificate = certificateOf(user.id, 'profession')
  return { is_rz: state(certificate), mine: certificate?.group === group ? certificate : undefined }
}

/**
 * Without a known store the three store fields are left out altogether. The districts were kept as
 * text such as "1,2", so ids are compared as strings.
 */
function agentForm(user: User) {
  const { is_rz, mine } = professionOf(user, AGENT)
  const store = city.stores.get(Number(mine?.form.used_store_id))
  const areas = mine?.form.service_district?.split(',') ?? []
  return {
    is_rz,
    ...store && { used_store_id: store.id, company_name: store.name, company_address: store.address },
    service_area: city.districts.rows.map(({ id, name }) => ({ areaid: id, areaname: name, checked: areas.includes(String(id)) })),
    nodata_msg: '没有相关经纪公司或门店!',
    ...tips(mine),
  }
}

export const agentCompanies = (ask: Ask) => {
  const keys = ask.keys
  // An empty search matches every store, because each string includes the empty one.
  const found = city.stores.where(({ name, address }) => name.includes(keys) || address.includes(keys))
  return ask.page(found, ({ id, name, address }) => ({ id, store_name: name, store_address: address }))
}

/** What both forms of a profession show, the name and number first known from elsewhere. */
function personOf(user: User, group: Profession) {
  const { is_rz, mine } = professionOf(user, group)
  // Name and phone are only defaults: what the user wrote in this form comes after them and wins.
  return {
    mine,
    form: {
      user_group: user.group,
      is_rz,
      realname: certificateOf(user.id, 'person')?.form.realname ?? '',
      servicephone: user.phone,
      ...mine?.form,
      workphoto: mine?.photo ?? '',
      workphototips: '请上传近期的半身照，五官清晰，审核后会显示在您的主页',
      ...tips(mine),
    },
  }
}

/**
 * Values count from 1, and the choice is a list joined by commas: "1,3" ticks the first and third
 * names. An empty choice ticks none.
 */
const options = (names: string[], chosen = '') =>
  names.map((name, index) => ({ name, value: index + 1, checked: chosen.split(',').includes(String(index + 1)) }))

export const designerForm = ({ user }: Ask) => {
  if (!user) return {}
  const { form, mine } = personOf(user, DESIGNER)
  return {
    ...form,
    jibie_group: options(['设计师', '主任设计师', '首席设计师'], mine?.form.design_jibie),
    style_group: options(['现代简约', '北欧', '新中式', '轻奢', '美式', '日式', '法式', '工业风'], mine?.form.good_style),
  }
}

export const consultantForm = ({ user }: Ask) => {
  if (!user) return {}
  const { form, mine } = personOf(user, CONSULTANT)
  return { ...form, hname: city.projects.get(Number(mine?.form.hid))?.name ?? '' }
}

/** Keeps an application of these fields until somebody judges it. A photo that was sent before serves again. */
const applyFor = (kind: Certificate['kind'], names: string[], group?: Certificate['group']) => ({ member, text, file }: Ask) => {
  const last = certificateOf(member.id, kind)
  // A new picture goes before the earlier one, which has to be read before its certificate is
  // removed.
  const photo = file?.url ?? last?.photo ?? ''
  // Only a profession may be applied for without a picture.
  if (!photo && kind !== 'profession') return refused('请上传照片')
  // Keeps a user at one certificate of each kind. A granted one goes too, so sending the form
  // again puts the user back to waiting.
  if (last) city.certificates.remove(last.id)
  // Only the listed names are kept; other fields of the request are dropped.
  city.certificates.add({ userId: member.id, kind, group, state: 2, form: Object.fromEntries(names.map(name => [name, text(name)])), photo })
  return done('提交成功，请等待审核')
}

const person = ['realname', 'servicephone']
const applyAsAgent = applyFor('profession', ['used_store_id', 'service_district'], AGENT)
const applyAsConsultant = applyFor('profession', [...person, 'hid', 'manager', 'managerphone'], CONSULTANT)

export const saveSm = applyFor('person', ['realname', 'id_number'])
export const saveCard = applyFor('card', [])
/**
 * The store is checked first, so a wrong id is refused before the earlier application is removed.
 */
export const saveAgent = (ask: Ask) =>
  city.stores.get(ask.number('used_store_id')) ? applyAsAgent(ask) : refused('请选择经纪公司或门店')
export const saveDesigner = applyFor(
  'profession',
  [...person, 'company_name', 'design_jibie', 'good_style', 'design_expertise', 'design_concept', 'graduation_school'],
  DESIGNER,
)
/**
 * As with the agent's store, an unknown project leaves the earlier application as it was.
 */
export const saveConsultant = (ask: Ask) =>
  city.projects.get(ask.number('hid')) ? applyAsConsultant(ask) : refused('请选择服务的楼盘')
