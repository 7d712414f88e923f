import { dice, item, type Dice } from './dice'
import { at } from './svg'

interface Choices {
  dice: Dice
  /** Takes its choice by the id, so that neighbours in a list differ. */
  turn: <T>(list: readonly T[], pace?: number) => T
}

/** What a picture is drawn on: its shorter side always measures 600. */
export interface Stage extends Choices {
  w: number
  h: number
  id: string
  text: string
  /** What all pictures of one record have in common: those with the ids "12", "12-1", "12-2" and so on. */
  record: Choices
}

export interface Kind {
  size: [w: number, h: number]
  draw: (stage: Stage) => string
  /** Nothing may be cut off where a page shows it in a box of another shape. */
  whole?: boolean
}

export const kind = (w: number, h: number, draw: Kind['draw']): Kind => ({ size: [w, h], draw })

export const wholeKind = (w: number, h: number, draw: Kind['draw']): Kind => ({ size: [w, h], draw, whole: true })

const number = (id: string) => /^\d{1,15}$/.test(id) ? Number(id) : dice(id).whole(0, 9999)

const choices = (seed: string, count: number): Choices => ({
  dice: dice(seed),
  turn: (list, pace = 1) => item(list, count / pace),
})

export function stage(name: string, id: string, w: number, h: number, text: string): Stage {
  const unit = 600 / Math.min(w, h)
  const [record = id, ...rest] = id.split('-')
  return {
    w: w * unit,
    h: h * unit,
    id,
    text,
    ...choices(`${name} ${id}`, number(record) + rest.reduce((sum, part) => sum + number(part), 0)),
    record: choices(`${name} ${record}`, number(record)),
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
