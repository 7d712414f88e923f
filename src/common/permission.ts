import { askPermission } from '@/platform/permission'
import { appName } from './constants'
import { showAlert } from './messages'

const names = { camera: '相机', album: '相册', record: '麦克风', location: '位置信息' }

/** Whether the client may use a part of the phone. A user who has refused it reads where to allow it. */
export async function mayUse(part: keyof typeof names) {
  const allowed = await askPermission(part)
  if (!allowed) showAlert(`请在手机设置中允许${appName}使用${names[part]}`)
  return allowed
}
