import { estatePrices } from '@/pagesC/components/estate/records'
import type { Fields } from '@/platform/http'
import { comments, events, questions } from './records/feeds'
import { listingRecord } from './records/listing'

/** The boxes over the page, of which one is open at a time. */
export type Popup = '' | 'share' | 'order' | 'report' | 'loan' | 'poster' | 'schools' | 'plan' | 'replies'

/** How far the page is scrolled before its header turns solid, in px. */
export const TOP = 100

/** Asks for a home that is for sale. Belongs to the page; its sections take `useListing`. */
export const [openListing, useListing] = forSections(() => {
  const page = usePage({ needs: 'id', visit: ({ id = '0' }) => ({ type: 2, obj_type: 'used_house', obj_id: id }) })
  const id = page.text('id')
  if (page.whole) setHistory('usedhouse', id)

  /** Where the visitor comes from: the mark of a link, who shared it, and the agent who acts for the seller. */
  const origin = reactive({ frm: page.text('frm'), share_uid: page.text('share_uid', '0'), proxy_uid: page.text('proxy_uid', '0') })
  const popup = ref<Popup>('')
  /** An agent of the listing offers help; whatever opens a box sends the offer away. */
  const invited = ref(false)
  watch(popup, box => { if (box) invited.value = false })
  /** What `explain` tells, in HTML, with a page that tells more. */
  const explanation = reactive({ show: false, content: '', left: '', moreurl: '' })
  /** The user has left the top of the page. */
  const deep = ref(false)
  onPageScroll(({ scrollTop }) => (deep.value = scrollTop > TOP))

  const asked = { ac: 'details', id, ...origin, scene: '', phone: getUserPhone() }
  const { reply, state } = useReply('/esf.php', asked, { message: '', ...dataOrBare(listingRecord) }, {
    auto: page.whole,
    found: reply => !dataOf(reply).err_msg && (reply.data ?? reply.title),
    refusal: reply => dataOf(reply).err_msg,
    onReply() {
      const { scene, house } = info.value
      for (const name of ['frm', 'share_uid', 'proxy_uid'] as const) if (!isEmptys(scene[name], true)) origin[name] = scene[name]
      const given = (uid: string) => (Number(uid) > 0 ? uid : undefined)
      page.rename({ id, frm: origin.frm || undefined, share_uid: given(origin.share_uid), proxy_uid: given(origin.proxy_uid) })
      if (house.hid > 0) feeds.prices.reload()
      for (const feed of [feeds.events, feeds.questions, feeds.comments]) feed.reload()
    },
  })
  const info = computed(() => dataOf(reply.value))
  const collect = useCollect(collectType.esf, () => id, info)

  const about = () => ({ id, hid: info.value.hid, hname: info.value.hname })
  function feed<Shape extends object>(ac: string, shape: Shape, fields: () => Fields = about) {
    const { reply, state, reload } = useReply('/esf.php', () => ({ ac, ...fields() }), dataOrBare(shape), { auto: false })
    return reactive({ reply: computed(() => dataOf(reply.value as Shape)), state, reload })
  }
  const feeds = {
    prices: feed('house_detail_price', estatePrices, () => ({ hid: info.value.hid })),
    events: feed('detail_pricehis', events),
    questions: feed('detail_ask', questions),
    comments: feed('detail_comment', comments),
  }

  return {
    id,
    info,
    state,
    origin,
    feeds,
    popup,
    invited,
    deep,
    explanation,
    explain({ desc, more, moreurl }: { desc: string; more: string; moreurl: string }) {
      invited.value = false
      Object.assign(explanation, { show: true, content: desc, left: more, moreurl })
    },
    /** Whether a box is open; one that ends closes no other. */
    shown: (box: Popup) =>
      computed({
        get: () => popup.value === box,
        set: on => (popup.value = on ? box : popup.value === box ? '' : popup.value),
      }),
    /** The listing as it is passed on: it names who does so. */
    sharedUrl: () =>
      address('/pagesC/index/esf_detail', {
        id,
        frm: 'share',
        proxy_uid: Number(origin.proxy_uid) > 0 ? origin.proxy_uid : undefined,
        share_uid: loginUid() || undefined,
      }),
    call() {
      callPhone(info.value.contact_phone)
      esfService.setCallPhone({ phone: info.value.contact_phone, type: 0, id, hid: info.value.hid })
    },
    askAbout: () =>
      commonGoPubAsk({ hid: info.value.hid, hname: info.value.house.hname, touid: info.value.uid, utype: 'jjr', cate: 2, scate: 7, esfid: info.value.id }),
    openMap: () => goToMap(info.value.house.lng, info.value.house.lat, info.value.house.hname, info.value.house.haddress),
    async followEstate() {
      const { hid, house } = info.value
      house.collect = await followEstate('subscribeHouse', house.collect, hid)
    },
    collect,
  }
})
