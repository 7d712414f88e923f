/*
 * Gathers the actions for selling homes together with other agents into one script, with
 * `sign_save` under `upload` because it needs a file.
 */
import { script } from '../script'
import { apply, apply_save } from './esf_lianmai/offer'
import { contract, preview_contract, sign_save } from './esf_lianmai/contract'
import { lianmai_base, lianmai_detail, lianmai_house, worker_save } from './esf_lianmai/market'
import { lianmai_list, worker_done } from './esf_lianmai/partners'

export default script({
  read: { lianmai_base, lianmai_house, lianmai_detail, lianmai_list, apply, contract },
  write: { apply_save, worker_save, worker_done, preview_contract },
  upload: { sign_save },
})
