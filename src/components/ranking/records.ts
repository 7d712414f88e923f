/** A home and how often it was looked at, with its place among others. */
export const visitedHome = { no: '', title: '', hits: 0, url: '' }
