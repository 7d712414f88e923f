/*
 * Carries pictures, films and panoramas between a listing and the form that edits it.
 * `storedMedia` reads what is attached and shapes it for the form. `takeMedia` goes the other way
 * and attaches uploads, which exist before the form is sent, by writing the listing's id into
 * their `homeId`.
 */
import { homeFilms, homePhotos, homePhotosOf, newPhotos, panoramas, photoKinds, showMedia } from '../city/homeForms'
import type { Listing } from '../city/offering'
import type { Ask } from '../script'

/** What a form shows of the pictures and films that a listing has. */
export function storedMedia(listing: Listing, origin: string) {
  const photos = (kind: number) =>
    homePhotosOf(listing, kind).map(({ id, cover, url }) => ({ imgtype: kind, type: 'old', id, src: url, big: url, ifface: Number(cover) }))
  // An empty slot gives an empty object, so the form gets one for each of the two films.
  const film = (slot: number) => homeFilms.rows.find(row => row.homeId === listing.id && row.slot === slot) ?? {}
  const vr = panoramas.rows.find(({ homeId }) => homeId === listing.id)
  return {
    photos,
    video1: film(1), video2: film(2),
    vrId: vr?.id ?? 0, vrUrl: vr ? vr.link.replace(/^\//, `${origin}/`) : '', vrImg: vr?.url ?? '',
  }
}

/** Takes the pictures and films that came before the form itself. */
export function takeMedia(ask: Ask, listing: Listing) {
  homePhotosOf(listing, photoKinds.home)
  for (const pair of ask.list('facestr')) {
    const [id, cover] = pair.split('|').map(Number)
    const row = homePhotos.get(id ?? 0)
    // A picture of another listing is skipped. "12|1" makes picture 12 a cover, and "12|0" takes
    // that away.
    if (row?.homeId === listing.id) row.cover = cover === 1
  }
  for (const row of newPhotos(listing, ask.numbers('imgids'))) row.homeId = listing.id
  const vr = panoramas.get(ask.number('vrid'))
  if (vr && !vr.homeId) {
    // The old panorama goes before the new one gets its `homeId`; the other way round, the new one
    // would be removed too.
    panoramas.where(({ homeId }) => homeId === listing.id).forEach(({ id }) => panoramas.remove(id))
    vr.homeId = listing.id
  }
  // Only films that the listing's own publisher uploaded and that belong to no home yet are taken.
  const films = homeFilms.some([ask.number('vid1'), ask.number('vid2')]).filter(({ userId, homeId }) => userId === listing.userId && !homeId)
  for (const film of films) film.homeId = listing.id
  showMedia(listing)
  for (const film of films) film.thumb = listing.thumb
}
