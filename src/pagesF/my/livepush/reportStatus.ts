import { connection } from '@/platform/network'

const PATIENCE = 15_000
const AGAIN = 5000
/** By rooms: the newest word that hasn't arrived. */
const untold = new Map<number, { status: string; uid: number }>()

const line = () =>
  new Promise<void>(resolve => {
    if (connection.isUp()) return void setTimeout(resolve, AGAIN)
    const off = connection.on('change', isUp => {
      if (isUp) {
        off()
        resolve()
      }
    })
  })

/** Tells the portal how a broadcast stands, as soon as there is a line, also when the page has been left. Only the newest word counts. */
export async function reportStatus(id: number, status: string) {
  const isTelling = untold.has(id)
  untold.set(id, { status, uid: loginUid() })
  if (isTelling) return
  for (let word = untold.get(id); word; word = untold.get(id)) {
    const reply = await ask('/live.php', { act: 'update_status', id, ...word }, outcome, { timeout: PATIENCE })
    if (!reply) await line()
    else if (untold.get(id) === word) untold.delete(id)
  }
}
