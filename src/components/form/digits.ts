/**
 * The digits of what was typed, `most` of them; a number may be pasted with its blanks, in full-width digits, and with the country's code.
 * An iPhone puts invisible marks around those that are copied from its contacts.
 */
export const digitsOf = (text: string, most: number) => text.normalize('NFKC').replace(/^\D*\+\s*86|\D/g, '').slice(0, most)

/** A phone number as it is sent: a mobile one is no more than its digits. */
export function phoneOf(text: string) {
  const mobile = digitsOf(text, 12)
  return phoneReg.test(mobile) ? mobile : text.replace(/[\s\p{Cf}]/gu, '')
}

/** What was typed where a mobile number is one of several things: by itself it is no more than its digits, too. */
export function plainPhone(text: string) {
  const number = phoneOf(text)
  return phoneReg.test(number) && !/\p{L}/u.test(text) ? number : text
}
