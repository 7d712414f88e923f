/*
 * Answers with the photos of a project's album, an empty list for an unknown project, and
 * acknowledges calls.
 */
import { city } from './city'
import { albumPhotos } from './city/floorplans'
import { done, script } from './script'

export default script({
  read: {
    detail_album_pre: ask => city.projects.get(ask.number('hid')) ? albumPhotos(ask.number('hid'), ask.text('cate')) : [],
  },
  write: {
    call: () => done(),
  },
})
