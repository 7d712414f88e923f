/*
 * Defines the filters by which projects can be searched, each as named choices with a test or with
 * the values to compare. `filterOf` turns them into `options` and `wanted`. The districts are read
 * once, when the module loads, whereas building progress and the months since opening are worked
 * out from the clock whenever a project is tested. Some choices are derived: a project of the kind
 * 住宅 is found under 高层 and under 普通住宅.
 */
import { city } from '../city'
import { plansOf } from '../city/floorplans'
import { saleStates, type Project } from '../city/projects'
import { distance } from '../city/places'
import { DAY } from '../city/time'
import { wishesFor } from './filter'

/**
 * `range` and `word` each take the choices and a function that returns a project's values as an
 * array. One project can thus have several values, such as the areas of its plans, or none, as
 * when its price is 0.
 */
const { range, word, filterOf } = wishesFor<Project>()
/**
 * Openings are measured in these 30-day months, negative once past: 45 days ago is -1.5, which
 * lies within both the half-year and the one-year choice.
 */
const MONTH = 30 * DAY

/** How far a project has been built. */
function progress({ opened, delivered }: Project) {
  // The share of the time from opening to delivery that has passed: 9 months into 30 gives 0.3. It
  // is negative before the opening and above 1 after delivery.
  const done = (Date.now() - opened) / (delivered - opened)
  // 0.3 gives 主体施工, exactly 0.6 already 已封顶, and 1 已交付. These words must stay the same as those
  // listed for the `progress` filter, or projects would no longer match it.
  return done < 0 ? '地基施工' : done < 0.6 ? '主体施工' : done < 1 ? '已封顶' : '已交付'
}

/** What projects can be asked for; districts stand in the order of their ids. */
export const { options, wanted } = filterOf({
  district: city.districts.rows.map(({ id, name }) => ({ name, fits: ({ districtId }) => districtId === id })),
  distance: [1, 3, 5, 10].map(km => ({
    name: `${km}公里内`,
    // Somebody whose place isn't known is near to everything.
    fits: (project, ask) => !ask.number('lng') || distance(project, { lng: ask.number('lng'), lat: ask.number('lat') }) <= km * 1000,
  })),
  unitPrice: range(
    {
      '8000元以下': [0, 8000],
      '8000-10000元': [8000, 10000],
      '10000-12000元': [10000, 12000],
      '12000-15000元': [12000, 15000],
      '15000-20000元': [15000, 20000],
      '20000元以上': [20000, Infinity],
    },
    ({ price }) => (price ? [price] : []),
  ),
  totalPrice: range(
    { '80万以下': [0, 80], '80-100万': [80, 100], '100-150万': [100, 150], '150-200万': [150, 200], '200-300万': [200, 300], '300万以上': [300, Infinity] },
    project => plansOf(project.id).flatMap(({ total }) => total || []),
  ),
  rooms: range({ 一室: [1, 2], 两室: [2, 3], 三室: [3, 4], 四室: [4, 5], 五室以上: [5, 99] }, project => plansOf(project.id).map(({ rooms }) => rooms)),
  area: range(
    { '60㎡以下': [0, 60], '60-90㎡': [60, 90], '90-120㎡': [90, 120], '120-144㎡': [120, 144], '144-180㎡': [144, 180], '180㎡以上': [180, Infinity] },
    project => plansOf(project.id).map(({ area }) => area),
  ),
  feature: word(['品牌房企', '地铁口', '学区房', '江景房', '南北通透', '近公园', '人车分流', '大阳台', '近商圈', '高得房率'], ({ tags }) => tags),
  building: word(['高层', '洋房', '别墅', '公寓'], ({ kind }) => [kind === '住宅' ? '高层' : kind]),
  property: word(['普通住宅', '商业公寓', '低密墅区'], ({ kind }) => [kind === '公寓' ? '商业公寓' : kind === '别墅' ? '低密墅区' : '普通住宅']),
  opening: range({ 近期开盘: [0, 3], 已开盘半年内: [-6, 0], 已开盘一年内: [-12, 0], 更早开盘: [-Infinity, -12] }, ({ opened }) => [
    (opened - Date.now()) / MONTH,
  ]),
  look: word(['VR看房', '航拍看房', '视频看房', '3D楼栋', '日照分析'], ({ has }) =>
    [has.vr && 'VR看房', has.aerial && '航拍看房', has.video && '视频看房', has.buildings3d && '3D楼栋', has.sunlight && '日照分析'].filter(
      look => look !== false,
    ),
  ),
  heating: word(['集中供暖', '燃气自采暖', '无供暖'], ({ heating }) => [heating]),
  sale: word(Object.values(saleStates), ({ saleState }) => [saleStates[saleState]]),
  progress: word(['地基施工', '主体施工', '已封顶', '已交付'], project => [progress(project)]),
  decoration: word(['毛坯', '精装'], ({ decoration }) => [decoration]),
})
