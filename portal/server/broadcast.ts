import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { videoTrack } from '../../src/platform/live/webm'
import { filePart } from './filePart'
import { shifted, withLength } from './webm'

/** With how many pieces a viewer begins. */
const AHEAD = 2
/** Nobody waits longer for a phone that says nothing. */
const STAYS_AWAY = 15000

/** What somebody on air sends, in pieces: viewers get it as it comes, and it stays as the replay. */
class Broadcast {
  readonly key = randomUUID()
  private header = new Uint8Array()
  private pieces: Uint8Array[] = []
  private run = ''
  private latest: Uint8Array = new Uint8Array()
  /** What of this run is still on its way comes too late. */
  private ended = ''
  /** What the times of this run's pieces begin from: after a break they go on where the last run has ended. */
  private shift = 0
  private end = 0
  private silence?: NodeJS.Timeout
  private isTurned = false
  private readonly viewers = new Set<ReadableStreamDefaultController<Uint8Array>>()
  onAir = false

  get exists() {
    return this.header.length > 0
  }

  get isAhead() {
    return this.pieces.length >= AHEAD
  }

  take(run: string, bytes: Uint8Array) {
    // A piece is sent until its answer comes, so it may come twice.
    if (run === this.ended || (run === this.run && Buffer.compare(bytes, this.latest) === 0)) return
    this.latest = bytes
    this.onAir = true
    clearTimeout(this.silence)
    this.silence = setTimeout(() => this.rest(), STAYS_AWAY)
    // The first piece of a run is the header of a film; one is enough, as all runs are of one kind.
    if (run !== this.run) {
      this.run = run
      this.shift = this.end
      if (!this.exists) this.header = new Uint8Array(bytes)
      // Which track is which depends on what a browser has first: a picture or a sound.
      this.isTurned = videoTrack(bytes) !== videoTrack(this.header)
      return
    }
    const piece = shifted(bytes, this.shift, this.isTurned)
    this.end = piece.end
    this.pieces.push(piece.bytes)
    this.viewers.forEach(viewer => viewer.enqueue(piece.bytes))
  }

  /** The film from now on, as long as the broadcast lasts. */
  watch() {
    let own: ReadableStreamDefaultController<Uint8Array> | undefined
    return new ReadableStream<Uint8Array>({
      start: viewer => {
        own = viewer
        viewer.enqueue(this.header)
        this.pieces.slice(-AHEAD).forEach(piece => viewer.enqueue(piece))
        this.viewers.add(viewer)
      },
      cancel: () => void (own && this.viewers.delete(own)),
    })
  }

  pause() {
    this.ended = this.run
    this.rest()
  }

  /** Viewers learn by the film's end that nothing comes for now. */
  private rest() {
    clearTimeout(this.silence)
    this.onAir = false
    this.viewers.forEach(viewer => viewer.close())
    this.viewers.clear()
  }

  replay = () => Buffer.concat([withLength(this.header, this.end), ...this.pieces])
}

const broadcasts = new Map<number, Broadcast>()

export const broadcastOf = (liveId: number) => {
  const found = broadcasts.get(liveId) ?? new Broadcast()
  broadcasts.set(liveId, found)
  return found
}

const film = { 'content-type': 'video/webm', 'cache-control': 'no-store' }

/** `/broadcast/ROOM` is what is on air, and `/broadcast/ROOM/replay` what was; who sends something has a key. */
export async function broadcast(request: Request, { pathname, searchParams }: URL): Promise<Response> {
  const [, , room, kind] = pathname.split('/')
  const found = broadcasts.get(Number(room))
  if (request.method === 'POST') {
    if (!found || searchParams.get('key') !== found.key) return new Response('无权推流', { status: 403 })
    found.take(searchParams.get('run') ?? '', new Uint8Array(await request.arrayBuffer()))
    return new Response()
  }
  if (kind === 'replay' && found?.exists) return filePart(found.replay(), request, film)
  // A player that gets too little at first stands still for good.
  while (found?.onAir && !found.isAhead) await wait(200)
  return found?.onAir ? new Response(found.watch(), { headers: film }) : new Response('没有直播', { status: 404 })
}
