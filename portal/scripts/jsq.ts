/*
 * Gathers the handlers of the six calculators in one script.
 */
import { script } from '../script'
import { szgjsq_check, szgjsq_home, szgjsq_result } from './jsq/conversion'
import { tqhdjsq_check, tqhdjsq_home, tqhdjsq_result } from './jsq/earlyRepayment'
import { fdjsq_home, fdjsq_result } from './jsq/mortgage'
import { llxtjsq_home, llxtjsq_result } from './jsq/rateChange'
import { txnljsq_home, txnljsq_result } from './jsq/retirement'
import { sfjsq_home, sfjsq_result } from './jsq/taxes'

/**
 * The keys are the action names that requests send as ac, so renaming a handler renames its
 * action. Of the two checks, only tqhdjsq_check is a write.
 */
export default script({
  read: {
    fdjsq_home, fdjsq_result, sfjsq_home, sfjsq_result, txnljsq_home, txnljsq_result,
    tqhdjsq_home, tqhdjsq_result, llxtjsq_home, llxtjsq_result, szgjsq_home, szgjsq_check, szgjsq_result,
  },
  write: { tqhdjsq_check },
})
