import { alsoNamed, asCame } from '@/common/fill'

/** Another home on a card; a price that is no number stands there as it came. */
export const stripHome = alsoNamed(
  { id: 0, thumb: '', title: '', address: '', labels: [''], price: asCame as string | number, area: '', price_tip: '' },
  { thumb: ['photo'], price: ['rprice'] },
)

/** Rooms, halls and baths for `<figure-row>`; a home has rooms in any case. */
export const roomParts = (rooms: number, halls: number, baths: number) =>
  [{ value: rooms, unit: '室' }, { value: halls, unit: '厅' }, { value: baths, unit: '卫' }].filter(({ value, unit }) => value || unit === '室')

/** What a listing's record says of its loan: reference figures, the sliders' ranges and starting pairs, yearly rates by term. */
export const loanRecord = {
  shoufu: 0,
  yuegong: 0,
  calculatorSfmm: [0],
  calculatorSfdef: [0],
  calculatorSjmm: [0],
  calculatorSjdef: [0],
  lilv1: 0,
  lilv2: 0,
  lilv3: 0,
  lilv4: 0,
  calculatorDesc: '',
  calculatorChat: '',
}
