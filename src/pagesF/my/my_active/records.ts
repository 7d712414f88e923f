export const VIDEO = 4

export const postItem = {
  /** `VIDEO` or another kind. */
  type: 0,
  title: '',
  url: '',
  /** A video's cover. */
  thumb: '',
  photo_list: [''],
  topic: { name: '', url: '' },
  create_time: '',
  commentCount: tally,
  supportCount: tally,
}
