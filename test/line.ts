import { type AddressInfo, connect, createServer, type Socket } from 'node:net'
import type { Page } from 'playwright-core'
import { onTestFinished } from 'vitest'
import type { GamePage } from './pages/game'

declare const { GEvent, GTime }: GamePage

/** The last one's port: a page knows the game's files by their addresses. */
let lastPort = 0

/** Milliseconds after a reconnection in which an answer may still come: until then, the game asks for nothing twice. */
const catchUp = 1000

/** A line to the game that a test can cut: `silent` like a tunnel, `refused` like a server that is down. */
export async function openLine(game: string) {
  const target = Number(new URL(game).port)
  const ends = new Set<Socket>()
  let state: 'open' | 'silent' | 'refused' = 'open'
  let delay = 0
  let held: (() => void)[] | undefined
  const server = createServer(client => {
    if (state === 'refused') return void client.destroy()
    const far = connect(target, '127.0.0.1')
    for (const [from, to] of [
      [client, far],
      [far, client],
    ] as const) {
      ends.add(from)
      const pass = (data: Buffer) => state === 'open' && to.write(data)
      from.on('data', data => {
        if (held && from === far) held.push(() => pass(data))
        else if (delay) setTimeout(pass, delay / 2, data)
        else pass(data)
      })
      from.on('error', () => {})
      from.on('close', () => {
        ends.delete(from)
        to.destroy()
      })
    }
  })
  await new Promise<void>(resolve => {
    server.once('error', () => server.listen(0, '127.0.0.1'))
    server.listen(lastPort, '127.0.0.1', resolve)
  })
  lastPort = (server.address() as AddressInfo).port
  const cut = () => {
    for (const end of ends) end.destroy()
  }
  const restore = () => {
    cut()
    state = 'open'
  }
  onTestFinished(() => {
    server.close()
    cut()
  })
  return {
    url: `http://127.0.0.1:${lastPort}/`,
    /** From now on an answer takes this many milliseconds. */
    slowDown(time: number) {
      delay = time
    },
    /** Does something while no answer comes, however long a busy machine takes for it. */
    async hold(act: () => Promise<unknown>) {
      held = []
      await act()
      const late = held
      held = undefined
      for (const answer of late) answer()
    },
    /** What is on its way when the line falls silent is lost; those connections never come back. */
    silence() {
      state = 'silent'
    },
    /** Who asks anew gets answers; what hung meanwhile hangs for good. */
    wake() {
      state = 'open'
    },
    refuse() {
      state = 'refused'
      cut()
    },
    restore,
    /**
     * Restores the line, and waits until the game takes for lost what it had asked for. The spinner doesn't tell: a
     * quick test looks for it before the page has noticed the cut. The page is `test/pages/game.html`.
     */
    async reconnect(page: Page) {
      const game = await page.evaluateHandle(catchUp => {
        const isBack = new Promise<void>(resolve =>
          GEvent.on('EVENT_RECONNECT_FINISH', null, () => GTime.once(catchUp + 100, null, resolve)),
        )
        return { isBack }
      }, catchUp)
      restore()
      await game.evaluate(({ isBack }) => isBack)
    },
  }
}
