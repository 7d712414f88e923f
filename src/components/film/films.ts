import { recover } from '@/platform/sound'

/** What a film does: "continue" plays on after a pause, "stop" begins anew the next time. */
export type PlayState = 'play' | 'continue' | 'pause' | 'stop'

export const isPlaying = (state: string) => state === 'play' || state === 'continue'

/** Starts a player, also one whose film couldn't be had before. When it may not begin by itself, it waits for a touch. */
export function startPlayer(player: HTMLVideoElement, wait: () => void) {
  recover(player)
  return player.play()?.catch((reason: Error) => reason.name !== 'AbortError' && wait())
}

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
