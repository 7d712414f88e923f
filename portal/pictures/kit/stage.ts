import { dice, type Dice } from './dice'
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
    turn: (list, pace = 1) => list[Math.floor(count / pace) % list.length],
  }
}

/** A scene made for a lying picture, cut to fit one of any shape. */
export function cropped(stage: Stage, draw: Kind['draw'], focus = 0.5) {
  if (stage.w >= stage.h) return draw(stage)
  const scale = stage.h / 600
  return at((stage.w - 800 * scale) * focus, 0, draw({ ...stage, w: 800, h: 600 }), scale)
}
