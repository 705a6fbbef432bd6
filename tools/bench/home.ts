import type { CDPSession, Page } from 'playwright-core'
import { encode } from '../../src/proto'
import { encodePackage, encodeRouted, PackageType, RouteType } from '../../src/proto/frames'
import { enterGame, sendCommand } from '../../test/player'
import { onLocalGame } from '../localGame'
import type { Measurement } from './index'

/** Share of frames that may come late. */
const frameLimit = 0.05
/** Watched in turns, the calmest of which counts: whatever else the machine does only adds to it. */
const turns = 5
const turnMs = 2000
/** A frame's time, which a message may take on a slow phone. */
const messageLimitMs = 16
const messages = 20

/** The game's own connection, as the page holds it. */
declare const gameSocket: WebSocket

const keepSocket = `
  const Original = WebSocket
  globalThis.WebSocket = class extends Original {
    constructor(...parameters) {
      super(...parameters)
      if (this.url.includes('/ser?')) globalThis.gameSocket = this
    }
  }`

/** Watches a rich home screen on a slow phone, and then lets coins come in. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await page.addInitScript(keepSocket)
    await page.goto('/')
    await enterGame(page, 'watcher')
    await sendCommand(page, 'unlock')
    // Players' devices write no log.
    await page.evaluate(
      `import('/src/core/GLog.ts').then(({ GLog }) => { GLog.LOG_ENABLE = GLog.LOG_NET = false })`,
    )
    await page.waitForTimeout(2000)
    const session = await page.context().newCDPSession(page)
    await session.send('Performance.enable')
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })

    const missed = await least(() => page.evaluate(countMissedFrames, turnMs))
    const cost = await messageCost(page, session)
    return [
      {
        what: 'frames missed on the home screen, processor slowed four times',
        measured: `${(missed * 100).toFixed(1)} %`,
        limit: `${frameLimit * 100} %`,
        ok: missed <= frameLimit,
      },
      {
        what: 'new count of coins, from the socket to the screen, processor slowed four times',
        measured: `${cost.toFixed(1)} ms`,
        limit: `${messageLimitMs} ms`,
        ok: cost <= messageLimitMs,
      },
    ]
  })

async function least(measure: () => Promise<number>) {
  const measured: number[] = []
  for (let turn = 0; turn < turns; turn++) measured.push(await measure())
  return Math.min(...measured)
}

async function countMissedFrames(watchedMs: number) {
  const start = await new Promise<number>(requestAnimationFrame)
  let now = start
  let frames = 0
  for (; now - start < watchedMs; frames++) now = await new Promise<number>(requestAnimationFrame)
  return Math.max(0, 1 - frames / Math.round(((now - start) * 60) / 1000))
}

/** What the page works more when a message comes with each frame than when none does, for one of them. */
async function messageCost(page: Page, session: CDPSession) {
  const coins = Array.from({ length: messages }, (_, index) => coinPackage(1000 + index * 37))
  const idle = await least(() =>
    work(
      page,
      session,
      coins.map(() => []),
    ),
  )
  const busy = await least(() => work(page, session, coins))
  // The last of them is on the screen once the counter has rolled to it.
  await page.locator('[name=nd_res1]', { hasText: '1703' }).waitFor()
  return Math.max(0, busy - idle) / messages
}

function coinPackage(num: number) {
  const body = encode('RespCoin', { coins: [{ id: 1, num }] })
  const routed = { type: RouteType.push, route: 'RespCoin', index: 1, body }
  return [...encodePackage(PackageType.data, encodeRouted(routed))]
}

/** How long the page works while it gets a package a frame; an empty one is none. */
async function work(page: Page, session: CDPSession, packages: number[][]) {
  const before = await taskMs(session)
  await page.evaluate(async packages => {
    for (const bytes of packages) {
      await new Promise(requestAnimationFrame)
      if (bytes.length)
        gameSocket.dispatchEvent(new MessageEvent('message', { data: Uint8Array.from(bytes).buffer }))
    }
  }, packages)
  return (await taskMs(session)) - before
}

async function taskMs(session: CDPSession) {
  const { metrics } = await session.send('Performance.getMetrics')
  return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000
}
