import { type AddressInfo, connect, createServer, type Socket } from 'node:net'
import type { Page } from 'playwright-core'
import { onTestFinished } from 'vitest'
import type { GamePage } from './pages/game'

declare const { GEvent }: GamePage

/** Port of the previous proxy. The next one reuses it, as pages cache files by address. */
let lastPort = 0

/**
 * A proxy that a test can interrupt: `silent` drops data, as in a tunnel; `refused` closes connections, as if the
 * server were down.
 */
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
    /** From now on, answers take `time` milliseconds. */
    slowDown(time: number) {
      delay = time
    },
    /** Holds back all answers until `act` has ended, however long that takes on a busy machine. */
    async hold(act: () => Promise<unknown>) {
      held = []
      await act()
      const late = held
      held = undefined
      for (const answer of late) answer()
    },
    /** Drops all data from now on, including data on its way. Connections that lose data don't recover. */
    silence() {
      state = 'silent'
    },
    /** New requests get answers. Connections that have lost data hang forever. */
    wake() {
      state = 'open'
    },
    refuse() {
      state = 'refused'
      cut()
    },
    restore,
    /**
     * Restores the connection, and waits until the game knows which requests were lost. The spinner isn't enough: a
     * quick test looks before the page has noticed the interruption. Needs `test/pages/game.html`.
     */
    async reconnect(page: Page) {
      const game = await page.evaluateHandle(() => {
        const isBack = new Promise(resolve =>
          GEvent.on('EVENT_RECONNECT_FINISH', null, () => GEvent.on('EVENT_HEARTBEAT', null, resolve)),
        )
        return { isBack }
      })
      restore()
      await game.evaluate(({ isBack }) => isBack)
    },
  }
}
