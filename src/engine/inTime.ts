import { reportMissing } from './missing'

/** Milliseconds without a single byte after which a request fails. */
export const longestSilence = 10_000
/**
 * The same for a first byte without which the player can't go on. On a really slow line, the connection, its encryption
 * and the answer take six seconds each.
 */
export const longestConnect = 20_000
/** Timeout in milliseconds for promises that report no progress. */
const longestWait = 20_000

/** Like `fetch`, with the whole body. Fails when no data comes for too long, also half-way. */
export async function fetchInTime(
  address: string | URL,
  request: RequestInit = {},
  longestStart = longestSilence,
): Promise<Response> {
  const stopper = new AbortController()
  request.signal?.addEventListener('abort', () => stopper.abort())
  let timer: ReturnType<typeof setTimeout> | undefined
  const expectMore = (silence = longestSilence) => {
    clearTimeout(timer)
    timer = setTimeout(() => stopper.abort(new Error(`${address}: no answer`)), silence)
  }
  expectMore(longestStart)
  try {
    const answer = await fetch(address, { ...request, signal: stopper.signal })
    const watch = async () => {
      const reader = answer.body?.getReader()
      while (reader && !(await reader.read()).done) expectMore()
    }
    // Chromium lists a request as cancelled if nothing but a reader takes its body.
    const [body] = await Promise.all([answer.clone().blob(), watch()])
    return new Response(body.size ? body : null, answer)
  } finally {
    clearTimeout(timer)
  }
}

/** How files of the game begin. Only screens and animations, in `.html`, begin with a tag. */
const isFile = (address: string, start: string) =>
  address.endsWith('.html') ? /^<(style|template)/.test(start) : /^\s*[^\s<]/.test(start)

async function askForFile(address: string | URL, cache: RequestCache): Promise<Response> {
  const answer = await fetchInTime(address, { cache })
  if (!answer.ok) return answer
  const file = await answer.blob()
  const start = await file.slice(0, 100).text()
  // The status for pages of a foreign network.
  return isFile(String(address), start) ? new Response(file, answer) : new Response(null, { status: 511 })
}

/**
 * Loads a file of the game. In its place, a hotel's network sends its login page, and some hosts send `index.html` for
 * a missing file, both with status 200: here they fail. As the browser may have cached such an answer for good, the
 * second request goes past the cache.
 */
export async function fetchFile(address: string | URL): Promise<Response> {
  const answer = await askForFile(address, 'default')
  return answer.ok ? answer : askForFile(address, 'reload')
}

/** Retry delays in milliseconds. They double up to the longest. */
const shortestRest = 1000
const longestRest = 5000

/** Retries run one after the other, so that a restored connection has bandwidth for the player's requests. */
let lane = Promise.resolve(0)

/**
 * For files that no tap can request again, such as pictures: retries until there is an answer, which may be a 404.
 * `onLost` runs when the first quick retry has failed too.
 */
export async function fetchPatiently(address: string | URL, onLost = () => {}): Promise<Response> {
  const ask = async () => {
    const answer = await fetchFile(address).catch(() => undefined)
    return answer?.ok || answer?.status === 404 ? answer : undefined
  }
  const since = performance.now()
  let answer = await ask()
  // Only a quick failure is retried at once. After a timeout the player has waited long enough.
  if (!answer && performance.now() - since < longestSilence) answer = await ask()
  if (!answer?.ok) reportMissing(String(address))
  if (!answer) onLost()
  while (!answer) {
    lane = lane.then(async rest => {
      await new Promise(resolve => setTimeout(resolve, rest))
      answer = await ask()
      return answer ? 0 : Math.min(Math.max(shortestRest, 2 * rest), longestRest)
    })
    await lane
  }
  return answer
}

/** Rejects when a promise takes too long. */
export function inTime<Result>(promise: Promise<Result>, what: string): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${what}: no answer`)), longestWait)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
