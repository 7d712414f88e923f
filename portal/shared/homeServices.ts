/*
 * Sells two services around the home: it describes them, builds their pages and supplies the price
 * and the delivery that the payment needs. The table of purchases ties this together: delivery
 * adds a row, and from then on the page shows the service as bought and a further order is
 * refused. A buyer is recognised by user id or by phone number, so a purchase made while logged
 * out is found after the login.
 */
import { city } from '../city'
import { masked } from '../city/customers'
import { Table } from '../city/table'
import { ago, daysAgo } from '../city/time'
import { share } from '../links'
import { photo } from '../photo'
import { Refusal, type Ask } from '../script'
import type { Goods } from './goods'

/** Who has bought a service around the home; somebody logged out is known by the number alone. */
const bought = new Table<{ service: string; userId: number; phone: string; time: number }>(196001)
// Fills the list of buyers, oldest first, by turns for each service: user 9 bought yanfang 8 days
// ago, user 14 jianli 7 days ago, and so on up to user 12 one day ago.
for (const [index, userId] of [9, 14, 6, 21, 11, 5, 18, 12].entries())
  bought.add({ service: index % 2 ? 'jianli' : 'yanfang', userId, phone: city.users.must(userId).phone, time: daysAgo(8 - index, 9 + index) })

/**
 * The three parts of a picture are joined with "|" and drawn as one text; the second part of the
 * first picture also serves as the slogan when the page is shared.
 */
interface Service { name: string; price: number; thumb: string; pictures: [title: string, more: string, scene: string][] }

const small = { w: 300, h: 300 }

/**
 * The keys are what requests name and what purchases are stored under, so renaming one loses its
 * buyers.
 */
export const homeServices: Record<string, Service> = {
  jianli: {
    name: '监理服务',
    price: 399,
    thumb: photo('renovation', 0, { ...small, text: '刷墙' }),
    pictures: [
      ['装修监理', '每道工序，替您把关', '刷墙'],
      ['一、开工交底', '图纸、材料、工期逐项核对', '选色'],
      ['二、隐蔽工程', '水电、防水封闭前到场检查', '水电'],
      ['三、泥木油工', '尺寸、平整度、环保材料抽检', '尺寸'],
      ['四、竣工验收', '出具书面报告，问题限期整改', '报告'],
    ],
  },
  yanfang: {
    name: '验房服务',
    price: 299,
    thumb: photo('inspection', 0, { ...small, text: '报告' }),
    pictures: [
      ['专业验房', '收房前，先请工程师看一遍', '尺寸'],
      ['一、约时间', '拿到交房通知就可以预约', '预约'],
      ['二、查墙地面', '空鼓、裂缝、平整度逐间测', '墙地面'],
      ['三、查门窗', '密封、开合、划痕一个不漏', '门窗'],
      ['四、查水电', '插座、漏保、管道通水通电', '水电'],
      ['五、查防水', '卫生间阳台闭水试验', '防水'],
      ['六、出报告', '三天内复核整改结果', '报告'],
    ],
  },
}

export const serviceOf = (name: string) => {
  // The name comes from the request; without the check for own keys "toString" would find an
  // inherited function instead of being refused.
  const service = Object.hasOwn(homeServices, name) ? homeServices[name] : undefined
  if (!service) throw new Refusal('没有这项服务')
  return service
}

/** What was bought before the login is found by the number. */
function has(name: string, { user, text }: Ask) {
  // Empty numbers are dropped, or somebody without one would match every purchase that was
  // recorded without one.
  const phones = [user?.phone, text('phone')].filter(Boolean)
  return bought.rows.some(one => one.service === name && (phones.includes(one.phone) || (user && one.userId === user.id)))
}

export function servicePage(name: string, ask: Ask) {
  const { name: title, price, thumb, pictures } = serviceOf(name)
  const owned = has(name, ask)
  const buyers = bought.where(({ service }) => service === name).map(({ userId, phone, time }) => ({
    headimg: city.users.get(userId)?.headimg ?? '', nickname: masked(phone), desc: `${ago(time)}购买了${title}`,
  }))
  // Gives top1, top2 and so on, as many as there are pictures: five for jianli, seven for yanfang.
  // The first is taller than the others.
  const groups = pictures.map((words, index) => [`top${index + 1}`, [photo('campaign', index, { w: 750, h: index ? 560 : 640, text: words.join('|') })]])
  return {
    title, ...Object.fromEntries(groups),
    msgList: [buyers.slice(0, 2), buyers.slice(2, 4)].filter(({ length }) => length), swheight: 150,
    msgList1: [], interval: 2500, duration: 500,
    money: price, button: owned ? '您已购买' : '立即购买', buttons: owned ? '客服会尽快与您联系' : '不满意全额退款', poster: '', paytitle: title, paybody: `Veranto${title}`,
    share: share(`/pagesI/index/${name}`, `${title}，${pictures[0]?.[1] ?? ''}`, `仅需${price}元`, thumb),
  }
}

/** A further order finds that the service was bought. */
export const homeService: Goods = {
  // Refuses an unknown service first, then one already bought, with the status "exist" by which
  // the client can tell this from other refusals.
  price(order) {
    const name = order.text('objval')
    const { price } = serviceOf(name)
    if (has(name, order)) throw new Refusal('您已经购买过该服务了', { status: 'exist' })
    return price
  },
  // Keeps the number from the order along with the user id, which may be 0; has() later finds the
  // purchase by either.
  deliver: ({ userId, order }) => void bought.add({ service: order.text('objval'), userId, phone: order.text('phone'), time: Date.now() }),
  tell: () => ({}),
}
