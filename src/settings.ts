const env = import.meta.env

/** A setting may name a path of the origin that the client comes from. */
const absolute = (address: string) => address.startsWith('/') ? location.origin + address : address

function place(text: string) {
  const [longitude = 0, latitude = 0] = text.split(',').map(Number)
  return { longitude, latitude }
}

export const settings = {
  serverUrl: env.VITE_SERVER_URL || location.origin,
  staticUrl: absolute(env.VITE_STATIC_URL),
  shareUrl: absolute(env.VITE_SHARE_URL),
  shareDefault: absolute(env.VITE_SHARE_DEFAULT),
  privacyUrl: absolute(env.VITE_PRIVACY_URL),
  webHosts: (env.VITE_WEB_HOSTS ?? '').split(' '),
  socketUrl: absolute(env.VITE_SOCKET_URL).replace(/^http/, 'ws'),
  signKeyword: env.VITE_SIGN_KEYWORD,
  signSecret: env.VITE_SIGN_SECRET,
  miniProgramId: env.VITE_MINI_PROGRAM_ID,
  contactId: env.VITE_CONTACT_ID,
  qrKeyword: env.VITE_QR_KEYWORD,
  tileUrl: absolute(env.VITE_TILE_URL),
  satelliteUrl: absolute(env.VITE_SATELLITE_URL),
  cityCenter: place(env.VITE_CITY_CENTER),
  cityDistricts: env.VITE_CITY_DISTRICTS.split(' '),
  trialPlace: env.VITE_TRIAL_PLACE ? place(env.VITE_TRIAL_PLACE) : undefined,
}
