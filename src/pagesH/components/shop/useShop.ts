/*
 * Asks for one shop by the `id` in the page's address and hands the reply out together with what
 * can be done about it. `info` follows the reply, so ordering, calling and collecting work on the
 * shop as it was last told. Ordering and reporting send the same `id` again.
 */
import { shopKinds, type ShopKind } from './kinds'
import { shopDetail } from './shopDetail'

/** Asks for a shop. Belongs to the page; its sections take `useShop`. */
export const [openShop, useShop] = forSections((kind: ShopKind) => {
  const page = usePage({ address: ({ id = '' }) => ({ id }), needs: 'id' })
  const id = page.text('id', '0')
  // An address that isn't whole leaves no trace in the history, and the same flag keeps the
  // request from starting by itself.
  if (page.whole) setHistory('shop', id)

  const { reply, state } = useReply('/shop.php', { ac: `${kind}_detail`, id, phone: getUserPhone() }, { message: '', ...dataOrBare(shopDetail) }, {
    auto: page.whole,
    busy: '...',
    mask: true,
    found: answer => dataOf(answer).title,
  })
  const info = computed(() => dataOf(reply.value))
  const collect = useCollect(collectType.shop, () => id, info)

  const { submit: order } = useSubmit(async () => tellOutcome(await ask('/shop.php', { act: 'orderLook', id, hid: info.value.hid }, outcome)), {
    silent: true,
    empties: true,
  })

  return {
    kind,
    words: shopKinds[kind],
    info,
    state,
    isOffered: computed(() => info.value.status === 1),
    /** What lies over the page. */
    open: reactive({ report: false, poster: false }),
    // The inner `order` is the submission from above, not this method.
    order: () => (checkLogin() ? order() : openLogin('gourl', page.address)),
    call() {
      callPhone(info.value.contact_phone)
      recordCall({ act: 'call', id }, call => ask('/shop.php', call, outcome))
    },
    collect,
    async report({ types, reportContent: content, reportPhone: mobile }: { types: number; reportContent: string; reportPhone: string }) {
      // The reason needs 6 characters: 5 give 请填写详细的理由, and nothing is sent.
      const wrong = firstWrong({ 请选择举报类型: types, 请填写详细的理由: content.length >= 6, 请填写正确的手机号码: phoneReg.test(mobile) })
      if (!wrong) return ask('/shop.php', { act: 'reportHouse', content, mobile, ptype: 0, uhid: id, types }, outcome)
      showToastNone(wrong)
      return false
    },
  }
})
