/*
 * Passes the settings of a housing fair to the shared hub and exports the script made from its
 * answer.
 */
import { script } from '../script'
import { hub } from '../shared/hub'

export default script(hub({
  folder: 'fzh2026',
  title: '2026Norvale房展会',
  slogan: '全城楼盘，一站看完',
  days: 9,
  introduction: '2026Norvale房展会在会展中心和线上同时举办。全城在售楼盘、二手好房和品牌中介一起参展，现场有户型模型、贷款咨询和专车看房。来不了现场也没关系，在线上就能看全景、问顾问、报名团购。',
  words: { chatbtn: '在线微聊', phonebtn: '电话咨询', databtn: '报名团购' },
}))
