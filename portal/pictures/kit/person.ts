/*
 * Builds a portrait as an SVG fragment by rolling for colours, hair, clothes and features, then
 * stacking the parts from back to front. Hair comes in two pieces, an optional one behind the neck
 * and one over the forehead, so the face lies between them. All parts are drawn in the same 600 by
 * 600 coordinates and rely on the head staying where it is. The order of the rolls matters too:
 * adding or moving one changes the people that come out of the same dice.
 */
import { darker, lighter, mix } from './color'
import type { Dice } from './dice'
import { at, disc, fade, line, oval, shape } from './svg'

const skins = ['#f8d3b4', '#f3c39d', '#fbdcc2', '#e8b08a', '#d99a72', '#f6cba8']
/**
 * Children draw from the first five only, so the position of a colour in this list decides whether
 * they can have it.
 */
const hairs = ['#2b2430', '#3b2c2a', '#4d352b', '#22263a', '#5f4032', '#6b5a55']
const cloths = ['#fd5f4c', '#3b6fd6', '#2f9e83', '#f2a03d', '#7a6ff0', '#34406b', '#e7819a', '#5aa9c9']

// The head is an oval around (300, 262), 92 wide and 108 high to each side.
const men: { front: string; back?: string }[] = [
  { front: 'M204 258Q184 138 298 130Q420 128 398 258L386 220Q372 196 340 192Q276 202 246 178Q216 200 214 222z' }, // side parting
  { front: 'M206 250Q192 150 300 142T394 250L382 214Q300 178 218 214z' }, // cropped
  { front: 'M202 256Q180 176 222 152Q244 104 312 118Q396 110 404 180Q410 220 396 256L384 216Q352 206 336 178Q276 212 218 210z' }, // swept up
  { front: 'M202 266Q180 162 240 140Q300 108 362 138Q420 162 398 266L388 226Q366 224 352 204Q334 226 308 206Q284 228 262 206Q240 228 212 224z' }, // a fringe
  { front: 'M205 268Q196 216 212 192Q232 160 300 152T388 192Q404 216 395 268L386 232Q380 200 352 186Q300 172 248 186Q220 200 214 232z' }, // receding
]

/**
 * Each of these styles has a back piece, which is painted in a darker tone of the hair. Girls
 * choose from the whole list, while boys get the men's list without its last entry, the receding
 * one.
 */
const women: typeof men = [
  { // long and smooth
    back: 'M192 250Q186 128 300 128T408 250L420 452Q300 486 180 452z',
    front: 'M204 268Q196 146 300 142Q404 146 396 268Q384 226 362 204Q296 214 262 184Q226 214 204 268z',
  },
  { // a bob
    back: 'M186 270Q178 126 300 126T414 270Q420 340 398 368H202Q180 340 186 270z',
    front: 'M204 276Q192 142 300 142T396 276Q392 232 380 214Q300 226 220 214Q208 232 204 276z',
  },
  { // a bun on top
    back: 'M300 62a46 44 0 0 1 34 76Q404 158 400 262H200Q196 158 266 138A46 44 0 0 1 300 62z',
    front: 'M205 262Q200 144 300 142T395 262Q384 202 332 186Q246 196 205 262z',
  },
  { // waves over the shoulders
    back: 'M190 246Q190 124 302 124T410 246Q446 296 418 340Q448 396 410 446Q300 474 190 446Q152 396 182 340Q154 296 190 246z',
    front: 'M202 282Q190 146 312 142Q400 150 398 282Q390 214 330 178Q296 232 202 282z',
  },
  { // a ponytail to the side
    back: 'M196 256Q190 130 300 130T404 256Q470 276 456 372Q448 428 408 446Q436 372 392 312H208z',
    front: 'M204 264Q196 144 300 142T396 264Q388 208 352 190Q276 200 250 184Q216 210 204 264z',
  },
]

