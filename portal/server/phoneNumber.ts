import { provePhone } from './codes'

/**
 * The cloud function `getPhoneNumber` of the operators' one-tap login. There is no operator here:
 * the `access_token` is the number that the person chose in the one-tap sheet.
 */
export async function phoneNumber(request: Request): Promise<Response> {
  const phone = String((await request.formData()).get('access_token') ?? '')
  if (!/^1[1-9]\d{9}$/.test(phone)) return Response.json({ phoneNumber: '' })
  provePhone(phone)
  return Response.json({ phoneNumber: phone })
}
