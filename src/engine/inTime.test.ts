/*
 * Plays a server, a browser cache and a broken line by replacing `fetch`. Where time matters, the
 * request starts first, then fake time advances past the timeouts and retry delays, then the
 * result is checked. Expected rejections get their handler before time advances, or they would
 * count as unhandled.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { fetchFile, fetchInTime, fetchPatiently, inTime } from './inTime'
import { onMissing } from './missing'

beforeEach(() => void vi.useFakeTimers())

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

/** A server that sends a number of pieces at an interval in milliseconds, then falls silent. */
function serve(pieces: number, interval: number) {
  vi.stubGlobal('fetch', async (_: string, { signal }: RequestInit) => {
    const body = new ReadableStream({
      async start(controller) {
        // The stub has to pass on the abort itself; the reason carries the `no answer` text that
        // the test expects.
        signal!.addEventListener('abort', () => controller.error(signal!.reason))
        for (let piece = 0; piece < pieces; piece++) {
          await new Promise(resolve => setTimeout(resolve, interval))
          controller.enqueue(new Uint8Array([65 + piece]))
        }
        // Only the answer of five pieces ends; a shorter one stays open and silent.
        if (pieces === 5) controller.close()
      },
    })
    return new Response(body)
  })
}

test('an answer may take long while data keeps coming, and fails when it stops half-way', async () => {
  // The whole takes 40 s, but each gap of 8 s stays below the limit of 10 s.
  serve(5, 8000)
  const slow = fetchInTime('slow').then(answer => answer.text())
  await vi.advanceTimersByTimeAsync(45_000)
  expect(await slow).toBe('ABCDE')

  // The last piece comes after 16 s, so the request fails at 26 s.
  serve(2, 8000)
  const cut = expect(fetchInTime('cut')).rejects.toThrow('cut: no answer')
  await vi.advanceTimersByTimeAsync(30_000)
  await cut
})

test('a foreign page in place of a file fails, and does not stay in the cache', async () => {
  const login = '\r\n<!DOCTYPE html><title>Hotel</title>'
  let network = login
  const cached: Record<string, string> = {}
  vi.stubGlobal('fetch', async (file: string, { cache }: RequestInit) => {
    // `reload` skips the stored answer and replaces it, as in a browser.
    if (cache === 'reload') cached[file] = network
    cached[file] ??= network
    return new Response(cached[file])
  })
  const files = {
    'Mail.html': '<template id="MailPanel"></template>',
    'hero.html': '<style></style><svg></svg>',
    'icons.json': '{}',
    'panels.js': 'import "./main.js"',
    'panels.css': '.mail{}',
    'login.woff2': 'wOF2',
  }
  for (const [file, content] of Object.entries(files)) {
    for (network of [login, '', '<script>location = "/login"</script>'])
      expect([file, network, (await fetchFile(file)).ok]).toEqual([file, network, false])
    network = content
    // The cache still holds the last foreign page, so only the second request can bring the
    // content.
    expect(await (await fetchFile(file)).text()).toBe(content)
  }
})

test('a request without progress has a timeout for the whole', async () => {
  const hangs = expect(inTime(new Promise(() => {}), 'Mail')).rejects.toThrow('Mail: no answer')
  await vi.advanceTimersByTimeAsync(20_000)
  await hangs
  expect(await inTime(Promise.resolve(1), 'Mail')).toBe(1)
})

test('failed requests are retried one by one until the connection is back; a file that does not exist is not retried', async () => {
  let isBack = false
  const asked: string[] = []
  vi.stubGlobal('fetch', async (file: string) => {
    asked.push(file)
    if (!isBack) throw new TypeError('Failed to fetch')
    return new Response('{}', { status: file === 'nowhere' ? 404 : 200 })
  })
  const files = ['body', 'icons', 'nowhere', 'sword']
  const lost: string[] = []
  const missing: string[] = []
  onMissing(file => missing.push(file))
  const came = Promise.all(files.map(file => fetchPatiently(file, () => lost.push(file))))
  await vi.advanceTimersByTimeAsync(60_000)
  expect([lost, missing]).toEqual([files, files])
  // Two quick tries for each file make 8 requests. The shared lane then rests 0, 1, 2, 4 and from
  // there on 5 s, which adds 14 within the minute.
  expect(asked.length).toBeLessThan(25)

  isBack = true
  asked.length = 0
  // No rest is longer than 5 s, and after an answer the next file follows without one.
  await vi.advanceTimersByTimeAsync(5000)
  expect((await came).map(({ status }) => status)).toEqual([200, 200, 404, 200])
  // Another minute shows that no retry is left, not even for the 404.
  await vi.advanceTimersByTimeAsync(60_000)
  // The second request goes past the browser's cache.
  expect(asked.sort()).toEqual(['body', 'icons', 'nowhere', 'nowhere', 'sword'])
})
