import { registerMp3Encoder } from '@mediabunny/mp3-encoder'
import { ALL_FORMATS, BlobSource, BufferTarget, canEncodeAudio, Conversion, Input, Mp3OutputFormat, Output } from 'mediabunny'

/** Speech needs no more than this. */
const speech = { codec: 'mp3', numberOfChannels: 1, sampleRate: 24_000, bitrate: 48_000 } as const

/** Makes an MP3 of a sound that the browser has recorded; nothing when there is none in it. */
export async function toMp3(sound: Blob) {
  if (!(await canEncodeAudio('mp3'))) registerMp3Encoder()
  const target = new BufferTarget()
  const conversion = await Conversion.init({
    input: new Input({ source: new BlobSource(sound), formats: ALL_FORMATS }),
    output: new Output({ format: new Mp3OutputFormat(), target }),
    audio: speech,
    video: { discard: true },
  })
  if (!conversion.isValid) return
  await conversion.execute()
  return target.buffer ?? undefined
}
