import { forPage } from '../frame/errand'
import { openOverlay } from '../frame/overlay'

/**
 * Opens the scanner and gives the text of a QR code; empty when none was found or the user gave up. With `album` a picture
 * may be chosen in place of the camera, as always on a phone whose camera can't be used.
 */
export async function scanCode({ album = false } = {}): Promise<string> {
  const { default: view } = await forPage(import('./scanner/ScanView.vue'))
  return openOverlay(view, { album }, '')
}
