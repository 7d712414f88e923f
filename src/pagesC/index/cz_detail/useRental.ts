import { rental } from './records'

/** Asks for a home that is for rent. Belongs to the page; its sections take `useRental`. */
export const [openRental, useRental] = forSections(() => {
  const page = usePage({ address: ({ id = '' }) => ({ id }), visit: ({ id = 0 }) => ({ type: 2, obj_type: 'used_house', obj_id: id }) })
  const id = page.text('id', '0')
  setHistory('usedhouse', id)

  const { reply, state } = useReply('/cz.php', { ac: 'detail', id }, { message: '', data: rental }, { found: ({ data }) => data.title })
  const info = computed(() => reply.value.data)
  const collect = useCollect(collectType.cz, () => id, info)
  const isAgent = computed(() => info.value.user_group === AGENT && info.value.is_rz === 1)

  return {
    id,
    info,
    state,
    isAgent,
    publisher: computed(() => (isAgent.value ? '经纪人' : '个人')),
    /** The box over the page, of which one is open at a time. */
    popup: ref<'' | 'order' | 'report'>(''),
    call: () => callSeller({ phone: info.value.contact_phone, type: 1, id, hid: info.value.hid }),
    collect,
  }
})
