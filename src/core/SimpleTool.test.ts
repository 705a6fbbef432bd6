import { afterEach, expect, test, vi } from 'vitest'
import { GLog } from './GLog'
import { Handler } from './Handler'
import { SimpleTool } from './SimpleTool'

GLog.LOG_ENABLE = false
afterEach(() => {
  vi.unstubAllGlobals()
})

test('whole random numbers include both ends and nothing else', () => {
  const drawn = new Set(SimpleTool.randomN(-1, 2, 500))
  expect([...drawn].sort((a, b) => a - b)).toEqual([-1, 0, 1, 2])
  expect([SimpleTool.random(3, 3), SimpleTool.random(1, 0)]).toEqual([3, 0])
  expect(SimpleTool.randomArray(['a', 'b', 'c'], 5).sort()).toEqual(['a', 'b', 'c'])
})

test('a deep copy shares only objects of classes', () => {
  const source = { rows: [{ count: 1 }], handler: new Handler() }
  const copy = SimpleTool.deepCopy(source)
  copy.rows[0]!.count = 2
  expect(source.rows[0]!.count).toBe(1)
  expect(copy.handler).toBe(source.handler)
})

test('records are joined and found by a member', () => {
  const more = [
    { id: 1, count: 3 },
    { id: 2, count: 1 },
  ]
  expect(SimpleTool.mergeArrayByProp([{ id: 1, count: 2 }], more, 'id')).toEqual([
    { id: 1, count: 5 },
    { id: 2, count: 1 },
  ])
  expect(SimpleTool.findArrayByProp(more, 'id', '2')).toBe(more[1])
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

test('a request for a QR code is signed, and its failure is told', async () => {
  const [success, failure] = [vi.fn(), vi.fn()]
  const ask = () =>
    SimpleTool.createQRCode(
      'https://qr/qrcode',
      'a&b',
      256,
      Handler.create(null, success),
      Handler.create(null, failure),
    )
  SimpleTool.qrKey = 'key'
  const fetch = vi.fn(async () => new Response('picture'))
  vi.stubGlobal('fetch', fetch)
  await ask()
  const sign = SimpleTool.md5('url=a&b&size=256&key=key')
  expect(fetch).toHaveBeenCalledWith(`https://qr/qrcode?url=a%26b&size=256&sign=${sign}`)
  expect(success).toHaveBeenCalledWith('picture')
  fetch.mockResolvedValueOnce(new Response('', { status: 503 }))
  await ask()
  fetch.mockRejectedValueOnce(new Error('offline'))
  await ask()
  expect(failure.mock.calls).toEqual([[503], [0]])
})

test('a picture that was not saved has no path', async () => {
  const done = vi.fn()
  const capture = () => SimpleTool.captureScreenshot('test.png', Handler.create(null, done), 0, 0, 750, 1334)
  await capture()
  const call = vi.fn(async () => '')
  vi.stubGlobal('hostApp', { call })
  await capture()
  call.mockResolvedValueOnce('/files/test.png')
  await capture()
  expect(done.mock.calls).toEqual([[], [], ['/files/test.png']])
})

test('pixels are mirrored by rows and by their order', () => {
  const pixels = (...values: number[]) => new Uint8Array(values.flatMap(value => [value, value, value, 255]))
  expect(SimpleTool.flipX(pixels(1, 2, 3, 4), 2, 2)).toEqual(pixels(2, 1, 4, 3))
  expect(SimpleTool.flipY(pixels(1, 2, 3, 4), 2, 2)).toEqual(pixels(3, 4, 1, 2))
})
