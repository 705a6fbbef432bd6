/*
 * Measures the message codec in two ways: the compressed size of its bundle, and the time the
 * client needs to receive messages compared with bare decoding. For the time, the real network
 * module runs in this process on a fake socket, and prepared packages are passed straight to its
 * message handler. Both results are compared with fixed limits.
 */
import { gzipSync } from 'node:zlib'
import { build, createServer } from 'vite'
import type { GLog as Log } from '../../src/core/GLog'
import type { GNet as Net } from '../../src/net/GNet'
import { encode, responseNames } from '../../src/proto'
import { encodePackage, encodeRouted, PackageType, RouteType } from '../../src/proto/frames'
import { filled, reference } from '../../src/proto/testing'
import type { Measurement } from '.'

const mostKilobytes = 30
const mostTimes = 1.5

export async function run(): Promise<Measurement[]> {
  // One after the other, so that the build doesn't disturb the timing.
  const size = await compressedSize()
  const times = await timesOfBareRuntime()
  return [
    {
      what: 'message schema and codec, compressed',
      measured: `${(size / 1000).toFixed(1)} KB`,
      limit: `${mostKilobytes} KB`,
      ok: size <= mostKilobytes * 1000,
    },
    {
      what: "decoding, naming and routing messages, against the runtime's own decoding",
      measured: `${times.toFixed(2)} times`,
      limit: `${mostTimes} times`,
      ok: times <= mostTimes,
    },
  ]
}

async function compressedSize() {
  const result = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      minify: true,
      lib: { entry: 'src/proto/index.ts', formats: ['iife'], name: 'proto' },
    },
  })
  // Vite may return one result or a list of them, and flat() makes a list of both. A watcher has
  // no output and is refused below.
  const [bundle] = [result].flat()
  if (!bundle || !('output' in bundle)) throw new Error('The codec was not built')
  return gzipSync(bundle.output[0].code).length
}

/** A WebSocket that is open from the start. This file acts as the server behind it. */
class OpenSocket {
  static readonly OPEN = 1
  static socket: OpenSocket
  readonly readyState = 1
  onmessage = (_: { data: ArrayBuffer }) => {}

  constructor() {
    // The client creates the socket itself, so the constructor leaves it where the benchmark can
    // find it.
    OpenSocket.socket = this
  }

  send() {}
}

/**
 * How many times longer than the bare decoder the client takes to receive all responses, from its socket to a handler.
 * All fields are filled.
 */
async function timesOfBareRuntime() {
  const samples = responseNames.map((name, index) => {
    const type = reference(name)
    const body = encode(name, filled(type))
    // The position in responseNames serves as the route number. The handshake below must send a
    // dictionary with the same numbers, or the client couldn't turn them back into names.
    const routed = encodeRouted({ type: RouteType.push, route: index, index: 1, body })
    return { type, body, data: encodePackage(PackageType.data, routed).buffer }
  })

  // Has to be in place before the client connects, since that is when it creates its socket.
  Object.assign(globalThis, { WebSocket: OpenSocket })
  const vite = await createServer({
    configFile: false,
    logLevel: 'error',
    server: { middlewareMode: true, ws: false },
  })
  const { GLog } = (await vite.ssrLoadModule('/src/core/GLog.ts')) as { GLog: typeof Log }
  const { GNet } = (await vite.ssrLoadModule('/src/net/GNet.ts')) as { GNet: typeof Net }
  // Players' devices write no log either.
  GLog.LOG_ENABLE = GLog.LOG_NET = GLog.LOG_SDK = false
  let handled = 0
  GNet.init()
  for (const name of responseNames) GNet.on(name, null, () => handled++)
  GNet.connect('localhost', 0, '')
  const { socket } = OpenSocket
  const dict = Object.fromEntries(responseNames.map((name, index) => [name, index]))
  const shake = new TextEncoder().encode(JSON.stringify({ code: 200, sys: { dict } }))
  // The handshake comes before the first data package, because it brings the dictionary that gives
  // route numbers their names.
  socket.onmessage({ data: encodePackage(PackageType.handshake, shake).buffer })

  const bare = fastest(() => {
    for (const { type, body } of samples) type.decode(body)
  })
  // Both loops go over the same message bodies, so the quotient shows what unpacking, naming and
  // routing add. At 3 ms against 2 ms, it is 1.5, which is just within the limit.
  const ours = fastest(() => {
    for (const { data } of samples) socket.onmessage({ data })
  })
  await vite.close()
  if (handled % samples.length) throw new Error('Some messages were not handled')
  return ours / bare
}

/** The fastest of many runs, in milliseconds. */
function fastest(work: () => void) {
  // The minimum is kept because other work on the machine can only make a run longer. The early
  // runs, before the code is optimised, drop out as well.
  let best = Number.POSITIVE_INFINITY
  for (let run = 0; run < 500; run++) {
    const start = performance.now()
    work()
    best = Math.min(best, performance.now() - start)
  }
  return best
}
