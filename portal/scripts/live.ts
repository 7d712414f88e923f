import { city } from '../city'
import { done, script } from '../script'

export default script({
  read: {
    wxSetHits: (ask) => {
      const live = city.lives.get(ask.number('id'))
      if (live) live.plays++
      return done()
    },
  },
})
