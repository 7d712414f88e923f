/*
 * Draws one picture for each facility in the table, from its icon and colour.
 */
import { accent, blue, green, orange, violet } from '../draw.mjs'
import { feature } from '../marks.mjs'

/** What a shop may have. */
const facilities = { water: ['drop', blue], gas: ['flame', accent], flue: ['wind', violet], power: ['lightning', orange], toilet: ['toilet', blue], cooling: ['snowflake', blue], parking: ['letter-circle-p', green], lift: ['elevator', green] }

/**
 * The key becomes the file name: water gives static/shop/water.png.
 */
export default Object.fromEntries(Object.entries(facilities).map(([name, [icon, colour]]) => [`static/shop/${name}.png`, feature(icon, colour)]))
