import { servedProject } from '@/components/profile/servedProject'

/** Somebody's own page. */
export const userHome = {
  ...outcome,
  pagetitle: '用户主页',
  nickname: '',
  headimg: '',
  userphone: '',
  user_group: 0,
  consultantid: 0,
  company_name: '',
  top_labels: [{ name: '', have: false }],
  count_group: [{ name: '', total: tally, value: '' }],
  house: servedProject,
  tab_group: [{ name: '', value: '' }],
  content_tips: '',
  pub_url: '/pagesD/index/user_content_pub',
  pubv_url: '/pagesD/index/user_content_pubv',
  chaturl: '',
  havecollect: false,
  share: shareData,
}
