/** What .env sets; src/settings.ts is the one place that reads it. */
interface ImportMetaEnv {
  readonly VITE_SERVER_URL: string
  readonly VITE_STATIC_URL: string
  readonly VITE_APP_STATIC_URL: string
  readonly VITE_SHARE_URL: string
  readonly VITE_SHARE_DEFAULT: string
  readonly VITE_PRIVACY_URL: string
  /**
   * The one value that may be undefined, so whoever reads it has to cope with that.
   */
  readonly VITE_WEB_HOSTS?: string
  readonly VITE_SOCKET_URL: string
  readonly VITE_SIGN_KEYWORD: string
  readonly VITE_SIGN_SECRET: string
  readonly VITE_MINI_PROGRAM_ID: string
  readonly VITE_CONTACT_ID: string
  readonly VITE_STAFF_ID: string
  readonly VITE_QR_KEYWORD: string
  readonly VITE_TILE_URL: string
  readonly VITE_SATELLITE_URL: string
  readonly VITE_CITY_CENTER: string
  readonly VITE_CITY_DISTRICTS: string
  /**
   * Vite hands values from .env files over as text, so "0" or "false" would count as true until it
   * is compared or parsed.
   */
  readonly VITE_TRIAL: string
  readonly VITE_TRIAL_PLACE: string
}
