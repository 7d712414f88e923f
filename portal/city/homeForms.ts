import { photo } from '../photo'
import { filmOf, shopFilm } from './films'
import { rents, sales } from './listings'
import type { Listing } from './offering'
import { shops } from './shops'
import { Table } from './table'
import { TRIAL_AGENT } from './users'

/** What the publisher of a home has told of it, field by field as the form sent it. */
export const homeForms = new Map<number, Record<string, string>>()

/** Kinds of the pictures that go with a home. */
export const photoKinds = { home: 1, plan: 4, estate: 5, around: 6 } as const

/** Pictures of homes. Those that have come for a form which isn't saved yet belong to no home. */
export const homePhotos = new Table<{ homeId: number; kind: number; cover: boolean; url: string }>(45001)
export const panoramas = new Table<{ homeId: number; link: string; url: string }>(46001)
/** Slot 1 shows the home, slot 2 what is around it. */
export const homeFilms = new Table<{ homeId: number; userId: number; slot: number; key: string; url: string; thumb: string }>(47001)

const drawn = new Set<number>()

/** The pictures of a home of one kind; those that it has had from the start get their ids when they are first asked for. */
export function homePhotosOf(home: Listing, kind: number) {
  if (!drawn.has(home.id) && !homeForms.has(home.id)) {
    home.photos.forEach((url, index) => homePhotos.add({ homeId: home.id, kind: photoKinds.home, cover: index === 0, url }))
  }
  drawn.add(home.id)
  return homePhotos.where(row => row.homeId === home.id && row.kind === kind).sort((a, b) => a.id - b.id)
}

/** The photos that came for a home's form, without those that it has: whoever got no answer sends them again. */
export const newPhotos = (home: Listing, ids: readonly number[]) =>
  homePhotos.some(ids).filter(({ homeId, kind, url }) => !homeId && !homePhotosOf(home, kind).some(photo => photo.url === url))

/** Lists and pages show the pictures and films that the home has now. */
export function showMedia(home: Listing) {
  const photos = homePhotosOf(home, photoKinds.home)
  const first = photos.find(({ cover }) => cover) ?? photos[0]
  home.photos = [...first ? [first.url] : [], ...photos.filter(row => row !== first).map(({ url }) => url)]
  home.thumb = first?.url ?? photo('type' in home ? 'shop' : 'room', home.id, { w: 640, h: 480 })
  const vr = panoramas.rows.some(({ homeId }) => homeId === home.id)
  const video = homeFilms.rows.some(({ homeId }) => homeId === home.id)
  Object.assign(home, { has: { ...home.has, vr, video } })
}

/** What a home or a shop has shown from the start is kept like what a form sends; otherwise its next change would lose it. */
function keep({ id, userId, has, photos: [thumb = ''] }: Listing, url: string) {
  if (has.video) homeFilms.add({ homeId: id, userId, slot: 1, key: '', url, thumb })
  if (has.vr) panoramas.add({ homeId: id, link: `/panorama/${id}`, url: thumb })
}
for (const home of [...sales.rows, ...rents.rows]) keep(home, filmOf(home.id).video)
for (const shop of shops.rows) keep(shop, shopFilm)
for (const { id, has, floorplan } of sales.rows) if (has.units) homePhotos.add({ homeId: id, kind: photoKinds.plan, cover: false, url: floorplan })

/** A home to try the form out with, which has everything. */
homeFilms.add({ homeId: 10023, userId: TRIAL_AGENT, slot: 2, key: '', url: filmOf(10025).video, thumb: photo('room', '10023-2', { w: 640, h: 400 }) })
for (const [kind, picture] of [[photoKinds.estate, 'estate'], [photoKinds.estate, 'facade'], [photoKinds.around, 'school']] as const) {
  homePhotos.add({ homeId: 10023, kind, cover: false, url: photo(picture, 10023, { w: 1280, h: 960 }) })
}
