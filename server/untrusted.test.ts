/*
 * Sends a running test server what it must refuse: malformed frames, forbidden requests, overlong
 * texts, floods and sockets at a wrong address. Meanwhile another player sends commands, whose
 * answers show that the server still works. The tests share one server and its players, so later
 * ones log in under other names. Only the test of debug commands starts a second server, as that
 * setting holds for a whole server.
 */
import { afterAll, expect, it, vi } from 'vitest'
import { WebSocket } from 'ws'
import { encode, requestNames } from '../src/proto'
import { encodePackage, encodeRouted, PackageType, RouteType } from '../src/proto/frames'
import { filled, reference } from '../src/proto/testing'
import { startTestServer, TestClient } from './testing'

const server = await startTestServer()
afterAll(() => server.close())

/** Bytes that look random but are always the same. */
function noise(seed: number, length: number) {
  // The state must not begin at 0, as multiplying would keep it there. Seed 0 starts from 1, so
  // its first bytes are 143 and 226, from the states 48271 and 182605794.
  let state = seed + 1
  return Uint8Array.from({ length }, () => {
    state = (state * 48271) % 2147483647
    return state & 255
  })
}

const data = (route: number | string, body: Uint8Array) =>
  encodePackage(PackageType.data, encodeRouted({ type: RouteType.notify, route, body }))

const login = encode('ReqLogin', { account: 'x'.repeat(1000), sid: -1, token: '__proto__', uid: 2 ** 52 })

/** Data that no real client sends. */
const attacks: Uint8Array[] = [
  new Uint8Array(0),
  ...Array.from({ length: 100 }, (_, seed) => noise(seed, seed % 40)),
  // Valid frames for every request, with random bodies.
  ...requestNames.map((_, code) => data(code + 1, noise(code, code % 30))),
  // The same requests with all fields filled in, some below zero; with empty bodies; and cut short.
  ...requestNames.map((name, code) => data(code + 1, encode(name, filled(reference(name))))),
  ...requestNames.map((_, code) => data(code + 1, new Uint8Array(0))),
  ...requestNames.map((_, code) => data(code + 1, Uint8Array.of(8)).subarray(0, 6 + (code % 2))),
  data(0, login),
  data(65535, login),
  data('ReqLogin', login),
  data('constructor', login),
  data(1, login),
  encodePackage(PackageType.heartbeat, Uint8Array.of(255, 255, 255, 127)),
  encodePackage(PackageType.heartbeat, Uint8Array.of(255, 255, 255, 255)),
  encodePackage(PackageType.kick, login),
  encodePackage(200, login),
  new Uint8Array(100_000),
]

it('survives invalid data while another player plays on', { timeout: 60_000 }, async () => {
  const failures = vi.spyOn(console, 'error')
  const ann = await TestClient.login(server.url, 'ann')
  const uid = ann.latest('RespRole').uid
  // `connect` alone doesn't log in, so each attack is tried both without and with a login.
  const stranger = new TestClient(server.url)
  await stranger.connect()
  let mallory = await TestClient.login(server.url, 'mallory')
  for (const [number, attack] of attacks.entries()) {
    // An attack either changes nothing or ends its connection.
    if (stranger.socket.readyState !== WebSocket.OPEN) await stranger.connect()
    if (mallory.socket.readyState !== WebSocket.OPEN) mallory = await TestClient.login(server.url, 'mallory')
    stranger.socket.send(attack)
    mallory.socket.send(attack)
    expect((await ann.command(`item 1 1 ${number + 1}`)).code).toBe(1)
  }
  // Each round adds a different amount, so the sum reveals a command that was lost or ran twice.
  // Three attacks would leave 1 + 2 + 3 = 6 items, provided that ann begins with none.
  expect(ann.count(1)).toBe((attacks.length * (attacks.length + 1)) / 2)
  expect(ann.closes).toEqual([])
  expect(failures, 'what makes no sense is refused before it does anything').not.toHaveBeenCalled()
  expect(ann.latest('RespRole').uid).toBe(uid)
  // A login that creates a role answers with 1 here, so 0 shows that mallory's role has outlived
  // the attacks.
  expect((await TestClient.login(server.url, 'mallory')).latest('RespLogin').create_role).toBe(0)
})

