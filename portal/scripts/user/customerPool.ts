/*
 * Lets consultants grab customers from a shared pool. What a need looks like depends on who asks,
 * so stateOf is worked out for each user, and both the list and the two actions go by it. The
 * actions find the need through needAsked first, then check its state, and only then change
 * anything.
 */
import { drop, grab, grabbed, openFor, poolOf, poolStates, stateOf, type Need } from '../../city/customerPool'
import { masked, wishWords } from '../../city/customers'
import { districts } from '../../city/places'
import { ago, second } from '../../city/time'
import { consultantOf } from '../../city/people'
import { CONSULTANT } from '../../city/users'
import { link } from '../../links'
import { done, refused, Refusal, type Ask } from '../../script'

function poolItem(need: Need, userId: number) {
  const { id, name, phone, wish, reason, time, until } = need
  const state = stateOf(need, userId)
  // Only the one who grabbed the need gets the customer's record, and with it the full number and
  // the chat; others see the masked number.
  const customer = state === poolStates.grabbed ? grabbed(id) : undefined
  return {
    id,
    needid: id,
    cuid: id,
    user_state: state,
    expire_time: second(until),
    create_time: ago(time),
    title: name,
    desc: `${masked(phone)} ${reason}`,
    needs: [districts.must(wish.dist).name, ...wishWords(wish)],
    phone: customer?.phone ?? (state === poolStates.calledOff ? '客户已不再找房' : ''),
    chat_url: customer ? link.conversation(customer.chatid, consultantOf(userId)?.projectId) : '',
  }
}

export function storeCustomer(ask: Ask) {
  const id = ask.number('uid')
  return { ...ask.page(poolOf(id), need => poolItem(need, id)), tab_badge: openFor(id) }
}

function needAsked(ask: Ask) {
  const { id, group } = ask.member
  // Searched in this user's own pool, so a need that they dropped or never had is refused, just as
  // it is for anyone who isn't a consultant.
  const need = group === CONSULTANT ? poolOf(id).find(need => need.id === ask.number('id')) : undefined
  if (!need) throw new Refusal('该客户不存在')
  return need
}

/**
 * Open has no entry, because storeCustomerGet reads this only after ruling that state out.
 */
const gone = { 1: '您已经抢到该客户', 3: '手慢了，客户已被他人抢走', 4: '该客户已过期', 5: '该客户已不再找房' }

export function storeCustomerGet(ask: Ask) {
  const need = needAsked(ask)
  const { id } = ask.member
  const state = stateOf(need, id)
  // Nothing is awaited between this check and the grab, so no other request in the same process
  // can take the need in between.
  if (state !== poolStates.open) return refused(gone[state], { user_state: state, tab_badge: openFor(id) })
  grab(id, need)
  return done('抢客成功', { user_state: poolStates.grabbed, tab_badge: openFor(id) })
}

export function storeCustomerDel(ask: Ask) {
  const need = needAsked(ask)
  const { id } = ask.member
  // Only needs that somebody else took or that expired can be removed; one's own catch is refused.
  if (![poolStates.taken, poolStates.expired].some(state => state === stateOf(need, id))) return refused('该客户不能删除')
  drop(id, need.id)
  return done('删除成功')
}
