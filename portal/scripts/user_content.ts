import { city } from '../city'
import { done, script } from '../script'

export default script({
  write: {
    setViewHits: (ask) => {
      city.posts.some(ask.numbers('ids')).forEach(post => post.plays++)
      return done()
    },
  },
})
