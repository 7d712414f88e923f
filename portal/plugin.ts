import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import { buffer } from 'node:stream/consumers'
import { pipeline } from 'node:stream/promises'
import { fileURLToPath } from 'node:url'
import {
  createRunnableDevEnvironment,
  isRunnableDevEnvironment,
  normalizePath,
  resolveConfig,
  type Connect,
  type Plugin,
  type PreviewServer,
  type ViteDevServer,
} from 'vite'
import { WebSocketServer } from 'ws'

type Server = typeof import('./server/index')

const HERE = normalizePath(fileURLToPath(new URL('.', import.meta.url)))
const ENTRY = `${HERE}server/index.ts`
const ADDRESSES = /^\/(?:(?:wxPay\/)?\w+\.php$|(?:picture|tiles|uploads|broadcast|cloud|trial|topic-page|panorama|documents|share|h5|static\/h5)(?:\/|$))/

/**
 * The stand-in portal: answers beside the client, in development and for the built client alike.
 * It is loaded at the first request, and in development again whenever one of its files changes.
 */
export function portal(): Plugin {
  return {
    name: 'portal',
    // The client's files get imports by themselves. In these, `ask` is a parameter and must stay one.
    transform: {
      order: 'pre',
      handler: (code, id) => id.startsWith(HERE) ? { code: `${code}\n/*! @unimport-disable */`, map: null } : undefined,
    },
    configureServer(server) {
      const { ssr } = server.environments
      const endLines = mount(server, () => {
        if (!isRunnableDevEnvironment(ssr)) throw new Error('the portal needs an environment that runs modules')
        return ssr.runner.import<Server>(ENTRY)
      })
      server.watcher.on('change', file => {
        if (!normalizePath(file).startsWith(HERE) || !isRunnableDevEnvironment(ssr)) return
        // Some files of the city add to the tables of others, so they all begin anew, and clients come back to the new city.
        ssr.runner.clearCache()
        endLines()
      })
    },
    configurePreviewServer(server) {
      let runner: ReturnType<typeof newRunner> | undefined
      mount(server, async () => (await (runner ??= newRunner())).import<Server>(ENTRY))
    },
  }
}

/** The built client's server runs no modules of its own. */
async function newRunner() {
  const config = await resolveConfig({ configFile: false, logLevel: 'error' }, 'serve')
  const environment = createRunnableDevEnvironment('ssr', config, { hot: false })
  await environment.init()
  return environment.runner
}

/** Gives the function that ends all lines to clients. */
function mount({ middlewares, httpServer, config }: ViteDevServer | PreviewServer, load: () => Promise<Server>) {
  middlewares.use((incoming, _, next) => {
    // Not every iPhone plays WebM, and not every Chromium plays MP4.
    const { 'user-agent': browser = '' } = incoming.headers
    if (/AppleWebKit/.test(browser) && !/Chrom/.test(browser)) incoming.url = incoming.url?.replace(/^(\/static\/film\/\d+)\.webm/, '$1.mp4')
    next()
  })

  middlewares.use(async (incoming, outgoing, next) => {
    if (!ADDRESSES.test(pathOf(incoming))) return next()
    try {
      const url = addressOf(incoming)
      const { visit } = await load()
      await send(await visit(await toRequest(incoming, url), url, config.env), outgoing)
    } catch (error) {
      // A page that is left or loaded anew takes its answers no more.
      if (!outgoing.destroyed) next(error)
    }
  })

  // Other upgrades on this server are the development server's own.
  const sockets = new WebSocketServer({ noServer: true })
  httpServer?.on('upgrade', (request, stream, head) => {
    if (pathOf(request) !== config.env.VITE_SOCKET_URL) return
    load().then(({ greet }) => sockets.handleUpgrade(request, stream, head, greet), () => stream.destroy())
  })
  const endLines = () => sockets.clients.forEach(socket => socket.terminate())
  httpServer?.on('close', endLines)
  return endLines
}

const pathOf = ({ url = '' }: IncomingMessage) => url.split('?')[0] ?? ''

function addressOf(incoming: Connect.IncomingMessage): URL {
  const protocol = 'encrypted' in incoming.socket ? 'https' : 'http'
  return new URL(incoming.originalUrl ?? '/', `${protocol}://${incoming.headers.host ?? 'localhost'}`)
}

async function toRequest(incoming: IncomingMessage, url: URL): Promise<Request> {
  const { 'content-type': type = '', range = '' } = incoming.headers
  const headers = { 'content-type': type, range }
  if (incoming.method === 'GET' || incoming.method === 'HEAD') return new Request(url, { headers })
  return new Request(url, { method: incoming.method, headers, body: new Uint8Array(await buffer(incoming)) })
}

async function send(response: Response, outgoing: ServerResponse) {
  outgoing.writeHead(response.status, Object.fromEntries(response.headers))
  if (response.body) await pipeline(Readable.from(response.body), outgoing)
  else outgoing.end()
}
