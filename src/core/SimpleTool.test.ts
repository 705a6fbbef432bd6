/*
 * Checks SimpleTool's static helpers on small literal inputs, from random draws and copies to
 * pixel mirroring. Server messages pass through the real `encode` and `decode`, and a QR code is
 * painted back into pixels for jsQR to read, so these results do not rest on SimpleTool alone. The
 * screenshot test puts a stub host on the global object, and the hook after each test takes it
 * away again.
 */
import jsQR from 'jsqr'
import { afterEach, expect, test, vi } from 'vitest'
import { decode, encode } from '../proto'
import { GLog } from './GLog'
import { Handler } from './Handler'
import { SimpleTool } from './SimpleTool'

GLog.LOG_ENABLE = false
afterEach(() => {
  vi.unstubAllGlobals()
})

test('whole random numbers include both ends', () => {
  // With 500 draws over four values, the chance that one is missing is about 4 × 0.75^500, so the
  // full set can be expected.
  const drawn = new Set(SimpleTool.randomN(-1, 2, 500))
  expect([...drawn].sort((a, b) => a - b)).toEqual([-1, 0, 1, 2])
  // With reversed bounds, `random(1, 0)` first draws 0 or 1, and the cap at `high`, here 0, turns
  // both into 0.
  expect([SimpleTool.random(3, 3), SimpleTool.random(1, 0)]).toEqual([3, 0])
  expect(SimpleTool.randomArray(['a', 'b', 'c'], 5).sort()).toEqual(['a', 'b', 'c'])
})

test('a deep copy shares only class instances', () => {
  const source = { rows: [{ count: 1 }], handler: new Handler() }
  const copy = SimpleTool.deepCopy(source)
  copy.rows[0]!.count = 2
  expect(source.rows[0]!.count).toBe(1)
  expect(copy.handler).toBe(source.handler)
})

test('a copied message is independent, and keeps the defaults of unset fields', () => {
  const source = decode('RespCoin', encode('RespCoin', { coins: [{ id: 1 }] }))
  const copy = SimpleTool.deepCopy(source)
  copy.coins[0]!.id = 2
  // `num` was never set, so its 0 comes from the prototype, which the copy has to share with its
  // source.
  expect([source.coins[0]!.id, copy.coins[0]!.id, copy.coins[0]!.num]).toEqual([1, 2, 0])
  expect(encode('RespCoin', copy)).toEqual(encode('RespCoin', { coins: [{ id: 2 }] }))
})

test('records are merged and found by a member', () => {
  const more = [
    { id: 1, count: 3 },
    { id: 2, count: 1 },
  ]
  expect(SimpleTool.mergeArrayByProp([{ id: 1, count: 2 }], more, 'id')).toEqual([
    { id: 1, count: 5 },
    { id: 2, count: 1 },
  ])
  expect(SimpleTool.findArrayByProp(more, 'id', '2')).toBe(more[1])
  // A number matches its text, but objects match by identity only, so two empty ones differ.
  expect([SimpleTool.isMatchArray([1, 2], '2'), SimpleTool.isMatchArray([{}], {})]).toEqual([true, false])
})

test.each([
  ['192.168.0.1', true],
  ['2001:db8:0:0:0:0:0:1', true],
  ['2001:db8::1', true],
  ['::1', true],
  ['1::2::3', false],
  ['game.example.com', true],
  ['localhost', false],
  ['no address.com', false],
])('%s is an address: %s', (text, isAddress) => {
  expect(SimpleTool.isIPAddressOrDomain(text)).toBe(isAddress)
})

test('a QR code decodes to its content', async () => {
  const content = 'https://game.example.com/?from=7&name=星'
  const svg = decodeURIComponent(await SimpleTool.createQRCode(content))
  const [, side] = /viewBox="0 0 (\d+)/.exec(svg)!.map(Number) as [number, number]
  const pixels = new Uint8ClampedArray(side * side * 4).fill(255)
  // A dark module is a path of 10 by 10 units. At one pixel a unit, each of its rows takes 10 × 4
  // = 40 bytes.
  for (const [, x, y] of svg.matchAll(/M(\d+),(\d+)h10v10h-10z/g))
    for (let row = 0; row < 10; row++) {
      const at = ((Number(y) + row) * side + Number(x)) * 4
      pixels.fill(0, at, at + 40)
    }
  expect(jsQR(pixels, side, side)?.data).toBe(content)
})

test('a picture that was not saved has no path', async () => {
  const done = vi.fn()
  const capture = () => SimpleTool.captureScreenshot('test.png', Handler.create(null, done), 0, 0, 750, 1334)
  // The three captures run without a host, with one that returns an empty path, and with one that
  // returns a path.
  await capture()
  const call = vi.fn(async () => '')
  vi.stubGlobal('hostApp', { call })
  await capture()
  call.mockResolvedValueOnce('/files/test.png')
  await capture()
  expect(done.mock.calls).toEqual([[], [], ['/files/test.png']])
})

test('pixels are mirrored horizontally and vertically', () => {
  const pixels = (...values: number[]) => new Uint8Array(values.flatMap(value => [value, value, value, 255]))
  expect(SimpleTool.flipX(pixels(1, 2, 3, 4), 2, 2)).toEqual(pixels(2, 1, 4, 3))
  expect(SimpleTool.flipY(pixels(1, 2, 3, 4), 2, 2)).toEqual(pixels(3, 4, 1, 2))
})
