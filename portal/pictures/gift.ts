import { gifts, isGift } from './kit/gifts'
import { motifs, type Motif } from './kit/motifs'
import { wholeKind } from './kit/stage'
import { at, disc, gradient } from './kit/svg'

const arts: Motif[] = ['gift', 'handshake', 'key', 'house', 'sofa', 'speaker', 'savings', 'towers']

/** A gift by its name; for somebody on air, by its number. */
export const gift = wholeKind(120, 120, ({ w, h, id, turn }) =>
  `<defs>${gradient('glow', '#fff6dc', '#ffd9a0')}</defs>` + disc(w / 2, h / 2, 296, 'url(#glow)') + at(w / 2, h / 2, isGift(id) ? gifts[id]() : motifs[turn(arts)](), 1.9))
