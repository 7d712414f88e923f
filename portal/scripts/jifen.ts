/*
 * Gathers the operations on points: reads for the centre, gifts, lottery and sign-in, and writes
 * that spend or earn. One write is defined here, the payment for a task.
 */
import { earn, earnedToday } from '../city/activity'
import { done, refused, script } from '../script'
import { jifen_index, jifen_level } from './jifen/centre'
import { freeCut, freeShare, jifen_free, jifen_free_base, jifen_free_info, jifen_free_log, myFreeList } from './jifen/free'
import { exchange_list, jifenExchange, jifen_goods, jifen_goods_info } from './jifen/goods'
import { doPrize, lottery_mywin, lottery_prize, lottery_winhis, shareLottery } from './jifen/lottery'
import { jifen_list } from './jifen/records'
import { jifen_qiandao } from './jifen/signIn'

/** No task is worth more points. */
const MOST = 100

export default script({
  read: {
    jifen_index, jifen_level, jifen_list, jifen_qiandao, exchange_list, jifen_goods, jifen_goods_info,
    lottery_prize, lottery_winhis, lottery_mywin,
    jifen_free_base, jifen_free, jifen_free_info, jifen_free_log, myFreeList,
  },
  write: {
    doPrize,
    shareLottery,
    jifenExchange,
    freeShare,
    freeCut,
    /** A task pays once a day. */
    commonSetJifen: ask => {
      const { member } = ask
      const account = ask.number('account')
      // Whole numbers from 1 to MOST pass; 0, 2.5, 101 and NaN are refused before anything is
      // stored.
      if (!Number.isInteger(account) || account < 1 || account > MOST) return refused('积分有误')
      // Type and object together name the task, so "share 5" and "share 6" are paid separately on
      // one day. The check and the payment below must use the same text.
      const task = `${ask.text('type')} ${ask.text('obj')}`
      if (earnedToday(member.id, task)) return refused('今天已经领过这份积分啦')
      earn(member.id, account, ask.text('remark'), task)
      return done('积分已到账')
    },
  },
})
