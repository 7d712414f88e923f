/*
 * Lists every coupon as a group offer, joined with its project for name, thumb and price.
 */
import { city } from '../city'
import { day } from '../city/time'
import { link, share } from '../links'
import { script } from '../script'

export default script({
  read: {
    list: ask => ({
      title: '特惠团',
      share: share('/pagesA/index/house_activity', 'Norvale特惠团', '跟团买房，价格更低'),
      ...ask.page(city.coupons.rows, ({ projectId, title, amount, left, total, until }, index) => {
        const project = city.projects.must(projectId)
        // Scarcity beats the badge for every third row: at index 3, 14 left gives 即将抢完 and 15 left
        // gives 独家. getcount is derived from total and left.
        return {
          url: link.project(projectId),
          thumb: project.thumb,
          brage: left < 15 ? '即将抢完' : index % 3 === 0 ? '独家' : '',
          descs: `${title}，团购立省${amount}元`,
          hname: project.name,
          price: project.price || '',
          getcount: total - left,
          timedesc: `${day(until)}截止`,
        }
      }),
    }),
  },
})
