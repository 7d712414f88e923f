import { registerMp3Encoder } from '@mediabunny/mp3-encoder'
import { AudioBufferSource, BufferTarget, canEncodeAudio, Mp3OutputFormat, Output } from 'mediabunny'

/** Speech needs no more than this. */
const SAMPLE_RATE = 24_000
const speech = { codec: 'mp3', bitrate: 48_000, transform: { numberOfChannels: 1 } } as const

/** Makes an MP3 of a sound that the browser has recorded; rejected when there is none in it. */
export async function toMp3(sound: Blob) {
  if (!(await canEncodeAudio('mp3'))) registerMp3Encoder()
  // The codecs that would read it piece by piece are missing on iPhones before iOS 26.
  const heard = await new OfflineAudioContext(1, 1, SAMPLE_RATE).decodeAudioData(await sound.arrayBuffer())
  const source = new AudioBufferSource(speech)
  const target = new BufferTarget()
  const output = new Output({ format: new Mp3OutputFormat(), target })
  output.addAudioTrack(source)
  await output.start()
  await source.add(heard)
  await output.finalize()
  return target.buffer ?? undefined
}
