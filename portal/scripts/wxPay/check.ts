/*
 * Serves one shared check of trades under two operation names.
 */
import { script } from '../../script'
import { check } from '../../shared/trades'

export default script({ write: { checkResult: check, checkResults: check } })
