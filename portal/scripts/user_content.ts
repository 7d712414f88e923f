/*
 * Connects the requests of a user's home page to their handlers. The lists settle whose page it is
 * through owner first, so an unknown homeuid is refused in the same way for each of them.
 */
import { refused, script } from '../script'
import { answersOf, cardOf, hideContent, livesOf, postsOf, setViewHits } from '../shared/homes'
import { firmOf, home, owner } from './user_content/home'
import { base, pubContent, pubVideo } from './user_content/publish'
import { link } from '../links'

export default script({
  read: {
    base,
    user_home: home,
    user_content_list: ask => postsOf(ask, owner(ask).id),
    user_live_list: ask => livesOf(ask, owner(ask).id),
    user_ask_list: ask => answersOf(ask, owner(ask).id),
    // The id is 0 when no homeuid came, since owner then gives the blank visitor, and there is no
    // page to make a card for.
    share_code: ask => {
      const { id } = owner(ask)
      return id ? { code: cardOf(ask, link.user(id), id, firmOf(id)) } : refused('请先登录')
    },
  },
  write: { pubContent, hideContent, setViewHits },
  upload: { pubVideo },
})
