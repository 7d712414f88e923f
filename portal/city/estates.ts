import { photo } from '../photo'
import { buildingsOn } from '../pictures/siteplan'
import { distance, districts, place, plates, platesOf } from './places'
import { random } from './random'
import { table } from './table'

const dice = random(6)
const { pick, int, some, round, chance } = dice

const schoolNames = ['诺城实验小学', '江畔小学', '云溪小学', '东湖第一小学', '南岭小学', '望山中心小学', '北渡小学', '诺城第一中学', '云溪中学', '东湖外国语学校', '南岭中学', '北渡中学', '滨江幼儿园', '桂苑幼儿园']

export const schools = table(901, schoolNames, (id, name) => ({
  name,
  ...place(dice, pick(platesOf(name))),
  kind: name.includes('小学') ? '小学' as const : name.includes('幼儿园') ? '幼儿园' as const : '中学' as const,
  nature: chance(0.8) ? '公办' : '民办',
  level: pick(['市重点', '区重点', '普通']),
  students: int(4, 30) * 100,
  phone: `0500-3${int(100000, 999999)}`,
  thumb: photo('school', id, { text: name }),
  intro: `${name}环境优美、师资稳定，是周边家庭的热门选择。具体学区范围以教育部门当年公布为准。`,
}))

const names = `江滨花园 望江新村 育才小区 银杏家园 东湖人家 星海名城 阳光水岸 和平里 老船厂大院 锦绣家园 福寿里 金桂苑 百合花园 纺织厂宿舍 南山花苑
书香门第 幸福里 学府花园 荷塘月色 同心家园 丽景苑 长江新村 民主路小区 枫林绿洲 玉兰苑 明月湾 碧桂湾 水岸名都 绿都花园 紫荆城
天鹅湖畔 兰亭苑 康乐小区 城市之光 御景园 翠竹园 海棠苑 秀水街区 凤凰城 香樟雅苑`.split(/\s+/)

/** Residential compounds of the second-hand market. */
export const estates = table(301, names, (id, name) => {
  const plate = pick(plates.rows)
  const where = place(dice, plate)
  const built = int(1996, 2021)
  return {
    name,
    ...where,
    built,
    /** Average second-hand price in yuan per square metre, and how it moved in a month, in percent. */
    price: Math.round(districts.must(plate.districtId).price * (0.62 + (built - 1996) * 0.013) / 10) * 10,
    change: round(-3, 3, 0.1),
    kind: built < 2003 ? '多层' : pick(['高层', '小高层', '高层']),
    buildings: int(6, 40),
    households: int(20, 300) * 10,
    heating: ['集中供暖', '燃气自采暖', '无供暖'][id % 3] ?? '',
    greenRate: int(25, 42),
    plotRatio: int(10, 30) / 10,
    manager: pick(['和嘉物业', '长堤物业', '明珠管家', '社区自管']),
    managerFee: int(5, 26) / 10,
    developer: pick(['望江置业', '云溪建设', '长堤地产', '诺城房屋开发公司']),
    parking: int(0, 150) * 10,
    schoolIds: [...schools.rows].sort((a, b) => distance(a, where) - distance(b, where)).slice(0, 2).map(({ id }) => id),
    tags: some(['近学校', '近公园', '配套成熟', '近商圈', '人车分流', '停车方便', '物业负责'], 3),
    thumb: photo('estate', id, { w: 640, h: 480 }),
    hits: int(300, 30000),
  }
})

// As many as are on its site plan.
for (const estate of estates.rows) estate.buildings = buildingsOn(estate.id).length

export type Estate = typeof estates.rows[number]

/** The estate in which a home lies. */
export const estateOf = ({ estateId }: { estateId: number }) => estates.must(estateId)

/** Hardly anything is known of this estate, and of those that users add; their pages have to look finished, too. */
export const isBareEstate = ({ id, households }: Pick<Estate, 'id' | 'households'>) => id === 307 || !households

/** How far it is on foot to the metro, in metres. */
export const metroOf = ({ id }: { id: number }) => (id % 9 + 4) * 100

/** The school that lies nearest, and how far it is in a straight line. */
export function schoolNear(estate: Estate) {
  const [school] = schools.some(estate.schoolIds)
  return { name: school?.name ?? '', metres: school ? distance(school, estate) : Infinity }
}
