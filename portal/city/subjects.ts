/*
 * Pairs the texts of each theme with a test on a project's tags, and adds a picture. The picture's
 * key comes from the theme's place in the list, so reordering the themes changes their keys.
 */
import { photo } from '../photo'
import type { Project } from './projects'

type Subject = { value: string; name: string; title: string; desc: string; fits: (project: Project) => boolean }

/**
 * Makes the test for one tag. The tag may differ from the theme's name: 品质大牌 asks for 品牌房企.
 */
const tagged = (tag: string) => ({ tags }: Project) => tags.includes(tag)

/** Themes under which the portal presents projects; pages name them by `value`. */
export const subjects = [
  { value: 'jjf', name: '江景房', title: '推窗见江', desc: '把江水放进客厅', fits: tagged('江景房') },
  { value: 'xf', name: '现房', title: '所见即所得', desc: '看好就能搬进来', fits: tagged('现房') },
  { value: 'dmd', name: '低密度', title: '低密墅境', desc: '留出树影和安静', fits: tagged('低密度') },
  { value: 'dtk', name: '地铁口', title: '出门即地铁', desc: '通勤省下半小时', fits: tagged('地铁口') },
  { value: 'xqf', name: '学区房', title: '家在校园旁', desc: '走路送孩子上学', fits: tagged('学区房') },
  { value: 'pzdp', name: '品质大牌', title: '品牌房企', desc: '大牌开发，住得安心', fits: tagged('品牌房企') },
].map((subject: Subject, index) => ({ ...subject, bgimg: photo('aerial', `subject${index}`, { w: 690, h: 420 }) }))
