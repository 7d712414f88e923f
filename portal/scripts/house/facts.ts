/*
 * Finds the project that a request names and composes its fact sheet. Handlers begin with
 * projectOf, which throws before any further work when the id finds nothing, and use page for
 * links that carry both id and name. detail_info then merges the footer, the project's own fields
 * and the planned figures, and isBare decides whether placeholders or the full facts follow.
 * Nothing is stored here: signedUpFor counts the leads afresh at each call and adds them to a
 * starting number.
 */
import { city } from '../../city'
import { buildings, floorplans, liftsOf } from '../../city/floorplans'
import { datesOf } from '../../city/moments'
import { districtOf, distance, plateOf } from '../../city/places'
import { isBare, metroWalk, type Project } from '../../city/projects'
import { link, share } from '../../links'
import { Refusal, type Ask } from '../../script'
import { projectFooter } from '../../shared/projectFooter'

/** The project that a request names. */
export function projectOf(ask: Ask) {
  // The throw narrows the type as well, so callers use the result without a null check of their
  // own.
  const project = city.projects.get(ask.number('hid'))
  if (!project) throw new Refusal('楼盘不存在或已下架')
  return project
}

/** Where a project has another page, which wants to know its name. */
export const page = (route: string, { id, name }: Project) => `/pagesB/index/${route}?hid=${id}&hname=${name}`

/** Dates with the buildings that they are for. */
function dates(project: Project, title: string, first: number) {
  // Every entry from datesOf gives one row with its date and its buildings. Without entries the
  // table still has its heading row.
  const cells = datesOf(project, first).map(({ date, blocks }) => `<tr><td>${date}</td><td>${blocks}</td></tr>`)
  return `<table><tr><th>${title}</th><th>楼栋</th></tr>${cells.join('')}</table>`
}

/**
 * Gives a list of one text or none, so that known can spread two kinds together and join them
 * without a stray separator when one kind has no school.
 */
function near(project: Project, kind: string) {
  // Sorting by distance puts the nearest school first, and destructuring takes just that one, or
  // undefined when no school is of this kind.
  const [school] = city.schools.where(school => school.kind === kind).sort((a, b) => distance(a, project) - distance(b, project))
  // Distances are divided by 1000 and kept to one decimal, so 1234 is shown as 1.2.
  return school ? [`${school.name}（约${(distance(school, project) / 1000).toFixed(1)}公里）`] : []
}

/** The plan that a project is announced with. */
const planned = (project: Project) => ({
  pro_area: project.households * 42,
  build_area: Math.round(project.households * 42 * project.plotRatio),
  total_units: project.households,
  parking_space: project.parking,
  greening_rate: `${project.greenRate}%`,
  volume_rate: project.plotRatio,
})

/** What only becomes known with time. */
function known(project: Project) {
  // These plans feed units_main, where the Set lets two plans with the same layout and area appear
  // once.
  const plans = floorplans.where(({ projectId }) => projectId === project.id)
  const place = plateOf(project)
  return {
    price: project.price || '',
    aroundPrice: project.price ? '' : project.aroundPrice,
    sell_address: `${project.address}（${project.name}售楼处）`,
    openTable: dates(project, '开盘时间', project.opened),
    initTable: dates(project, '交房时间', project.delivered),
    traffic: `地铁${project.id % 3 + 1}号线${place}站步行约${metroWalk(project)}分钟，公交${project.id % 40 + 11}路、${project.id % 30 + 52}路直达`,
    build_type_text: project.kind === '别墅' ? '低层' : project.kind === '洋房' ? '小高层' : '高层',
    build_struct_text: '钢筋混凝土剪力墙结构',
    decoration_text: project.decoration,
    ladder: [...new Set(buildings.where(({ projectId }) => projectId === project.id).map(liftsOf))].join('、'),
    units_main: [...new Set(plans.map(({ layout, area }) => `${layout} ${area}㎡`))].join('、'),
    sell_permit: project.licence,
    pro_years: project.years,
    qq_group: `${project.id}800${project.id}`,
    proper_fee: project.managerFee,
    proper_company: project.manager,
    property_tel: `0500-3${project.id}${project.id}`,
    hot_heater_text: project.heating,
    around_edu: [...near(project, '小学'), ...near(project, '中学')].join('、'),
    around_hospital: `${districtOf(project)}人民医院、${place}社区卫生服务中心`,
    around_bank: '中国银行、建设银行、诺城农商行',
    around_market: `${place}生活广场、邻里菜市场`,
    base_intro: `<p>${project.intro}</p><p><img src="${project.thumb}" alt=""></p><p>项目由${project.manager}提供物业服务，规划${project.households}户，绿化率${project.greenRate}%。更多户型可在<a href="${link.project(project.id)}">楼盘主页</a>查看。</p>`,
  }
}

/**
 * Takes the place of known for a bare project. It adds no price or sell_permit key at all, so a
 * reader of the reply has to cope with missing keys and not just with empty ones.
 */
const soon = (project: Project) => ({
  aroundPrice: project.aroundPrice,
  sell_address: '筹建中，开放时间另行通知',
  openTable: '<p>待定</p>',
  initTable: '<p>待定</p>',
  traffic: `临近${plateOf(project)}站`,
  proper_company: project.manager,
  around_market: `${plateOf(project)}生活广场`,
  base_intro: `<p>${project.name}由${project.developer}开发，规划${project.households}户。更多消息敬请期待。</p>`,
})

/** Everything that there is to know about a project, in five groups. */
export function detail_info(ask: Ask) {
  const project = projectOf(ask)
  // Later spreads win over earlier ones where keys coincide, so the footer comes first. In
  // planned, 1000 households with a plotRatio of 2.5 give a pro_area of 42000 and a build_area of
  // 105000.
  return {
    ...projectFooter(project, ask.number('uid')),
    distText: districtOf(project),
    plateText: plateOf(project),
    haddress: project.address,
    phone: project.phone,
    company_name: project.developer,
    proper_type_text: project.kind,
    ...planned(project),
    ...isBare(project) ? soon(project) : known(project),
    share: share(page('house_info', project), `${project.name}基本信息`, project.intro, project.thumb),
  }
}

/** How many have signed up for a project's group buy, or for the free trip there: each once, after these. */
export const signedUpFor = ({ id }: Project, about: 'house_tuangou' | 'house_kft', before: number) =>
  before + new Set(city.leads.where(lead => lead.about === about && lead.objectId === id).map(({ phone }) => phone)).size
