import { banner } from './banner'
import { facade } from './facade'
import { floorplan } from './floorplan'
import { portrait } from './portrait'
import { room } from './room'
import { stage, type Kind } from './kit/stage'
import { svg } from './kit/svg'

const kinds: Record<string, Kind> = { banner, facade, floorplan, portrait, room }

const size = (asked: number | undefined, usual: number) => asked && asked > 0 ? Math.min(asked, 4000) : usual

/** The picture of a record, drawn from its id: the same id always gives the same picture. */
export function picture(name: string, id: number | string, options: { w?: number, h?: number, text?: string } = {}) {
  const kind = kinds[name]
  const w = size(options.w, kind.size[0])
  const h = size(options.h, kind.size[1])
  const at = stage(name, String(id), w, h, options.text ?? '')
  return svg`<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${at.w} ${at.h}">${kind.draw(at)}</svg>`
}
