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

/** For what no tap can ask for again, such as pictures: one lost request changes nothing. */
export const fetchStubbornly = (address: string | URL) =>
  fetchInTime(address).catch(error => {
    // Who has waited in vain does not wait twice.
    if (!(error instanceof TypeError)) throw error
    return fetchInTime(address)
  })

/** Fails when a promise takes too long. */
export function inTime<Result>(promise: Promise<Result>, what: string): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(`${what}: no answer`)), longestWait)
    promise.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}
