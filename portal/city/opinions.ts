/*
 * Gives projects spoken reviews and a list of things that people want to see, each under the name
 * of a resident. The voices are built first and the wishes after them, and both draw from the same
 * generator, so changing the number of voices also changes who makes the wishes.
 */
import { reviewClips } from './clips'
import { isBare, projects } from './projects'
import { random } from './random'
import { Table, table, times } from './table'
import { RESIDENT, TRIAL_RESIDENT, inGroup } from './users'

const { pick, int } = random(29)
const [busy] = projects.rows
/**
 * An index beyond the group wraps around. With no residents at all the remainder is NaN, nothing
 * is found, and the trial resident steps in.
 */
const neighbour = (index: number) => inGroup(RESIDENT)[index % inGroup(RESIDENT).length]?.id ?? TRIAL_RESIDENT

/** Spoken reviews: the first project has more than a page of them. */
export const voices = table(
  120001,
  projects.rows.flatMap(project => times(project === busy ? 13 : project.has.audio && !isBare(project) ? int(1, 4) : 0).map(index => ({ project, index }))),
  (_, { project, index }) => ({ projectId: project.id, userId: neighbour(int(0, 40)), ...(reviewClips[index % reviewClips.length] ?? pick(reviewClips)) }),
)

const wanted = ['样板间实拍', '工程进度到哪里了', '小区园林实景', '到地铁站怎么走', '车位有多宽', '江景是从几楼开始', '学校离得近吗', '主力户型讲解', '周边商场和菜市场', '夜景灯光效果', '航拍看看全貌', '物业服务怎么样']

/** What people want to see of a project. */
export const wishes = new Table<{ projectId: number; userId: number; text: string }>(121001).fill(
  projects.where(project => !isBare(project)).flatMap(({ id }) => wanted.map(text => ({ projectId: id, text }))),
  (_, wish) => ({ ...wish, userId: neighbour(int(0, 40)) }),
)
