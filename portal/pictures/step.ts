/*
 * Shows one of five red signs on a pale disc. The signs are finished SVG strings, built once when
 * the module loads, and each picture only picks one with turn and moves it into place.
 */
import { wholeKind } from './kit/stage'
import { at, box, disc, line, shape } from './kit/svg'

const red = '#e9422f'
const soft = '#ffd2cb'
/**
 * Handed to line as extra attributes, for rounded ends and corners.
 */
const round = 'stroke-linecap="round" stroke-linejoin="round"'

/** One step of a trip to a project each: a form, a call, a car, a house, a home. */
const signs = [
  shape('M-90 -120h130l50 50v190h-180z', soft) + line('M-50 -30h90M-50 20h90M-50 70h40', red, 20, round),
  line('M-100 30v-40a100 100 0 0 1 200 0v40', red, 22, round) + box(-122, 10, 46, 84, red, 18) + box(76, 10, 46, 84, red, 18) + line('M98 96q-8 44 -80 44', soft, 18, round),
  shape('M-130 60v-50l30 -10l34 -70h120l44 70l32 14v46z', red) + shape('M-50 -4l20 -42h38v42zM28 -46h22l26 42h-48z', soft) + disc(-72, 62, 32, '#8f2118') + disc(70, 62, 32, '#8f2118') + disc(-72, 62, 13, soft) + disc(70, 62, 13, soft),
  shape('M-110 120v-180h90v180z', red) + shape('M-10 120v-240h120v240z', soft) + line('M-86 -20h42M-86 30h42M-86 80h42M20 -80h60M20 -30h60M20 20h60M20 70h60', '#ffffff', 16, round),
  shape('M-120 -4L0 -116L120 -4h-30v124h-180v-124z', red) + shape('M0 92q-62 -44 -62 -82q0 -30 32 -30q20 0 30 20q10 -20 30 -20q32 0 32 30q0 38 -62 82z', soft),
]

/**
 * The signs are drawn around 0,0, so moving them by half of w and h centres them; a new sign must
 * keep to that origin.
 */
export const step = wholeKind(160, 160, ({ w, h, turn }) => disc(w / 2, h / 2, 280, '#fff1ee') + at(w / 2, h / 2, turn(signs), 1.25))
