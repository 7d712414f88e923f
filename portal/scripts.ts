import type { Script } from './script'
import comActive from './comActive'
import house from './house'
import indexs from './indexs'
import jifen from './jifen'
import login from './login'
import update from './update'
import user from './user'
import visits from './visits'

/** One line a script: its path, and the file that answers it. */
export const scripts: Record<string, Script> = {
  '/comActive.php': comActive,
  '/house.php': house,
  '/indexs.php': indexs,
  '/jifen.php': jifen,
  '/login.php': login,
  '/update.php': update,
  '/user.php': user,
  '/visits.php': visits,
}
