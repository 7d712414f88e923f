/** What the whole client remembers of its page visits while it runs. */
export const globalData = {
  /** The present visit, and whether its end has been reported. */
  userVisitUvsid: '',
  userVisitUvsup: false,
  /** The last visit that was opened; the client closes it when it goes to the back. */
  userVisitLastId: '',
  /** Address and time, in seconds, of the last visit: the same page isn't reported twice in a row. */
  userVisitLast: { page: '', time: Date.now() / 1000 },
}
