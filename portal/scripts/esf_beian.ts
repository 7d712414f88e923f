/*
 * Answers searches in a registry of agencies and of the people who work for them, and shows one
 * agency in full. Founding year, capital and legal person are worked out from the agency's id, so
 * they stay the same from request to request and agree between list and detail. The last agency in
 * the table counts as pending in both, which empties its status, and with it the filing date in
 * the list and the licence picture and agents in the detail.
 */
import { city } from '../city'
import { companyOf, type companies } from '../city/people'
import { share } from '../links'
import { photo } from '../photo'
import { Refusal, script, type Ask } from '../script'
import { finds } from '../shared/finds'
import { practitioner, practitionersOf } from './esf_beian/practitioner'

type Company = typeof companies.rows[number]

const url = ({ id }: Company) => `/pagesC/index/esf_beian_companys_detail?id=${id}`
/** Numbers that an agency has had since its first day. */
const founded = ({ id }: Company) => 2008 + id * 7 % 12
/**
 * The remainder keeps the user id between 24 and 53, so users with these ids have to exist. Agency
 * 31 gets user 24 + 1 = 25.
 */
const legalPerson = ({ id }: Company) => city.users.must(24 + id % 30).nickname
/** The newest agency still waits for its registration. */
const isPending = ({ id }: Company) => id === city.companies.rows.at(-1)?.id

const explain = (bigtit: string, stitle: string, sdesc: string, content: string) => ({ bigtit, stitle, sdesc, content, sinfo: '信息来源于住房和城乡建设局公示，每周更新' })

const companies_explained = explain(
  '什么是机构备案',
  '选择已备案的机构更放心',
  '房地产经纪机构应当自领取营业执照之日起30日内，到所在地主管部门备案。',
  '<p>房地产经纪机构及其分支机构应当自领取营业执照之日起30日内，到所在直辖市、市、县人民政府建设（房地产）主管部门备案。</p><h3>备案能说明什么</h3><p>机构有固定的经营场所、足够数量的专业人员，交易资金受到监管。</p><h3>交易前请核对</h3><p>合同上的机构名称、备案证号应当与这里公示的一致。</p>',
)
const agents_explained = explain(
  '从业人员信用说明',
  '信用分怎么来',
  '信用分根据从业年限、投诉和服务评价综合计算，满分5分。',
  '<p>从业人员应当实名登记，并在服务时佩戴信息卡。</p><p>信用分由从业年限、服务评价和有效投诉综合得出，每季度更新一次。</p>',
)

/**
 * The filing date lies in the year after the founding. Agency 5 was founded in 2008 + 35 % 12 =
 * 2019 and gets 2020-06-16. The remainder of 9 keeps the month between 1 and 9, which the fixed 0
 * before it needs.
 */
const companys_list = (ask: Ask) => ({
  ...ask.page(city.companies.where(({ name }) => name.includes(ask.keys)), company => ({
    agency_name: company.name,
    filing_status_text: isPending(company) ? '' : '已备案',
    filing_date: isPending(company) ? '' : `${founded(company) + 1}-0${company.id % 9 + 1}-16`,
    legal_person: legalPerson(company),
    phone: company.phone,
    url: url(company),
  })),
  explain: companies_explained,
  share: share('/pagesC/index/esf_beian_companys', 'Norvale备案机构查询', '买卖房屋，先查机构'),
})

function companys_detail(ask: Ask) {
  const company = city.companies.get(ask.number('id'))
  if (!company) throw new Refusal('该机构不存在')
  const pending = isPending(company)
  // Uses the same helpers as the list, so both tell the same about an agency. The month of
  // `found_date` stays between 1 and 8: for agency 5 it is 5 % 8 + 1 = 6, which gives 2019-06-08.
  return {
    agency_name: company.name,
    filing_status_text: pending ? '' : '已备案',
    legal_person: legalPerson(company),
    filing_no: pending ? '办理中' : company.licence,
    license_no: `91990000MA${company.id}NV${founded(company)}X`,
    nature: '有限责任公司',
    reg_capital: `${company.id % 5 + 1}00万元`,
    found_date: `${founded(company)}-0${company.id % 8 + 1}-08`,
    scope: '房地产经纪；房地产咨询；住房租赁；物业管理',
    license_img: pending ? '' : photo('licence', company.id, { text: `${company.name}|${company.licence}|${legalPerson(company)}` }),
    agents: pending ? [] : practitionersOf(company.id).map(practitioner),
    share: share(url(company), `${company.name}备案信息`, company.licence),
  }
}

/**
 * A search looks at the nickname and at the name of the agency, so typing an agency finds the
 * people in it.
 */
const agents_list = (ask: Ask) => ({
  ...ask.page(city.agents.where(({ userId }) => finds(ask.keys, [city.users.must(userId).nickname, companyOf(userId)])), practitioner),
  explain: agents_explained,
  share: share('/pagesC/index/esf_beian_agents', 'Norvale从业人员查询', '找经纪人，先看信用'),
})

export default script({ read: { companys_list, companys_detail, agents_list } })
