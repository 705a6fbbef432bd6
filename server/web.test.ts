/*
 * Runs the server on a temporary folder and checks its HTTP side: files and their compression,
 * closed connections, refused paths and origins, the limit on new heroes, and the address given to
 * players. The tests share this server and its folder, and some add files to it. Where exact
 * paths, headers or bytes matter, they use `request` or `connect`, as `fetch` tidies a path before
 * sending it.
 */
import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { request } from 'node:http'
import { syncBuiltinESMExports } from 'node:module'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { json, text } from 'node:stream/consumers'
import zlib from 'node:zlib'
import { afterAll, expect, it, vi } from 'vitest'
import { startServer } from './main'
import { TestClient } from './testing'

const folder = mkdtempSync(join(tmpdir(), 'web-'))
const client = join(folder, 'dist')
mkdirSync(join(client, 'assets'), { recursive: true })
writeFileSync(join(client, 'index.html'), '<!doctype html>')
writeFileSync(join(client, 'assets/index-C4f3b_x9.js'), 'let a = 1\n'.repeat(1000))
writeFileSync(join(folder, 'secret.txt'), 'secret')
// This name begins with `dist` too, so a check that compares paths without a separator at the end
// would let its files out.
mkdirSync(join(folder, 'dist-old'))
writeFileSync(join(folder, 'dist-old/secret.txt'), 'secret')
/**
 * Port 0 lets the system pick a free port. The two newcomers determine the codes that the test of
 * new heroes expects.
 */
const server = await startServer({
  port: 0,
  data: join(folder, 'data'),
  client,
  newcomers: 2,
  origins: ['https://app.example'],
})
afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

it('serves the client compressed; browsers keep files whose name contains a hash', async () => {
  const page = await fetch(server.url)
  expect(page.headers.get('content-type')).toBe('text/html; charset=utf-8')
  expect(page.headers.get('cache-control')).toBe('no-cache')
  const again = await fetch(server.url, { headers: { 'If-None-Match': page.headers.get('etag')! } })
  expect(again.status).toBe(304)

  for (const encoding of ['br', 'gzip', 'identity']) {
    const script = await fetch(`${server.url}assets/index-C4f3b_x9.js`, {
      headers: { 'Accept-Encoding': encoding },
    })
    expect(script.headers.get('content-encoding')).toBe(encoding === 'identity' ? null : encoding)
    expect(script.headers.get('cache-control')).toContain('immutable')
    expect((await script.text()).length).toBe(10_000)
  }
})

it('packs a text once for all who ask at the same time, and tries again after a failure', async () => {
  const script = 'let b = 1\n'.repeat(1000)
  writeFileSync(join(client, 'assets/new.js'), script)
  const pack = vi.spyOn(zlib, 'brotliCompress').mockImplementationOnce(() => {
    throw new Error('No memory')
  })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Only this call carries the spy over to the named import in `web.ts`. Without it, the server
  // would go on packing with the real function.
  syncBuiltinESMExports()
  const load = async () => {
    const reply = await fetch(`${server.url}assets/new.js`, { headers: { 'Accept-Encoding': 'br' } })
    return reply.ok && (await reply.text()) === script
  }
  expect(await load()).toBe(false)
  expect(new Set(await Promise.all(Array.from({ length: 50 }, load)))).toEqual(new Set([true]))
  // One call failed, and one served all 50 requests. If they didn't share a promise, there could
  // be up to 51 calls.
  expect(pack).toHaveBeenCalledTimes(2)
  vi.restoreAllMocks()
  syncBuiltinESMExports()
})

it('waits until an update has written a file', async () => {
  const path = join(client, 'late.txt')
  const write = (content: string) => {
    writeFileSync(path, content)
    utimesSync(path, Date.now() / 1000, Date.now() / 1000)
  }
  write('a pa')
  const reply = fetch(`${server.url}late.txt`)
  // The server doesn't serve a file younger than 100 ms. It looks at about 0 ms and again at 100,
  // when the second write is 50 ms old, so it answers at about 200 with the whole text. A delay
  // well above 100 would come too late.
  setTimeout(() => write('a part, and the rest'), 50)
  expect(await (await reply).text()).toBe('a part, and the rest')
})

