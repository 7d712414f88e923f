import type { Fields } from '@/platform/http'
import { ask, outcome } from './ask'
import { getUserPhone } from './userPhone'

/** Tells the portal what somebody looks at among the prices that homes were sold for. */
export const logDeals = (page: 'index' | 'list' | 'look_price' | 'chat_btn', about: Fields = {}) =>
  void ask('/used_deal_price.php', { act: 'visit_save', phone: getUserPhone(), page, ...about }, outcome)
