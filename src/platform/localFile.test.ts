/*
 * Sends a picked file by its local address and checks that its name and its 5 bytes are still
 * known behind that address.
 */
import { expect, test, vi } from 'vitest'
import { localAddress } from './localFile'
import { fileSize } from './media'

/**
 * `importActual` passes by a mock of the module, so the real upload runs.
 */
const { uploadFile } = await vi.importActual<typeof import('./http')>('./http')

test('a picked file goes up under its own name, and tells its size also when it can\'t be shown', async () => {
  const sent: FormData[] = []
  // Calls `onload` within `send`, so the upload ends without a network and leaves its form in
  // `sent`.
  vi.stubGlobal('XMLHttpRequest', class {
    upload = {}
    onload = () => {}
    open() {}
    send(form: FormData) {
      sent.push(form)
      this.onload()
    }
  })
  const filePath = localAddress(new File(['12345'], 'IMG_2.HEIC', { type: 'image/heic' }))
  await uploadFile({ url: '/user.php', filePath })
  vi.unstubAllGlobals()
  expect([(sent[0]?.get('file') as File).name, await fileSize(filePath)]).toEqual(['IMG_2.HEIC', 5])
})
