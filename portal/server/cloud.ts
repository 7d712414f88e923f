import { accounts } from '../city/accounts'
import { own } from '../script'
import { settlePayment } from '../shared/trades'
import { prove } from './codes'
import { countRegistration } from './registrations'

const functions: Record<string, (fields: FormData, origin: string) => unknown> = {
  /** There is no operator here: the `access_token` is the number that the person chose in the one-tap sheet. */
  getPhoneNumber(fields) {
    const phone = String(fields.get('access_token') ?? '')
    if (!/^1[1-9]\d{9}$/.test(phone)) return { phoneNumber: '' }
    prove(phone)
    return { phoneNumber: phone }
  },

  /** Who an account of a messaging app or of Apple belongs to. */
  getAccount(fields, origin) {
    const account = new Map(Object.entries(accounts)).get(String(fields.get('account')))
    if (!account) return {}
    prove(account.openId)
    return 'avatarUrl' in account ? { ...account, avatarUrl: origin + account.avatarUrl } : account
  },

  /** Tells whether a payment that the messaging app took has reached the portal. */
  pay: settlePayment,

  countRegistration,
}

/** The cloud functions behind the client's logins, in place of the services that tell who somebody is. */
export async function cloud(request: Request, { pathname, origin }: URL): Promise<Response> {
  const run = own(functions, pathname.split('/')[2] ?? '')
  return run ? Response.json(run(await request.formData(), origin)) : new Response('没有这个云函数', { status: 404 })
}
