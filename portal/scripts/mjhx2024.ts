/*
 * Builds the pages of a fair for people who sell an old home and buy a new one. `campaign`
 * supplies the shared parts, such as headings, homes, news, list pages and the writes, and a
 * project takes part if it has coupons. This code adds what is special to the fair: coupon cards,
 * the homes on special offer beside each project, and a choice of answered questions.
 */
import { city } from '../city'
import { specialsLeft } from '../city/offers'
import type { Project } from '../city/projects'
import type { Question } from '../city/talk'
import { link } from '../links'
import { subjectOf } from '../rows/questions'
import { script } from '../script'
import { asTyped } from '../server/html'
import { campaign } from '../shared/campaign'

const fair = campaign({
  folder: 'mjhx2024',
  title: '卖旧换新',
  slogan: '旧房卖得快，新房换得省',
  days: 45,
  // One coupon is enough to take part, and a project without coupons stays out of `fair.projects`.
  joins: ({ id }) => city.coupons.where(({ projectId }) => projectId === id).length > 0,
})

const coupon = (projectId: number) => fair.coupons.filter(one => one.projectId === projectId).map(({ id, title, amount, until }) => {
  const { name } = city.projects.must(projectId)
  // Months count from zero, hence the 1: an `until` on 5 March gives 2 + 1 and reads 3月5日. The day
  // is that of the server's time zone.
  const last = `${new Date(until).getMonth() + 1}月${new Date(until).getDate()}日`
  return {
    id, ititle: title, morebtn: '详情', mtext: `换新购房抵${amount}元，${last}前有效`, hname: name, getbtn: '领取',
    content: `凭券购买${name}可抵${amount}元房款。\n旧房已在Veranto挂牌出售的业主，签约时出示房源页面即可使用；${last}前有效，每户限用一张，可与楼盘当期折扣同享。`,
  }
})

function house(project: Project) {
  // Two offers are shown at most, and the link text appears only if more are left. With three it
  // reads 全部3套特价房, with two it is empty.
  const own = specialsLeft(project.id)
  return {
    ...fair.house(project),
    salecard: coupon(project.id),
    special: own.slice(0, 2).map(fair.unit),
    specialgo: own.length > 2 ? `全部${own.length}套特价房` : '',
    specialurl: `${fair.at('special_list')}?hid=${project.id}`,
  }
}

/** Whether a question can be understood by itself: it is a general one, or names its project or estate. */
const isWhole = (question: Question) => !question.saleId && question.text.includes(subjectOf(question))

/** Questions with answers that are worth reading whole, the general ones first. */
const questions = () => city.asks.where(isWhole).sort((a, b) => Number(a.projectId > 0) - Number(b.projectId > 0)).flatMap(ask => {
  const said = city.answers.where(({ askId }) => askId === ask.id)
  // A question without answers gives an empty array, which `flatMap` drops. `answer` joins the
  // texts with blanks, while `content` sets names and texts between tags and so passes both
  // through `asTyped`.
  return said.length ? [{ url: link.ask(ask.id), ask: ask.text, answer: said.map(({ text }) => text).join(' '), content: said.map(({ userId, text }) => `<p><strong>${asTyped(city.users.must(userId).nickname)}：</strong>${asTyped(text)}</p>`).join('') }] : []
})

export default script({
  read: {
    // The first article goes to `newsone` and the next three to `newslist`, so the two slices
    // don't overlap.
    home: ask => ({
      ...fair.head('home'),
      usedhouse: fair.homes().slice(0, 3).map(fair.home(ask)),
      newsone: fair.news().slice(0, 1), newslist: fair.news().slice(1, 4),
      asklist: questions().slice(0, 2), houselist: fair.projects.slice(0, 3).map(house),
      footerbtn: { name: '我的旧房值多少钱', url: '/pagesC/index/esf_gujia' },
    }),
    house_list: ask => ({ ...fair.head('house_list', '新房优惠'), ...ask.page(fair.projects, house, 5) }),
    special_list: fair.unitsPage,
    esf_list: fair.salesPage,
    news_list: fair.newsPage,
    // The rows already have the shape the page needs, so the mapper hands them on as they are.
    ask_list: ask => ({ ...fair.head('ask_list', '换房问答'), ...ask.page(questions(), row => row) }),
  },
  write: fair.claims,
})
