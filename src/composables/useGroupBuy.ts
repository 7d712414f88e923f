import { houseService } from '@/common/houseService'
import { useSignUp } from './useSignUp'
import { useSubmit } from './useSubmit'

type Id = number | string

/**
 * The sign-up for a project's group buy, for `<group-buy>`: with the number that the phone gives, else by a form. `start`
 * belongs to the page's button.
 */
export function useGroupBuy(project: () => { hid: Id; hname: string; leftBtn: { type: string; ordertit: string; orderbtn: string } }) {
  const page = reactive({ show_order: false })
  const form = reactive({ username: '', phone: '' })
  const ownTexts = computed(() => project().leftBtn.type === 'xdj')

  function save(phone: string, username?: string) {
    const { hid, hname } = project()
    return houseService.orderHouses(page, { username, phone, objtype: 'house_tuangou', objval: hid, objname: hname })
  }

  function openForm() {
    Object.assign(form, { username: '', phone: '' })
    page.show_order = true
  }

  const signUp = useSignUp({ send: phone => save(phone), cannotStart: openForm })
  const { submit, state } = useSubmit(() => save(form.phone, form.username))

  return reactive({
    start: () => signUp(),
    submit,
    state,
    form,
    shown: toRef(page, 'show_order'),
    title: computed(() => (ownTexts.value ? project().leftBtn.ordertit : '活动报名')),
    button: computed(() => (ownTexts.value ? project().leftBtn.orderbtn : '报名团购')),
  })
}

export type GroupBuy = ReturnType<typeof useGroupBuy>
