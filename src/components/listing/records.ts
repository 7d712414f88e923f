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