/** Somebody friendly from the chest up, in a box of 600 by 600; a child has narrow shoulders, large eyes, and wears what children wear. */
export function person(dice: Dice, woman: boolean, child = false) {
  const skin = dice.pick(skins)
  // A child skips this roll, and a grey head skips the roll for hair colour below, so the later
  // rolls shift in those cases.
  const grey = !child && dice.chance(0.12)
  const hair = grey ? '#a9a7ad' : dice.pick(child ? hairs.slice(0, 5) : hairs)
  const cloth = dice.pick(cloths)
  const style = dice.pick(woman ? women : child ? men.slice(0, 4) : men)
  // The skin tone pushed towards a reddish brown; it colours the neck and nose and, darkened
  // further, the line of the mouth.
  const shade = mix(skin, '#c0603f', 0.28)

  // Each option is a function and only the chosen one runs. The adult outlines span 84 to 516 and
  // the children's 128 to 472, which makes the narrower shoulders. In the suit, the lapels come
  // last so that they cover the edges of the shirt and of the tie or scarf.
  const dress = dice.pick(child ? [
    // a jumper with stripes, or dungarees
    () => shape('M128 600Q132 474 226 440Q300 492 374 440Q468 474 472 600z', cloth) + line('M134 540H466M130 584H470', lighter(cloth, 0.5), 18) + line('M228 442Q300 498 372 442', lighter(cloth, 0.5), 12),
    () => shape('M128 600Q132 474 226 440Q300 492 374 440Q468 474 472 600z', lighter(cloth, 0.75)) + shape('M212 600V520H388V600z', cloth) + line('M222 524L206 452M378 524L394 452', cloth, 22) + disc(222, 532, 9, '#ffe07a') + disc(378, 532, 9, '#ffe07a'),
  ] : [
    // a suit with a shirt, and a tie or a scarf
    () => shape('M84 600Q92 462 206 438L300 470L394 438Q508 462 516 600z', darker(cloth, 0.45)) + shape('M240 424L300 560L360 424z', '#ffffff')
      + (woman ? shape('M262 432L300 500L338 432L352 452L300 540L248 452z', lighter(cloth, 0.5)) : shape('M286 472h28l8 18l14 110h-72l14 -110z', cloth))
      + shape('M236 422L206 440L258 600H290zM364 422L394 440L342 600H310z', darker(cloth, 0.58)),
    // a jumper with a round neck
    () => shape('M84 600Q92 462 212 436Q300 496 388 436Q508 462 516 600z', cloth) + line('M216 438Q300 502 384 438', lighter(cloth, 0.3), 14)
      + line('M168 540v60M432 540v60', darker(cloth, 0.2), 5),
    // a shirt with a collar
    () => shape('M84 600Q92 462 212 436L300 474L388 436Q508 462 516 600z', lighter(cloth, 0.55))
      + shape('M238 420L300 480L262 524L214 446zM362 420L300 480L338 524L386 446z', lighter(cloth, 0.8))
      + line('M300 484V600', lighter(cloth, 0.3), 4) + disc(312, 530, 5, cloth) + disc(312, 572, 5, cloth),
    // a jacket over a T-shirt
    () => shape('M84 600Q92 462 212 436Q300 500 388 436Q508 462 516 600z', '#fffaf3') + shape('M84 600Q92 462 214 434L262 600zM516 600Q508 462 386 434L338 600z', cloth)
      + line('M214 436L262 600M386 436L338 600', darker(cloth, 0.25), 7),
  ])()

  // Children have a single option, larger ovals set slightly further apart. The adult eyes sit
  // around x = 262 and 338, the same centres as the lenses of the glasses below, so shift both
  // together.
  const eyes = dice.pick(child ? [
    () => oval(260, 282, 13, 15, '#2d2a35') + oval(340, 282, 13, 15, '#2d2a35') + disc(265, 276, 5, '#ffffff') + disc(345, 276, 5, '#ffffff'),
  ] : [
    () => disc(262, 274, 9, '#2d2a35') + disc(338, 274, 9, '#2d2a35') + disc(265, 271, 3, '#ffffff') + disc(341, 271, 3, '#ffffff'),
    () => line('M250 277q12 -14 24 0M326 277q12 -14 24 0', '#2d2a35', 6, 'stroke-linecap="round"'),
    () => oval(262, 274, 8, 10, '#2d2a35') + oval(338, 274, 8, 10, '#2d2a35') + disc(264, 270, 3, '#ffffff') + disc(340, 270, 3, '#ffffff'),
  ])()
  // The open smile is a white shape for the teeth with the lip line over its upper edge; the
  // closed one is a single curve, red for women and girls.
  const mouth = dice.pick([
    () => shape('M270 322Q300 332 330 322Q322 352 300 352T270 322z', '#ffffff') + line('M270 322Q300 332 330 322', darker(shade, 0.2), 4, 'stroke-linecap="round"'),
    () => line('M274 326Q300 350 326 326', woman ? '#d2504a' : darker(shade, 0.25), 7, 'stroke-linecap="round"'),
  ])()
  // The empty options are there to weight the choice: two of the four entries add nothing. The
  // last gives earrings to grown women only, so for everybody else three of the four come out
  // bare.
  const extra = dice.pick([
    () => line('M232 276a30 28 0 1 0 60 0a30 28 0 1 0 -60 0M308 276a30 28 0 1 0 60 0a30 28 0 1 0 -60 0M292 272q8 -6 16 0', '#3a3f55', 5),
    () => '', () => '',
    () => woman && !child ? disc(206, 318, 7, '#ffcf5c') + disc(394, 318, 7, '#ffcf5c') : '',
  ])()

  // The neck goes before the clothes so that the collar hides its lower end. A child's neck has
  // straight sides of 66 instead of 100, which is why the clothes are placed with an offset of
  // -44. The front hair follows the face and brows to overlap the forehead, and glasses or
  // earrings go over everything. The filter drops the missing back piece of the men's styles and
  // an empty extra.
  return [
    style.back && shape(style.back, darker(hair, 0.18)),
    child ? shape('M266 330h68v66q-34 40 -68 0z', shade) : shape('M254 330h92v100q-46 60 -92 0z', shade),
    child ? at(0, -44, dress) : dress,
    disc(206, 278, 20, skin) + disc(394, 278, 20, skin),
    shape('M208 240Q206 160 300 158T392 240Q398 376 300 382Q202 376 208 240z', skin),
    fade(0.3, oval(240, 314, 20, 13, '#ff7d6b') + oval(360, 314, 20, 13, '#ff7d6b')),
    eyes,
    line('M244 246q16 -10 34 -3M322 243q18 -7 34 3', grey ? '#8a888e' : hair, woman ? 5 : 8, 'stroke-linecap="round"'),
    child ? disc(300, 304, 5, shade) : line('M298 288q-8 16 4 18', shade, 5, 'stroke-linecap="round"'),
    mouth,
    shape(style.front, hair),
    extra,
  ].filter(Boolean).join('')
}
