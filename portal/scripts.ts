import type { Script } from './script'
import all_urls from './all_urls'
import comActive from './comActive'
import esf from './esf'
import house from './house'
import index2025 from './index2025'
import indexs from './indexs'
import jifen from './jifen'
import live from './live'
import login from './login'
import news from './news'
import svideo811 from './svideo811'
import update from './update'
import user from './user'
import userCollect from './userCollect'
import visits from './visits'
import zygw from './zygw'

/** One line a script: its path, and the file that answers it. */
export const scripts: Record<string, Script> = {
  '/all_urls.php': all_urls,
  '/comActive.php': comActive,
  '/esf.php': esf,
  '/house.php': house,
  '/index2025.php': index2025,
  '/indexs.php': indexs,
  '/jifen.php': jifen,
  '/live.php': live,
  '/login.php': login,
  '/news.php': news,
  '/svideo811.php': svideo811,
  '/update.php': update,
  '/user.php': user,
  '/userCollect.php': userCollect,
  '/visits.php': visits,
  '/zygw.php': zygw,
}
