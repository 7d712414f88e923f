import { dice, item, type Dice } from './dice'
import { at } from './svg'

/** What a picture is drawn on: its shorter side always measures 600. */
export interface Stage {
  w: number
  h: number
  id: string
  text: string
  dice: Dice
  /** Takes its choice by the id, so that neighbours in a list differ. */
  turn: <T>(list: readonly T[], pace?: number) => T
}

export interface Kind {
  size: [w: number, h: number]
  draw: (stage: Stage) => string
}

export const kind = (w: number, h: number, draw: Kind['draw']): Kind => ({ size: [w, h], draw })

export function stage(name: string, id: string, w: number, h: number, text: string): Stage {
  const unit = 600 / Math.min(w, h)
  const count = /^\d{1,15}$/.test(id) ? Number(id) : dice(id).whole(0, 9999)
  return {
    w: w * unit,
    h: h * unit,
    id,
    text,
    dice: dice(`${name} ${id}`),
    turn: (list, pace = 1) => item(list, count / pace),
  }
}

/** Draws a scene in a shape that suits it and cuts it to the one asked for; `focus` is the part to keep, from 0 to 1. */
export function cropped(stage: Stage, draw: Kind['draw'], focus = 0.5) {
  const [w, h] = stage.w < stage.h ? [700, 600] : [Math.min(stage.w, 1067), 600]
  const scale = Math.max(stage.w / w, stage.h / h)
  const content = draw({ ...stage, w, h })
  return scale === 1 ? content : at((stage.w - w * scale) * focus, (stage.h - h * scale) * 0.62, content, scale)
}

/** A kind of picture that shows a scene, whatever shape is asked for. */
export const scene = (w: number, h: number, draw: Kind['draw']) => kind(w, h, stage => cropped(stage, draw))
