/** A mobile number. */
export const phoneReg = /^[1][1-9][0-9]{9}$/
/** A person's name. */
export const nameReg = /^[\u4e00-\u9fa5]{2,6}$/
export const passReg = /^[A-Za-z0-9]{8,16}$/
export const nickReg = /^[\u4e00-\u9fa5a-zA-Z0-9_-]{2,16}$/
/** An amount with up to two decimals. */
export const floatReg = /^[0-9](\d+)?(\.\d{1,2})?$/
/** A whole number above 0. */
export const intReg = /^[1-9]\d*$/
export const idNumberReg = /^(\d{15}|\d{17}[\dXx])$/

/** Whether a value counts as nothing: missing, blank, or a word that stands for it. */
export function isEmptys(value: unknown, zeroIsEmpty = false) {
  if (value === null || value === undefined) return true
  if (zeroIsEmpty && (value === 0 || value === '0')) return true
  return typeof value === 'string' && (['null', 'NULL', 'undefined'].includes(value) || !value.trim())
}

/** A record's fields without those that say nothing, a 0 among them. */
export const saidIn = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => !isEmptys(value, true))) as Partial<Fields>

/** A whole number as a form's text, below 0 too. */
export const checkNumber = (value: unknown) => /^(0|-?[1-9]\d*)$/.test(String(value))

/** What the user reads of a form's first rule that isn't met; nothing when all are. */
export const firstWrong = (rules: Record<string, unknown>) => Object.keys(rules).find(text => !rules[text])
