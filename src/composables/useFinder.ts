/*
 * Joins what the house finder's form needs: the options come with the reply, price, phone and code
 * live in `form`, and `save` sends both through `findService`. Saving and the SMS code read them
 * through functions, so they get what stands there at that moment.
 */
import { itemChecked } from '@/common/filterOptions'
import { findService, finderBase } from '@/common/findService'
import { getLoginUser } from '@/common/loginUser'
import { onPageShow, usePageOfStack } from './pageEvents'
import { usePage, type PageOptions } from './usePage'
import { useReply } from './useReply'
import { useSmsCode } from './useSmsCode'
import { useSubmit } from './useSubmit'

/** The house finder: what a `<finder-form>` shows and fills in. */
export function useFinder({ history }: Pick<PageOptions, 'history'> = {}) {
  usePageOfStack().staysFilled = true
  const { number } = usePage({ visit: ({ ctype }) => ({ type: ctype || 1 }), history })
  const ctype = number('ctype', 1)
  const { reply: base, state: record } = useReply('/house_find.php', { ac: 'base_info', uid: undefined, ctype }, finderBase)

  const ownPhone = ref('')
  const form = reactive({ price: [4000, 20000] as [low: number, high: number], phone: '', code: '' })
  /** Only the user's own number is known to be right. */
  const needsCode = computed(() => !ownPhone.value || form.phone !== ownPhone.value)

  // Runs when the page shows, so a login made meanwhile changes `ownPhone`, while `||=` keeps a
  // number that is already typed.
  onPageShow(() => {
    ownPhone.value = getLoginUser().phone
    form.phone ||= ownPhone.value
  })

  // Untouched, the price goes out as "4000-20000".
  function criteria() {
    const { budget, area, units, special } = base.value
    return { price: form.price.join('-'), budget: itemChecked(budget), area: itemChecked(area), units: itemChecked(units), special: itemChecked(special) }
  }

  // A code left over from another number isn't sent once the phone is the user's own.
  const save = () =>
    findService.doSelect({
      ctype,
      criteria: criteria(),
      phone: form.phone,
      code: needsCode.value ? form.code : undefined,
      needsLogin: base.value.house_find_login,
    })

  return { base, record, form, needsCode, sms: useSmsCode({ sendType: () => 'app_house_find', phone: () => form.phone }), ...useSubmit(save) }
}

export type Finder = ReturnType<typeof useFinder>
