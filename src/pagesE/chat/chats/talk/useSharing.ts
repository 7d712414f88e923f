import { chooseImages, imageSize } from '@/platform/media'
import type { Picked } from '@/platform/media'
import type { conversation } from './records'
import type { Said } from './useOutbox'

const uploaded = { status: '', url: '' }

/** What a chat shares beside words: pictures, and what is uploaded for it. */
export function useSharing(chat: typeof conversation, say: (said: Said) => void) {
  async function upload(act: 'uploadImg' | 'uploadVoice', file: string, busy?: string) {
    const reply = await ask('/chat.php', { act, chatid: chat.chatid }, uploaded, { file, busy })
    return reply?.status === 'success' ? reply.url : ''
  }

  async function sendPicture(file: string) {
    const [size, url] = await Promise.all([imageSize(file).catch(() => undefined), upload('uploadImg', file, '...')])
    if (!size || !url) return showToastNone('图片发送失败')
    say({ mtype: 'img', content: url, iwidth: size.width, iheight: size.height })
  }

  return {
    uploadVoice: (file: string) => upload('uploadVoice', file),
    /** Each picture goes out as soon as it has been uploaded. */
    async sendPictures(source: Picked['source']) {
      if (!chat.chatid || !(await mayUse(source))) return
      const files = await chooseImages({ count: 9, source })
      files.forEach(sendPicture)
    },
  }
}
