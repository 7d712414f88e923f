/** What people are asked to film, and how many have done so. */
export const topic = { id: 0, name: '', inCount: 0 }
