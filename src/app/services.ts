/*
 * Starts what runs beside the pages: push messages, the report of the launch and the loading of
 * pages ahead of use. `startServices` sets the push handlers first and then hands on the push that
 * launched the client, so that its click finds a handler. A click goes through `read`, which gives
 * the mark to report and the page to open. The click report and `logDevice` share one device
 * record, which is undefined without consent; its fields then drop out of both requests.
 */
import { doRequest } from '@/common/api'
import { getIdfa } from '@/common/device'
import { fill } from '@/common/fill'
import { clientBindUser } from '@/common/login'
import { loginUid } from '@/common/loginUser'
import { getRealPage, redirectUrl } from '@/common/navigation'
import { isEmptys } from '@/common/rules'
import { loadTable, warmPages } from '@/pages'
import { keepInstallSource } from '@/platform/attribution'
import { loadPatiently } from '@/platform/code'
import { deviceUuid, getSystemInfo, osName, packageInfo } from '@/platform/device'
import { parsed } from '@/platform/json'
import { askPrivacy, launchInfo, privacyAgreed } from '@/platform/launch'
import { openFromOutside } from '@/frame/outside'
import { healPictures } from '@/platform/pictures'
import { clickPush, createChannel, createLocalNotification, getClientId, onPushClick, onPushReceive, type PushMessage } from '@/platform/push'
import { hearTrialPage } from '@/platform/trialPage'

/**
 * What the client does beside its pages, for as long as it runs. The user and the device are those of the launch, but what is
 * pushed is for whoever is logged in.
 */
export function startServices(uid: number, launchPush: string) {
  // Without the user's consent nothing is read from the device.
  const device = privacyAgreed() ? { ...getSystemInfo(), uuid: deviceUuid(), imei: '' } : undefined

  if (osName === 'Android') registerChatChannel()
  onPushReceive(message => {
    // An iPhone has shown a message with a block of its own already.
    if (device?.platform !== 'ios' || !message.aps) showPush(message)
  })
  onPushClick(({ payload, shown }) => {
    // Mark and page are independent: a push may report without opening anything, or open a page
    // without a report.
    const { mark, pagePath } = read(payload)
    if (!isEmptys(mark)) {
      const { uuid, deviceBrand: brand, deviceModel: model, platform } = device ?? {}
      doRequest({ url: '/index2025.php', data: { ac: 'clickPush', mark, uid, uuid, brand, model, platform, version: packageInfo.version } })
    }
    if (pagePath) setTimeout(() => openFromOutside(() => redirectUrl(getRealPage(pagePath)), { shown }), 300)
  })
  hearTrialPage()
  healPictures()
  if (launchPush) clickPush({ title: '', content: '', payload: launchPush })

  // A failed load of the table is swallowed here, so it can't surface as an unhandled rejection.
  // The pages follow three seconds later, out of the way of the launch.
  if (import.meta.env.PROD) {
    loadTable().catch(() => {})
    setTimeout(() => void loadPatiently(warmPages), 3000)
  }
  keepInstallSource()
  logDevice(uid, device)
  askPrivacy()
  // `loginUid()` is read when the id has arrived, so a login or logout in the first seconds
  // counts, unlike the `uid` of the launch.
  if (device) setTimeout(() => getClientId().then(id => clientBindUser(loginUid(), id), error => console.warn('push client:', error)), 5000)
}

type Device = ReturnType<typeof getSystemInfo> & { uuid: string; imei: string }

function logDevice(uid: number, device?: Device) {
  const { appid, version, origin, channel } = packageInfo
  const data = {
    act: 'setLog',
    uid,
    appid,
    version,
    deviceid: device?.deviceId,
    device_uuid: device?.uuid,
    imei: device?.imei,
    idfa: getIdfa(),
    brand: device?.deviceBrand,
    model: device?.deviceModel,
    pixel_ratio: device?.pixelRatio,
    screen_width: device?.screenWidth,
    screen_height: device?.screenHeight,
    system: device?.system,
    platform: device?.platform,
    osname: device?.osName,
    osversion: device?.osVersion,
    clientid: '',
    token: '',
    cnum: 0,
    launcher: launchInfo.launcher,
    origin,
    channel,
    ymchannel: '',
  }
  // The method has to be given: `doRequest` sends a GET by default and, unlike `ask`, doesn't
  // infer a write from `act`.
  doRequest({ url: '/update.php', method: 'POST', data })
}

/**
 * A failure ends in a warning, since the push handlers are set after this call and an exception
 * would leave the client without them.
 */
function registerChatChannel() {
  try {
    createChannel({ id: 'chat', description: '微聊通知', sound: 'pushsound', lights: true, vibration: true, importance: 3, lockscreenVisibility: 0 })
  } catch (error) {
    console.warn('铃声自定义错误:', error)
  }
}

/**
 * The payload travels as text and `read` parses it again at the click: `{ pagePath: '/a' }` goes
 * out as `{"pagePath":"/a"}`.
 */
const showPush = ({ title, content, payload }: PushMessage) =>
  createLocalNotification({ title, content, payload: typeof payload === 'string' ? payload : JSON.stringify(payload) })

/** What a push asks for: the page to open, and the server's mark to report. */
const read = (payload: PushMessage['payload']) => fill({ mark: '', pagePath: '' }, typeof payload === 'string' ? parsed(payload) : payload)
