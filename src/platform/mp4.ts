import { BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output, QTFF } from 'mediabunny'

/** Makes an MP4 of a QuickTime film, with the same picture and sound; rejected when it can't be read. */
export async function toMp4(film: File) {
  const target = new BufferTarget()
  const conversion = await Conversion.init({
    input: new Input({ formats: [QTFF], source: new BlobSource(film) }),
    output: new Output({ format: new Mp4OutputFormat(), target }),
    copy: { mode: 'forced', shiftTolerance: Infinity },
    showWarnings: false,
  })
  await conversion.execute()
  return new File([target.buffer!], film.name.replace(/\.\w+$/, '.mp4'), { type: 'video/mp4' })
}
