import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import { Accounts } from './accounts'
import { Connection } from './connection'
import { serveDevelopment } from './development'
import { features } from './features'
import { Files } from './files'
import { FolderTaken, lockFolder } from './folderLock'
import { Newcomers } from './newcomers'
import { loadTables } from './tables'
import { Tickets } from './tickets'
import { serveClient } from './web'
import { World } from './world'

export interface ServerOptions {
  /** 0 chooses a free port. */
  port: number
  host?: string
  /** Folder with the players' files. */
  data: string
  /** Folder of the built client. Without one, the client is served from its sources and reloads when they change. */
  client?: string
  /** Without a built client: updates the generated files after the start, as their sources may have changed before. */
  catchUp?: boolean
  /** Lets players use debug commands. */
  debug?: boolean
  /** New players skip the tutorial. */
  taught?: boolean
  /** Seconds between two heartbeats. */
  heartbeat?: number
  /** How many new heroes an address may create per minute. */
  newcomers?: number
  /** Further origins whose pages may connect, such as `https://game.example`. */
  origins?: readonly string[]
}

const largestRequest = 64 * 1024
/** How long a browser can reuse an idle connection, in milliseconds. On a slow line, each new one takes seconds. */
const idleTime = 60_000
/** How many files the server can open besides its connections. */
const filesAtOnce = 256

/**
 * The system limits connections together with the open files, and without files the server could save nothing. So near
 * the limit, each new connection takes the place of the oldest guest, a connection over which nobody plays. Returns the
 * guests, and `Connection` takes out those who log in.
 */
function limitConnections(http: Server) {
  const { userLimits } = process.report.getReport() as { userLimits?: { open_files: { soft: unknown } } }
  const handles = Number(userLimits?.open_files.soft) || Number.POSITIVE_INFINITY
  const most = Math.max(handles - filesAtOnce, Math.floor(handles / 2))
  const guests = new Set<Duplex>()
  let open = 0
  http.on('connection', socket => {
    open++
    guests.add(socket)
    socket.once('close', () => {
      open--
      guests.delete(socket)
    })
    if (open <= most) return
    const [oldest] = guests
    guests.delete(oldest!)
    oldest!.destroy()
  })
  return guests
}

/**
 * Refuses foreign pages, which could reach this server from a player's browser. Clients without an origin aren't
 * browsers.
 */
const isWelcome = ({ headers: { host, origin } }: IncomingMessage, origins: readonly string[]) =>
  !origin ||
  origins.includes(origin) ||
  (URL.canParse(origin) && new URL(origin).host === host?.toLowerCase())

/** A player's address. A proxy on this machine passes it on in a header, as the last one. */
function addressFrom({ headers, socket: { remoteAddress = '', localAddress } }: IncomingMessage) {
  const named = String(headers['x-forwarded-for'] ?? '').split(',')
  return (remoteAddress === localAddress && named.at(-1)!.trim()) || remoteAddress
}

/** The address for a browser on this machine. */
function addressOf(host: string, port: number) {
  const name = host === '0.0.0.0' || host === '::' ? 'localhost' : host
  return `http://${name.includes(':') ? `[${name}]` : name}:${port}/`
}

