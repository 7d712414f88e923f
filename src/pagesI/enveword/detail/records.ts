import { gameEstate } from '@/pagesI/components/games/records'

export const wordEnvelope = {
  title: '口令红包', banner: [''], usercount: '', sharecount: '', hits: '', start_time: '', end_time: '',
  adtitle: '', adslides: [{ img: '', url: '' }], video_url: '', video_thumb: '', envelogo: '', envename: '',
  /** What has to be said, and its size on a screen that is 750 wide. */
  word: '', fontsize: 36,
  /** "nostart" or "end"; anything else is running. */
  stating: '',
  /** The user's own claim; 0 for none yet, and -1 until that is known. */
  joinid: -1, joinurl: '', jointext: '', kaiimg: '',
  house: gameEstate, adcontent: '', adurl: '', appimg: '', appurl: '', rules: '', share: { ...shareData, wxapp: false },
}

/** Somebody who has got an envelope, and how it was won. */
export const winner = { headimg: '', nickname: '', money: '', voice: '', duration: '', create_time: '' }
