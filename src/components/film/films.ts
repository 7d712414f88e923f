import { loadByTouch, recover } from '@/platform/sound'

/** What a film does: "continue" plays on after a pause, "stop" begins anew the next time. */
export type PlayState = 'play' | 'continue' | 'pause' | 'stop'

export const isPlaying = (state: string) => state === 'play' || state === 'continue'

/** Starts a player, also one whose film couldn't be had before. When it may not begin by itself, it waits for a touch. */
export function startPlayer(player: HTMLVideoElement | null, wait: () => void) {
  if (player) recover(player)
  return player?.play()?.catch((reason: Error) => reason.name !== 'AbortError' && wait())
}

export const newPlayer = () =>
  Object.assign(document.createElement('video'), { preload: 'auto', loop: true, playsInline: true, disablePictureInPicture: true })

/**
 * A feed's players go from film to film: where each needs a touch before it begins by itself, one touch is enough for all films.
 * There are enough for three feeds, one over the other: that of a film, of its author, and of another one there.
 */
export const idlePlayers = Array.from({ length: 12 }, newPlayer)
loadByTouch(...idlePlayers)

/** What the player of a feed reads of a film. */
export interface Playable {
  id: number
  /** Empty for something else, which then stands in the feed's slot `still`. */
  video: string
  duration: number
  thumb: string
  title?: string
}

/** What a feed adds to each film that it gets. */
export interface Showing {
  state: PlayState
  /** Films may come twice, so their ids don't tell them apart. */
  key: number
  /** It is the one on the screen. */
  isShown: boolean
  /** Films near that one have a player and what lies over them. */
  hasPlayer: boolean
  hasOverlay: boolean
}
