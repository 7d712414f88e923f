/** Months as forms hold them: "2026-09". */
const monthsOf = (month: string) => {
  const [year = 0, number = 0] = month.split('-').map(Number)
  return year * 12 + number - 1
}

export const thisMonth = () => dateText().slice(0, 7)

/** How many months lie between two; negative when the second one comes first. */
export const calculateMonthDifference = (from: string, to: string) => monthsOf(to) - monthsOf(from)

export function addOneMonth(month: string) {
  const next = monthsOf(month) + 1
  return `${Math.floor(next / 12)}-${twoDigits((next % 12) + 1)}`
}
