/*
 * Serves a guide to buying a home in nine steps and takes remarks on it. `info` builds its reply
 * from `steps`: short names become buttons, titles and texts the content, and the place in the
 * array gives the number, counted from 1. Homes and agents are attached by that place too, so
 * whoever moves or inserts a step has to adjust those indexes. A remark sent through `report` is
 * kept as a lead.
 */
import { city } from '../city'
import { estateOf } from '../city/estates'
import type { Sale } from '../city/listings'
import { deedRate, taxes } from '../city/money'
import { offeredSales } from '../city/tops'
import { link, share } from '../links'
import { photo } from '../photo'
import { agentItem, saleCard } from '../rows'
import { keepLead } from '../shared/lead'
import { done, refused, script } from '../script'

/** The steps of buying a home: a short name, a title, and what there is to know. */
const steps: [name: string, title: string, texts: string[]][] = [
  ['购房资格', '先问清有没有购房资格', ['带上身份证、户口本和婚姻证明，到房产交易中心或通过政务平台查询家庭名下的住房套数。', '外地户籍需要先确认社保或个税的缴纳年限，资格证明一般三个工作日内办好。']],
  ['资金预算', '算清楚首付、税费和月供', ['总支出不只有房价：首付、契税、增值税、个税、中介服务费和装修都要算进去。', '月供最好不超过家庭月收入的三分之一，手里至少留够半年的生活费。']],
  ['选房看房', '白天晚上都去小区看一看', ['白天看采光和户型，晚上看噪音和停车，下雨天再去一次看有没有渗水。', '和邻居、物业聊几句，水电费、物业费、学区情况往往比资料更准。']],
  ['核验房源', '核对产权，只买真房源', ['请业主出示不动产权证和身份证，核对姓名、面积、用途是否一致。', '签约前到不动产登记中心查档，确认没有查封、异议，抵押要约定由谁、何时解除。']],
  ['签订合同', '定金和违约条款写进合同', ['定金不超过房价的百分之二十，付款节点、交房日期、户口迁出时间都要写明。', '口头答应的家具家电，也请列成清单作为附件。']],
  ['资金监管', '房款交给监管账户', ['首付款存入交易资金监管账户，过户完成后才会转给业主，买卖双方都安心。', '不要把大额房款直接转给个人。']],
  ['贷款审批', '准备材料，等银行批贷', ['收入证明、近半年流水、征信报告和首付凭证是最常要的四样材料。', '公积金贷款额度和利率更划算，可以和商业贷款组合使用。']],
  ['缴税过户', '税费和服务费怎么算', [`契税：首套房${taxes.deedSize}平方米以下按${deedRate(90)}%，以上按${deedRate(150)}%；满两年免增值税，满五唯一免个税。`, '中介服务费由双方协商，一般为成交价的1%至2%，请在签约前确认由谁承担。', '缴完税后当天可以办理过户，五个工作日内领取新的不动产权证。']],
  ['物业交割', '交房那天，水电燃气逐项交接', ['抄下水、电、燃气表的读数，结清物业费，更名后再付尾款。', '别忘了确认原户口已经迁出，门锁最好当天就换。']],
]

const home = (sale: Sale) => ({ ...saleCard(sale), address: estateOf(sale).name, label: sale.tags })

/**
 * These values have to count like the `value` of the content entries, both index + 1, so that a
 * button and its step carry the same number.
 */
const buttons = steps.map(([title], index) => ({ title, value: index + 1 }))

export default script({
  read: {
    // The indexes tested in here count from 0, so 2 is the third step, 选房看房. Its homes are the
    // fifth to seventh of those with a price; unpriced ones are dropped before the cut. Agents are
    // cut from their table by the step's own index: step 4 takes rows 4 and 5. Only the first text
    // of a step is followed by a picture, because `at` is 0 there alone.
    info: ask => ({
      pagetitle: '二手房购房流程',
      topcate: [buttons.slice(0, 3), buttons.slice(3, 6), buttons.slice(6)],
      botcate: buttons,
      content: steps.map(([, name, texts], index) => ({
        value: index + 1,
        name,
        content: texts.flatMap((value, at) => [
          { type: 'text', value, class: 'desc' },
          ...at ? [] : [{ type: 'img', value: photo('news', index + 1, { w: 690, h: 388, text: name }) }],
        ]),
        houses: index === 2 ? offeredSales().filter(({ price }) => price > 0).slice(4, 7).map(home) : [],
        agents: [2, 4, 7].includes(index) ? city.agents.rows.slice(index, index + 2).map(agent => agentItem(agent, ask)) : [],
      })),
      maxnum: steps.length,
      footerbtn: '在线咨询更多信息',
      footerurl: link.chat(2),
      share: share('/pagesC/index/esf_buy_path', 'Norvale二手房购房流程', '九步买好一套二手房'),
    }),
  },
  write: {
    report: ask => {
      // Has to come before keepLead, so that a remark without text leaves no lead behind. A phone
      // number isn't demanded here.
      if (!ask.text('content')) return refused('请输入反馈内容')
      keepLead(ask, { about: 'guide', objectId: 0, phone: ask.text('phone'), text: ask.text('content') })
      return done('反馈成功，感谢您的指正')
    },
  },
})
