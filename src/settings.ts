const env = import.meta.env

/** A setting may name a path of the origin that the client comes from. */
const absolute = (address: string) => address.startsWith('/') ? location.origin + address : address

/** A machine on which the client is tried out has two names, so that its web pages can come from another origin. */
const otherName = (origin: string) =>
  origin.replace(/\/\/(localhost|127\.0\.0\.1)(?=:|$)/, (_, name) => (name === 'localhost' ? '//127.0.0.1' : '//localhost'))

function place(text: string) {
  const [longitude = 0, latitude = 0] = text.split(',').map(Number)
  return { longitude, latitude }
}

const trial = env.VITE_TRIAL === 'yes'

export const settings = {
  serverUrl: env.VITE_SERVER_URL || location.origin,
  staticUrl: absolute(env.VITE_STATIC_URL),
  appStaticUrl: absolute(env.VITE_APP_STATIC_URL),
  shareUrl: absolute(env.VITE_SHARE_URL),
  shareDefault: absolute(env.VITE_SHARE_DEFAULT),
  privacyUrl: absolute(env.VITE_PRIVACY_URL),
  webOrigins: [
    ...(env.VITE_WEB_HOSTS ?? '').split(' ').map(host => (host.includes('://') ? host : `https://${host}`)),
    ...(env.VITE_SERVER_URL ? [] : [otherName(location.origin)]),
  ],
  socketUrl: absolute(env.VITE_SOCKET_URL).replace(/^http/, 'ws'),
  signKeyword: env.VITE_SIGN_KEYWORD,
  signSecret: env.VITE_SIGN_SECRET,
  miniProgramId: env.VITE_MINI_PROGRAM_ID,
  contactId: env.VITE_CONTACT_ID,
  staffId: env.VITE_STAFF_ID,
  qrKeyword: env.VITE_QR_KEYWORD,
  tileUrl: absolute(env.VITE_TILE_URL),
  satelliteUrl: absolute(env.VITE_SATELLITE_URL),
  cityCenter: place(env.VITE_CITY_CENTER),
  cityDistricts: env.VITE_CITY_DISTRICTS.split(' '),
  /** Sheets stand for the services that have no account here. */
  trial,
  trialPlace: trial && env.VITE_TRIAL_PLACE ? place(env.VITE_TRIAL_PLACE) : undefined,
}
