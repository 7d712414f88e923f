/*
 * Gathers the handlers of the hub, its feed and the list into one script.
 */
import { home_lists } from './esf2025/feed'
import { home_base, home_middles } from './esf2025/hub'
import { list_base, list_data } from './esf2025/list'
import { script } from '../script'

export default script({
  read: {
    home_base,
    home_middles,
    home_lists,
    list_base,
    list_data,
  },
})
