import { city } from './city'
import { done, script } from './script'
import { photo } from './photo'

export default script({
  read: {
    detail_album_pre: ask => city.projects.get(ask.number('hid'))
      ? [1, 2, 3, 4, 5].map(index => ({ url: photo('facade', `${ask.text('hid')}-${ask.text('cate')}-${index}`, { w: 1280, h: 960 }) }))
      : [],
  },
  write: {
    call: () => done(),
  },
})
