/** A number as a whole number and the power of ten that it was multiplied by. */
function whole(n: number) {
  const [digits = '', power = '0'] = String(n).split('e')
  const places = Math.max(0, (digits.split('.')[1]?.length ?? 0) - Number(power))
  return { int: Number(`${digits}e${Number(power) + places}`), scale: 10 ** places }
}

function sum(a: number, b: number, sign: 1 | -1) {
  const [x, y] = [whole(a), whole(b)]
  const scale = Math.max(x.scale, y.scale)
  return (x.int * (scale / x.scale) + sign * y.int * (scale / y.scale)) / scale
}

/** Reckoning that is exact on decimal fractions: 0.1 + 0.2 is 0.3. */
export const floatNumObj = {
  add: (a: number, b: number) => sum(a, b, 1),
  subtract: (a: number, b: number) => sum(a, b, -1),
  multiply(a: number, b: number) {
    const [x, y] = [whole(a), whole(b)]
    return (x.int * y.int) / (x.scale * y.scale)
  },
  divide(a: number, b: number) {
    const [x, y] = [whole(a), whole(b)]
    return (x.int / y.int) * (y.scale / x.scale)
  },
}

/** The number that a text such as "8,500" stands for; 0 when it is none. */
export const numberIn = (text: string | number) => Number(String(text).replaceAll(',', '')) || 0

/** A value as a rounded number; what isn't a number reads as 0. */
export function roundFixed(value: unknown, digits = 2) {
  const power = 10 ** digits
  return Math.round(((Number(value) || 0) + Number.EPSILON) * power) / power
}
