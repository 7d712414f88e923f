/** How much there is of one kind, or in one month. */
export const part = { name: '', value: 0 }

/** Homes by price, size and rooms: how many there are, and how often they were looked at. */
export const spread = {
  price_section_data: [part],
  price_section_hits: [part],
  area_section_data: [part],
  area_section_hits: [part],
  units_section_data: [part],
  units_section_hits: [part],
}
