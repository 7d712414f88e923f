import { getSystemInfo } from '@/platform/device'

/** The phone, as the portal wants to know it of whoever draws a prize. */
export function deviceText() {
  const { deviceBrand, deviceModel, screenWidth, screenHeight, pixelRatio, platform, system } = getSystemInfo()
  return [deviceBrand, deviceModel, [screenWidth, screenHeight, pixelRatio].join('-'), [platform, system].join('-')].join('|')
}