/** Serves the client, the account service and the game session on one port. */
export async function startServer(options: ServerOptions) {
  const { port, host = '127.0.0.1', data, client, debug = false, taught, heartbeat = 10 } = options
  const { newcomers = debug ? Number.POSITIVE_INFINITY : 30, origins = [] } = options
  const unlock = await lockFolder(data)
  loadTables()
  const world = new World(features, new Files(data, !debug), debug, taught)
  const register = new Newcomers(newcomers)

  /** How many requests of a connection aren't answered yet. */
  const unanswered = new WeakMap<Duplex, number>()
  // Otherwise, Node itself would answer requests without a host, even thousands at once.
  const http = createServer({ requireHostHeader: false, keepAliveTimeout: idleTime }, (request, response) => {
    const { socket } = request
    const open = unanswered.get(socket) ?? 0
    // Browsers wait for each answer, and send no body in chunks. A client that doesn't wait, or sends tiny chunks, could
    // occupy the server alone. One request may be early, as a busy server notices the end of an answer a moment after
    // its client.
    if (open > 1 || request.headers['transfer-encoding']) return void request.destroy()
    unanswered.set(socket, open + 1)
    response.once('close', () => unanswered.set(socket, unanswered.get(socket)! - 1))
    answer(request, response).catch(error => {
      console.error(request.url, error)
      if (!response.headersSent) response.writeHead(500)
      response.end()
    })
  })
  // Node would also answer those that expect something unknown.
  http.on('checkExpectation', request => request.destroy())
  const guests = limitConnections(http)
  const development = client ? undefined : await serveDevelopment(http, options.catchUp)
  const serve = client ? serveClient(client) : development!.serve
  const tickets = new Tickets(debug ? development?.debugToken : undefined)
  const accounts = new Accounts(world, tickets)

  async function answer(request: IncomingMessage, response: ServerResponse) {
    if (!URL.canParse(request.url!, 'http://game') || !URL.canParse(`http://${request.headers.host}`))
      return void response.writeHead(400).end()
    const url = new URL(request.url!, 'http://game')
    if (!url.pathname.startsWith('/api/')) return serve(request, response, url)
    if (!isWelcome(request, origins)) return void response.writeHead(403).end()
    // Without these headers, browsers keep the answer from pages of other origins.
    if (request.headers.origin)
      response.setHeaders(
        new Headers({
          'Access-Control-Allow-Origin': request.headers.origin,
          'Access-Control-Allow-Headers': 'Content-Type',
          Vary: 'Origin',
        }),
      )
    if (request.method === 'OPTIONS') response.writeHead(204).end()
    else accounts.answer(request, response, url)
  }

  const sockets = new WebSocketServer({ noServer: true, maxPayload: largestRequest })
  http.on('upgrade', (request, socket, head) => {
    socket.on('error', () => {})
    if (/^\/ser(\?|$)/.test(request.url!)) {
      if (!isWelcome(request, origins)) return void socket.end('HTTP/1.1 403 Forbidden\r\n\r\n')
      // `psid` consists of the platform and the number of the server.
      const [platform] = /(?<=[?&]psid=)[a-z]+/i.exec(request.url!) ?? ['']
      // The connection keeps only the address, so that the whole request doesn't stay in memory.
      const address = addressFrom(request)
      const mayBegin = () => register.admit(address)
      sockets.handleUpgrade(
        request,
        socket,
        head,
        client => new Connection(client, socket, guests, world, tickets, heartbeat, mayBegin, platform),
      )
    } else if (!development) socket.destroy()
  })

  await new Promise<void>((resolve, reject) => http.once('error', reject).listen(port, host, resolve)).catch(
    async error => {
      world.close()
      await unlock()
      throw error
    },
  )
  // An error without a listener ends the process, such as that of a connection which the system can't accept.
  http.on('error', error => console.error(error))
  const { port: taken } = http.address() as AddressInfo
  return {
    url: addressOf(host, taken),
    port: taken,
    async close() {
      await development?.close()
      world.close()
      for (const socket of sockets.clients) socket.terminate()
      http.closeAllConnections()
      await new Promise(resolve => http.close(resolve))
      await unlock()
    },
  }
}

if (process.argv[1] === import.meta.filename) {
  // The server goes on if its log can't be written, as on a full disk.
  for (const output of [process.stdout, process.stderr]) output.on('error', () => {})
  const { PORT = '8080', HOST, DATA = 'data', NEWCOMERS, ORIGINS } = process.env
  const dev = process.argv.includes('--dev')
  const options = {
    port: Number(PORT),
    host: HOST,
    data: DATA,
    client: dev ? undefined : 'dist',
    catchUp: dev,
    debug: dev,
    newcomers: NEWCOMERS ? Number(NEWCOMERS) : undefined,
    origins: ORIGINS?.split(/[\s,]+/),
  }
  const { url, close } = await startServer(options).catch(error => {
    if (error instanceof FolderTaken) console.error(`${error.message}: DATA=… chooses another.`)
    else console.error(error.code === 'EADDRINUSE' ? `Port ${PORT} is taken: PORT=… chooses another.` : error)
    process.exit(1)
  })
  console.log(`The game is at ${url}`)
  let isClosing = false
  const end = () => {
    if (isClosing) return
    isClosing = true
    close()
      .catch(error => console.error(error))
      .finally(() => process.exit())
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, end)
}
