/** Walks through the city's homes, as `scripts/pictures/films.mjs` has drawn them: how long each one lasts. */
const seconds = [14.6, 11.8, 14.6, 14.6, 11.8, 14.6]

/** The same through a shop. */
export const shopFilm = '/static/film/7.webm'

/** The film of a record that has none of its own. */
export function filmOf(id: number) {
  const place = id % seconds.length
  return { video: `/static/film/${place + 1}.webm`, duration: seconds[place] ?? 0 }
}
