import { push } from '@/frame/stack'
import { address } from './address'
import { ask, outcome } from './ask'
import { filterOption, namesChecked, type FilterOption } from './filterOptions'
import { loggedIn } from './login'
import { showToastNone, tellOutcome } from './messages'
import { servedAddress } from './navigation'
import { phoneReg } from './rules'
import { shareData } from './share'
import { setUserActions } from './visits'

/** The shape of what the house finder offers to choose from. */
export const finderBase = {
  area: [filterOption],
  units: [filterOption],
  special: [filterOption],
  budget: [filterOption],
  house_find_login: true,
  share: shareData,
}

/** What a buyer looks for: a price range "4000-20000" and the chosen values of each list, joined by ",". */
export type FindCriteria = Record<'price' | 'budget' | 'area' | 'units' | 'special', string>

export interface FindRequest {
  /** 1 new homes, 2 homes at second hand. */
  ctype: number
  criteria: FindCriteria
  phone: string
  /** Proves a number that isn't the user's own. */
  code?: string
  needsLogin: boolean
}

export const findService = {
  /** The chosen districts, cut short. */
  areaSelectText(areas: readonly FilterOption[]) {
    const text = namesChecked(areas)
    return text.length > 18 ? `${text.slice(0, 18)}...` : text
  },

  /** Saves what a buyer looks for, and shows what there is. */
  async doSelect({ ctype, criteria, phone, code, needsLogin }: FindRequest) {
    if (needsLogin && !loggedIn('登录之后获取精准推荐,是否立即登录?', { gourl: servedAddress() })) return
    if (!phoneReg.test(phone)) return showToastNone('请填写正确的手机号码')
    if (code !== undefined && code.length < 6) return showToastNone('请填写您收到的验证码')

    const reply = await ask('/house_find.php', { act: 'find_save', phone, ctype, ...criteria, type: '', code }, outcome)
    if (!reply?.status || reply.status === 'error') return void tellOutcome(reply)
    setUserActions({ act_type: 'housefind', hid: 0, obj_type: '', obj_id: 0, obj_content: criteria })
    findService.goResult(criteria, ctype)
  },

  goResult: ({ price, area, units, special, budget }: FindCriteria, ctype: number) =>
    push(address('/pages/index/house_find_result', { price, area, units, special, budget, ctype })),
}
