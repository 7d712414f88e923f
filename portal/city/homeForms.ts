import { photo } from '../photo'
import { filmOf, shopFilm } from './films'
import type { Listing } from './offering'
import { shops } from './shops'
import { Table } from './table'

/** What the publisher of a home has told of it, field by field as the form sent it. */
export const homeForms = new Map<number, Record<string, string>>()

/** Kinds of the pictures that go with a home. */
export const photoKinds = { home: 1, plan: 4, estate: 5, around: 6 } as const

/** Pictures of homes. Those that have come for a form which isn't saved yet belong to no home. */
export const homePhotos = new Table<{ homeId: number, kind: number, cover: boolean, url: string }>(45001)
export const panoramas = new Table<{ homeId: number, link: string, url: string }>(46001)
/** Slot 1 shows the home, slot 2 what is around it. */
export const homeFilms = new Table<{ homeId: number, userId: number, slot: number, key: string, url: string, thumb: string }>(47001)

const drawn = new Set<number>()

/** The pictures of a home of one kind; those that it has had from the start get their ids when they are first asked for. */
export function homePhotosOf(home: Listing, kind: number) {
  if (!drawn.has(home.id) && !homeForms.has(home.id)) {
    home.photos.forEach((url, index) => homePhotos.add({ homeId: home.id, kind: photoKinds.home, cover: index === 0, url }))
  }
  drawn.add(home.id)
  return homePhotos.where(row => row.homeId === home.id && row.kind === kind).sort((a, b) => a.id - b.id)
}

/** Lists and pages show the pictures and films that the home has now. */
export function showMedia(home: Listing) {
  const photos = homePhotosOf(home, photoKinds.home)
  const first = photos.find(({ cover }) => cover) ?? photos[0]
  home.photos = [...first ? [first.url] : [], ...photos.filter(row => row !== first).map(({ url }) => url)]
  home.thumb = first?.url ?? photo('type' in home ? 'shop' : 'room', home.id, { w: 640, h: 480 })
  Object.assign(home, { has: { ...home.has, vr: panoramas.rows.some(({ homeId }) => homeId === home.id), video: homeFilms.rows.some(({ homeId }) => homeId === home.id) } })
}

/** Homes to try the forms out with, which have everything. */
for (const [homeId, slot] of [[10023, 1], [10023, 2], [20049, 1]] as const) {
  homeFilms.add({ homeId, userId: 2, slot, key: '', url: filmOf(homeId + slot).video, thumb: photo('room', `${homeId}-${slot}`, { w: 640, h: 400 }) })
}
panoramas.add({ homeId: 10023, link: '/panorama/10023', url: photo('room', '10023-1', { w: 1280, h: 960 }) })
for (const [kind, picture] of [[photoKinds.estate, 'estate'], [photoKinds.estate, 'facade'], [photoKinds.around, 'school']] as const) {
  homePhotos.add({ homeId: 10023, kind, cover: false, url: photo(picture, 10023, { w: 1280, h: 960 }) })
}

/** Shops have the same. */
for (const { id, userId, has, photos: [thumb = ''] } of shops.rows) {
  if (has.video) homeFilms.add({ homeId: id, userId, slot: 1, key: '', url: shopFilm, thumb })
  if (has.vr) panoramas.add({ homeId: id, link: `/panorama/${id}`, url: thumb })
}
