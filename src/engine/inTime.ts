/** Milliseconds without a single byte after which a line counts as dead. */
const longestSilence = 10_000
/** Milliseconds for what cannot say how far it is. */
const longestWait = 20_000

/** As `fetch`, with the whole answer; fails when nothing comes any more, also in the middle. */
export async function fetchInTime(address: string | URL, request: RequestInit = {}): Promise<Response> {
  const stopper = new AbortController()
  request.signal?.addEventListener('abort', () => stopper.abort())
  let timer: ReturnType<typeof setTimeout> | undefined
  const expectMore = () => {
    clearTimeout(timer)
    timer = setTimeout(() => stopper.abort(new Error(`${address}: no answer`)), longestSilence)
  }
  expectMore()
  try {
    const answer = await fetch(address, { ...request, signal: stopper.signal })
    const parts: Uint8Array<ArrayBuffer>[] = []
    const reader = answer.body?.getReader()
    for (let part = await reader?.read(); part && !part.done; part = await reader!.read()) {
      parts.push(part.value)
      expectMore()
    }
    return new Response(parts.length ? new Blob(parts) : null, answer)
  } finally {
    clearTimeout(timer)
  }
}

/** Milliseconds that a line that has failed is left alone: twice as many each time, up to the longest. */
const shortestRest = 1000
const longestRest = 5000

/** What was lost comes in single file, so that a line that is back has room for what the player wants. */
let lane = Promise.resolve(0)

/**
 * For what no tap can ask for again, such as pictures: asks until there is an answer, be it that there is no such file.
 * One lost request changes nothing; `onLost` hears that it will take longer.
 */
export async function fetchPatiently(address: string | URL, onLost = () => {}): Promise<Response> {
  const ask = async () => {
    const answer = await fetchInTime(address).catch(() => undefined)
    return answer && answer.status < 500 ? answer : undefined
  }
  const since = performance.now()
  let answer = await ask()
  // Who has waited in vain does not wait twice.
  if (!answer && performance.now() - since < longestSilence) answer = await ask()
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

/** Fails when a promise takes too long. */
export function inTime<Result>(promise: Promise<Result>, what: string): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${what}: no answer`)), longestWait)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
