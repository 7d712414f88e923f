/*
 * Holds what the page of a shop and its sections share: the record, the state of its request, the
 * open box and the actions on the shop. The kind chooses both the request, as `cz` asks for
 * `cz_detail`, and the wording from `shopKinds`.
 */
import { shopKinds, type ShopKind } from './kinds'
import { shopDetail } from './shopDetail'

/** Asks for a shop. Belongs to the page; its sections take `useShop`. */
export const [openShop, useShop] = forSections((kind: ShopKind) => {
  const page = usePage({ address: ({ id = '' }) => ({ id }), needs: 'id' })
  const id = page.text('id', '0')
  if (page.whole) setHistory('shop', id)

  const { reply: info, state } = useReply('/shop.php', { ac: `${kind}_detail`, id, phone: getUserPhone() }, shopDetail, { auto: page.whole, busy: '...', mask: true, found: ({ title }) => title })
  const { submit: order } = useSubmit(async () => {
    // Whoever isn't logged in goes to the login with this page's address, and no viewing is
    // ordered.
    if (!checkLogin()) return push(address('/pagesF/my/login', { gourl: page.address }))
    tellOutcome(await ask('/shop.php', { act: 'orderLook', id, hid: info.value.hid }, outcome))
  })

  return {
    kind,
    ...shopKinds[kind],
    id,
    info,
    state,
    /** The box over the page, of which one is open at a time. */
    popup: ref<'' | 'report' | 'poster'>(''),
    isOffered: computed(() => info.value.status === '1'),
    order,
    call() {
      callPhone(info.value.contact_phone)
      ask('/shop.php', { act: 'call', id }, outcome)
    },
    async collect() {
      info.value.haveCollect = await toggleCollect(info.value.haveCollect, 24, id)
    },
    report: ({ types, reportContent: content, reportPhone: mobile }: { types: number; reportContent: string; reportPhone: string }) => {
      // Only the first fault is told: a missing type, then a reason of fewer than 6 characters,
      // then the number.
      const fault = !types ? '请选择举报类型' : content.length < 6 ? '请填写详细的理由' : !phoneReg.test(mobile) ? '请填写正确的手机号码' : ''
      // The comma shows the message and still returns a promise, so callers can await either
      // outcome; `false` means nothing was sent.
      if (fault) return showToastNone(fault), Promise.resolve(false as const)
      return ask('/shop.php', { act: 'reportHouse', content, mobile, ptype: 0, uhid: id, types }, outcome)
    },
  }
})
