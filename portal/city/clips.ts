/** What somebody has spoken, with its length in seconds. */
export interface Clip {
  url: string
  seconds: number
}

const clip = (name: string, seconds: number): Clip => ({ url: `/static/sound/${name}.mp3`, seconds })

/** Short opinions of a project. */
export const reviewClips = [clip('review1', 8), clip('review2', 12), clip('review3', 10), clip('review4', 10), clip('review5', 4), clip('review6', 18)]

/** Guides through a floor plan. */
export const guideClips = [clip('units1', 28), clip('units2', 20)]
