/*
 * Sends each request to its handler by the first part of the path, and each socket message to the
 * two listeners. `visit` looks among the doors first and leaves other `.php` addresses to the
 * scripts; what nobody takes ends as a 404. Map tiles and pictures are drawn here, by modules that
 * load when they are first asked for.
 */
import type { WebSocket } from 'ws'
import { documentPage } from '../pages/document'
import { panoramaPage } from '../pages/panorama'
import { termsPage } from '../pages/terms'
import { toolPage } from '../pages/tool'
import { topicPage } from '../pages/topic'
import { answerStream } from '../shared/assistant/stream'
import { hear } from '../shared/conversation'
import { hearRoom } from '../shared/liveRoom'
import { trialPage } from '../trial'
import { answer, type Env } from './answer'
import { broadcast } from './broadcast'
import { cloud } from './cloud'
import { greet as greetLine } from './socket'
import { serveUpload } from './uploads'

/**
 * Heartbeats and messages without `ac` are answered in the socket module and don't come here. If
 * the first listener throws, the second doesn't get the message.
 */
export const greet = (socket: WebSocket) => greetLine(socket, message => {
  hear(message)
  hearRoom(message)
})

type Door = (request: Request, url: URL, env: Env) => Response | Promise<Response>

/** What the portal answers besides its scripts, by the first part of the address. */
const doors: Record<string, Door> = {
  picture: (_, url) => drawn(url),
  tiles: (_, url) => mapTile(url),
  broadcast,
  uploads: serveUpload,
  cloud,
  'ai_agent_chat.php': answerStream,
  trial: trialPage,
  'topic-page': (_, url) => topicPage(url),
  panorama: (_, url) => panoramaPage(url),
  documents: (_, url) => documentPage(url),
  // The terms get only those addresses for which the tool page gives null or undefined.
  h5: (_, url) => toolPage(url) ?? termsPage(url),
  // A shared page opens in the client itself.
  share: (_, { origin, pathname, search }) => Response.redirect(`${origin}/#${shared[pathname] ?? pathname.slice('/share'.length)}${search}`),
}

/** Shared pages whose addresses name no page of the client. */
const shared: Record<string, string> = {
  '/share/app': '/pages/index/index',
  '/share/app/house/house_zhengjian.php': '/pagesD/index/find_credentials',
}

export const visit: Door = (request, url, env) => {
  const [, first = ''] = url.pathname.replace(/^\/static/, '').split('/')
  // A door goes before the scripts, so `/ai_agent_chat.php` reaches its stream and not `answer`.
  const door = doors[first] ?? (url.pathname.endsWith('.php') ? answer : undefined)
  return door?.(request, url, env) ?? new Response('没有这个页面', { status: 404 })
}

const mapPicture = (file: Uint8Array<ArrayBuffer>) => new Response(file, { headers: { 'content-type': 'image/png', 'cache-control': 'max-age=86400' } })

/**
 * Knows two forms of address: `around/LNG,LAT.png` for one picture around a point, and look,
 * scale, column and row for a tile.
 */
async function mapTile({ pathname }: URL): Promise<Response> {
  const [, lng, lat] = /around\/(-?\d+(?:\.\d+)?),(-?\d+(?:\.\d+)?)\.png$/.exec(pathname) ?? []
  // Both are still strings here, so a coordinate of "0" counts as given.
  if (lng && lat) {
    const { mapAround } = await import('../tiles/around')
    return mapPicture(mapAround({ lng: Number(lng), lat: Number(lat) }, 375, 180))
  }
  const { isLook, tile } = await import('../tiles')
  const [, , look = '', ...place] = pathname.replace(/\.png$/, '').split('/')
  // A part that is absent becomes -1 and fails the range check below; one that is no number
  // becomes NaN and fails as no integer.
  const [scale = -1, column = -1, row = -1] = place.map(Number)
  // A scale has 2 ** scale columns and as many rows: at scale 3 they run from 0 to 7, and column 8
  // is a 404.
  const isThere = isLook(look) && [scale, column, row].every(Number.isInteger)
    && scale >= 0 && scale <= 18
    && Math.min(column, row) >= 0 && Math.max(column, row) < 2 ** scale
  return isThere ? mapPicture(tile(look, scale, column, row)) : new Response('没有这块地图', { status: 404 })
}

async function drawn({ pathname, searchParams }: URL): Promise<Response> {
  const { isPictureKind, picture } = await import('../pictures')
  const [, , kind = '', file = ''] = pathname.split('/')
  if (!isPictureKind(kind)) return new Response('没有这种图片', { status: 404 })
  // A size that is absent, zero or no number becomes undefined.
  const size = (name: string) => Number(searchParams.get(name)) || undefined
  // The name is decoded after the path was split, so an encoded slash stays part of it.
  const svg = picture(kind, decodeURIComponent(file.replace(/\.svg$/, '')), {
    w: size('w'),
    h: size('h'),
    text: searchParams.get('text') ?? undefined,
  })
  return new Response(svg, { headers: { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' } })
}
