import type { Fields } from '@/platform/http'
import { ask, outcome } from './ask'
import { getUserPhone } from './userPhone'

/** Tells the portal what somebody looks at among the prices that new homes were sold for. */
export const logPrices = (ac: 'index_add_visit' | 'list_add_visit' | 'pay_add_visit' | 'insert_add_visit' | 'wliao_add_visit', about: Fields = {}) =>
  void ask('/user_houses_prices.php', { ac, phone: getUserPhone(), ...about }, outcome)
