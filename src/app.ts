import { followAddress } from './platform/address'
import { closeSplash } from './platform/launch'
import { relaunch } from './platform/stack'

export function startApp() {
  relaunch('/pages/index/index')
  followAddress()
  closeSplash()
}
