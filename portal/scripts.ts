import type { Script } from './script'

/** One line a script: its path, and the file that answers it. A file is read when it is first asked. */
export const scripts: Record<string, () => Promise<{ default: Script }>> = {
  '/all_urls.php': () => import('./all_urls'),
  '/chat.php': () => import('./chat'),
  '/comActive.php': () => import('./comActive'),
  '/esf.php': () => import('./esf'),
  '/find2025.php': () => import('./find2025'),
  '/house.php': () => import('./house'),
  '/house_find.php': () => import('./house_find'),
  '/index2025.php': () => import('./index2025'),
  '/indexs.php': () => import('./indexs'),
  '/jifen.php': () => import('./jifen'),
  '/live.php': () => import('./live'),
  '/login.php': () => import('./login'),
  '/message.php': () => import('./message'),
  '/news.php': () => import('./news'),
  '/search.php': () => import('./search'),
  '/svideo811.php': () => import('./svideo811'),
  '/update.php': () => import('./update'),
  '/user.php': () => import('./user'),
  '/userCollect.php': () => import('./userCollect'),
  '/visits.php': () => import('./visits'),
  '/zygw.php': () => import('./zygw'),
}
