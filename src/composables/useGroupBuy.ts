/*
 * Builds the one reactive object that the form draws from and the page's button starts. A touch
 * goes through `useSignUp`; where that can't start, `openForm` shows an emptied form, whose submit
 * goes through `useBoxForm`. Both ways end in `save`, which reads the project only when it sends.
 */
import { houseService } from '@/common/houseService'
import { tellOutcome } from '@/common/messages'
import { useBoxForm } from './useBoxForm'
import { useSignUp } from './useSignUp'

type Id = number | string

/**
 * The sign-up for a project's group buy, for `<group-buy>`: with the number that the phone gives, else by a form. `start`
 * belongs to the page's button.
 */
export function useGroupBuy(project: () => { hid: Id; hname: string; leftBtn: { type: string; ordertit: string; orderbtn: string } }) {
  const shown = ref(false)
  const form = reactive({ username: '', phone: '' })
  const ownTexts = computed(() => project().leftBtn.type === 'xdj')

  function save(phone: string, username?: string) {
    const { hid, hname } = project()
    // The touch passes no name, so `username` is undefined there; only the form fills it.
    return houseService.orderHouses({ username, phone, objtype: 'house_tuangou', objval: hid, objname: hname })
  }

  function openForm() {
    // Written into the same object, since the inputs are bound to the `form` that was returned.
    Object.assign(form, { username: '', phone: '' })
    shown.value = true
  }

  const close = () => (shown.value = false)
  const signUp = useSignUp({ ms: 2500, send: phone => save(phone), cannotStart: openForm })
  const { submit, state } = useBoxForm({ shown: () => shown.value, close }, async () => tellOutcome(await save(form.phone, form.username), { ms: 2500 }))

  return reactive({
    // Wrapped so that a click event handed to `start` doesn't reach `signUp` as an argument.
    start: () => signUp(),
    submit,
    state,
    form,
    shown,
    close,
    title: computed(() => (ownTexts.value ? project().leftBtn.ordertit : '活动报名')),
    button: computed(() => (ownTexts.value ? project().leftBtn.orderbtn : '报名团购')),
  })
}

export type GroupBuy = ReturnType<typeof useGroupBuy>
