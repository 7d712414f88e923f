/*
 * Runs as a worker that takes one film per message, converts it in memory and posts the MP4 back.
 */
import { BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output, QTFF } from 'mediabunny'

/** Makes an MP4 of a QuickTime film, with the same picture and sound. */
async function toMp4(film: Blob) {
  const target = new BufferTarget()
  const conversion = await Conversion.init({
    input: new Input({ formats: [QTFF], source: new BlobSource(film) }),
    output: new Output({ format: new Mp4OutputFormat(), target }),
    copy: { mode: 'forced', shiftTolerance: Infinity },
    showWarnings: false,
  })
  await conversion.execute()
  return target.buffer && new Blob([target.buffer], { type: 'video/mp4' })
}

addEventListener('message', ({ data }: MessageEvent<Blob>) => {
  // A film that can't be converted is answered with undefined, so the page isn't left waiting and
  // goes on with the film it has.
  toMp4(data).catch(() => undefined).then(film => postMessage(film))
})