it("closes connections whose client doesn't wait for answers, or sends what no browser does", async () => {
  const requests = ['GET /', 'HEAD /assets/index-C4f3b_x9.js', 'GET /none', 'GET /'].map(
    line => `${line} HTTP/1.1\r\n\r\n`,
  )
  const patient = connect(server.port)
  for (const one of requests) {
    patient.write(one)
    expect(String(await once(patient, 'data'))).toContain('HTTP/1.1')
  }
  patient.destroy()

  for (const sent of [
    requests.join(''),
    'GET / HTTP/1.1\r\nExpect: more\r\n\r\n',
    'POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n',
  ]) {
    const hasty = connect(server.port)
    hasty.write(sent)
    // `text` resolves once the connection has ended, and an empty result means that the server
    // sent no answer before that.
    await expect(text(hasty), sent).resolves.toBe('')
  }
})

// Paths must be checked after decoding: `/..%2fdist-old/secret.txt` turns into a path beside
// `dist`. `/%` cannot be decoded, `/%00` contains a null character, and `/assets` is a folder,
// which cannot be read as a file.
it.each(['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fdist-old/secret.txt', '/%00', '/%', '/assets'])(
  'serves nothing outside its folder: %s',
  async path => {
    const status = await new Promise(resolve => {
      request({ port: server.port, path }, reply => resolve(reply.resume().statusCode)).end()
    })
    expect([400, 404]).toContain(status)
  },
)

it("answers its own page, allowed origins and clients that aren't browsers, but no other pages", async () => {
  const { host } = new URL(server.url)
  const ask = (headers: Record<string, string>, path = '/api/servers/1') =>
    new Promise<number>((resolve, reject) => {
      const asked = request({ port: server.port, path, headers: { Host: host, ...headers } })
      asked.on('response', reply => resolve(reply.resume().statusCode!))
      asked.on('upgrade', (reply, socket) => {
        socket.destroy()
        resolve(reply.statusCode!)
      })
      asked.on('error', reject).end()
    })
  const socket = {
    Connection: 'Upgrade',
    Upgrade: 'websocket',
    'Sec-WebSocket-Version': '13',
    'Sec-WebSocket-Key': 'dGhlIHNhbXBsZSBub25jZQ==',
  }
  // Browsers send the text `null` for pages without an origin of their own, such as sandboxed
  // frames, so it must not pass for a missing header.
  for (const [origin, isOurs] of [
    [`http://${host}`, true],
    ['https://app.example', true],
    ['https://evil.example', false],
    ['null', false],
  ] as const) {
    expect(await ask({ Origin: origin }), origin).toBe(isOurs ? 200 : 403)
    expect(await ask({ Origin: origin, ...socket }, '/ser'), origin).toBe(isOurs ? 101 : 403)
  }
  const preflight = await fetch(`${server.url}api/user/server-role`, {
    method: 'OPTIONS',
    headers: { Origin: 'https://app.example' },
  })
  expect(preflight.ok).toBe(true)
  expect(preflight.headers.get('access-control-allow-origin')).toBe('https://app.example')
  expect(await ask({})).toBe(200)
  expect(await ask({ Host: 'a b' })).toBe(400)
})

it('limits how many heroes an address can create per minute, also behind a proxy', async () => {
  const logIn = async (account: string, address = '') => {
    const player = new TestClient(server.url, account)
    player.address = address
    await player.connect()
    return (await player.logIn()).code
  }
  const codes: number[] = []
  // The third name is refused with code 10, but ann gets in again, as her role exists already and
  // only new ones count.
  for (const account of ['ann', 'ben', 'cid', 'ann']) codes.push(await logIn(account))
  for (const account of ['dan', 'eva', 'fay'])
    codes.push(await logIn(account, `10.0.0.${codes.length}, 10.0.0.1`))
  expect(codes).toEqual([0, 0, 10, 0, 0, 0, 10])
})

it('sends players to the address under which they see the game', async () => {
  const asked = request({
    port: server.port,
    path: '/api/servers/1',
    headers: { Host: 'game.example:8443' },
  }).end()
  const [reply] = await once(asked, 'response')
  expect(await json(reply)).toMatchObject({ data: { ip: 'game.example', port: 8443 } })
})
