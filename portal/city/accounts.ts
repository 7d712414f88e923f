import { photo } from '../photo'

const place = { city: 'Norvale', province: '', country: '中国' }

/**
 * What a messaging app and Apple tell of the people who log in with them. Neither service has an account for the trial,
 * so the client's sheet lets the person choose one of these.
 */
export const accounts = {
  weixin1: { openId: 'weixin-openid-1', unionId: 'weixin-unionid-1', nickName: '小满', avatarUrl: photo('portrait', 1), gender: 2, ...place },
  weixin2: { openId: 'weixin-openid-2', unionId: 'weixin-unionid-2', nickName: '江&风', avatarUrl: photo('portrait', 402), gender: 1, ...place },
  apple1: { openId: '000101.apple.1', realUserStatus: 2 },
  apple2: { openId: '000102.apple.2', email: 'lin@example.com', fullName: { nickName: 'Lin', givenName: '雨' }, realUserStatus: 2 },
  apple3: { openId: '000103.apple.3', realUserStatus: 1 },
}
