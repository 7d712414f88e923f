/*
 * Answers both names of the payment check with the same function.
 */
import { script } from '../script'
import { check } from '../trades'

export default script({ write: { checkResult: check, checkResults: check } })
