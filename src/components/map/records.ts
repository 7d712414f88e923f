/** A label: its number, which begins with its kind, and its place. */
export const label = { mid: 0, mapx: 0, mapy: 0 }

/** An area with what it has to offer. */
const areaRow = alsoNamed({ ...label, areaid: '', areaname: '', count: 0 }, { count: ['house_count', 'esf_count'] })

/** What a map begins with: the areas, and the scales at which they and the houses take turns. */
export const mapBase = {
  area_center: keyed({ lng: 0, lat: 0 }),
  area_data: [areaRow],
  area_scale: 11,
  house_auto_scale: 13,
  house_scale: 14,
  house_limit: 30,
  marker_join: true,
  share: { title: '', img: '' },
}