it('refuses forbidden requests, and says why', async () => {
  const stranger = new TestClient(server.url)
  await stranger.connect()
  await expect(stranger.ask('ReqMailOpen', { mail_id: 1 }, 'RespMails')).rejects.toThrow('Not logged in')
  const ann = await TestClient.login(server.url, 'bounds')
  const before = ann.latest('RespMails')
  // These are functions, so that each request starts only when the loop reaches it and its
  // rejection is awaited at once. A lookup in a plain object would find `constructor` and
  // `__proto__` although nobody defined them.
  for (const [request, answer] of [
    [() => ann.ask('ReqMailOpen', { mail_id: 99 }, 'RespMails'), 'No mail 99'],
    [() => ann.command('item 1 1 -5'), 'out of bounds'],
    [() => ann.command('item 1 1 1.5'), 'out of bounds'],
    [() => ann.command('constructor'), 'No command'],
    [
      () => ann.ask('ReqClientDataSet', { data: [{ key: '__proto__', value: '{}' }] }, 'RespRole'),
      'Not kept',
    ],
    [
      () => ann.ask('ReqClientDataSet', { data: [{ key: 'GUIDE', value: 'no json' }] }, 'RespRole'),
      'Not kept',
    ],
    [() => ann.ask('ReqLogin', {}, 'RespLogin'), 'Already logged in'],
  ] as const) {
    await expect(request()).rejects.toThrow(answer)
  }
  expect(ann.latest('RespMails')).toEqual(before)
})

it('refuses overlong texts before processing them', async () => {
  const ann = await TestClient.login(server.url, 'accents')
  await ann.command('unlock')
  // Sorting these accents would take as long as a thousand normal requests.
  const text = `a${'\u0301'.repeat(15_000)}${'\u0316'.repeat(15_000)}`
  const content = JSON.stringify({ typ: 0, pS: text, pN: 0 })
  for (const request of [
    () => ann.ask('ReqRename', { new_name: text }, 'RespRename'),
    () => ann.ask('ReqLegionCreate', { name: text }, 'RespLegionCreate'),
    () => ann.ask('ReqChat', { channel: 1, content }, 'RespChat'),
  ])
    await expect(request()).rejects.toThrow('The text is too long')
})

it('answers other players while a client floods it with requests', async () => {
  const flood = await TestClient.login(server.url, 'flood')
  const ann = await TestClient.login(server.url, 'calm')
  const before = flood.received.length
  const request = data(
    requestNames.indexOf('ReqClientDataGet') + 1,
    encode('ReqClientDataGet', { keys: ['GUIDE'] }),
  )
  flood.socket.send(Buffer.concat(Array(900).fill(request)))
  // The first answer shows that the server has begun with the flood. Without this wait, ann could
  // be served before it arrived, and the test would prove nothing.
  await flood.next('RespClientData')
  for (let count = 0; count < 5; count++) expect((await ann.command('level 1')).code).toBe(1)
  // A server that worked through the flood first would have sent about 900 answers by now. Fewer
  // than 500 means that ann's commands were handled in between.
  expect(flood.received.length - before).toBeLessThan(500)
  flood.close()
  // Requests that wait take memory, too.
  ann.socket.send(Buffer.concat(Array(1100).fill(request)))
  // 1008 is the WebSocket close code for a violated policy. The close arrives at some later
  // moment, so the check is repeated until it passes or time runs out.
  await vi.waitFor(() => expect(ann.closes).toEqual([1008]))
})

it('allows debug commands only on servers that were started with them', async () => {
  // The shared server accepts debug commands, so this test needs its own, which `afterAll` doesn't
  // close.
  const public_ = await startTestServer({ debug: false })
  const ann = await TestClient.login(public_.url, 'ann')
  await expect(ann.command('item 1 1 1')).rejects.toThrow('No debug commands')
  const reply = await fetch(`${public_.url}api/servers?open_id=ann`).then(reply => reply.json())
  expect(reply.data.isdebuguser).toBe(false)
  expect((await fetch(`${public_.url}api/servers/4`).then(reply => reply.json())).code).toBe(503)
  await public_.close()
})

it("accepts sockets only at the game's address", async () => {
  const socket = new WebSocket(`${server.url.replace('http', 'ws')}other`)
  // This promise can only reject. If the server accepted the socket, nothing would settle it and
  // the test would run out of time.
  await expect(new Promise((_, reject) => socket.on('error', reject))).rejects.toThrow()
})
