/** How long the light stays on a cell, in ms. */
export const STEP = 150

/** The prizes in the light's order, from the top left; the button is in their middle. */
const ring = [0, 1, 2, 5, 8, 7, 6, 3]

/** The button itself, and no prize at all, lie on the last cell. */
export const cellOf = (won: number) => (won === 4 || won === -1 ? 8 : won)

/** The cells that the light passes: three rounds, and on to where it rests. */
export const walkTo = (cell: number) => Array.from({ length: 25 + Math.max(0, ring.indexOf(cell)) }, (_, step) => ring[step % 8]!)
