import { localAddress } from './localFile'

export interface Recording {
  /** Ends the recording and gives the local address of an MP3 file; nothing when there is no sound. */
  stop: () => Promise<string | undefined>
  /** Ends it and keeps nothing. */
  cancel: () => void
}

const code = () => import('./mp3')

/** Fetches what turns a recording into MP3, which no browser does by itself, before there is one. */
export const prepareRecorder = () => void code().catch(() => {})

/** Records from the microphone until it is stopped. Rejected when the microphone can't be had; `onError` tells that it is lost. */
export async function startRecording(onError: () => void): Promise<Recording> {
  const microphone = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1, echoCancellation: true, noiseSuppression: true } })
  const release = () => microphone.getTracks().forEach(track => track.stop())
  try {
    const recorder = new MediaRecorder(microphone)
    const parts: Blob[] = []
    const ended = new Promise<void>(resolve => (recorder.onstop = () => resolve()))
    recorder.ondataavailable = ({ data }) => parts.push(data)
    recorder.onerror = () => {
      release()
      onError()
    }
    recorder.start()

    const end = () => {
      if (recorder.state !== 'inactive') recorder.stop()
      release()
      return ended
    }
    return {
      async stop() {
        await end()
        const sound = new Blob(parts, { type: recorder.mimeType })
        if (!sound.size) return
        const { toMp3 } = await code()
        const file = await toMp3(sound)
        // Servers go by the ending.
        return file && localAddress(new File([file], `${Date.now()}.mp3`, { type: 'audio/mpeg' }))
      },
      cancel: () => void end(),
    }
  } catch (error) {
    release()
    throw error
  }
}
