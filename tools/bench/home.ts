import type { Page } from 'playwright-core'
import type { GStage as Stage } from '../../src/core/GStage'
import type { GView as View } from '../../src/core/GView'
import { encode } from '../../src/proto'
import { encodePackage, encodeRouted, PackageType, RouteType } from '../../src/proto/frames'
import { sendCommand } from '../../test/player'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, framesAtWork, inPlainLists, least, missedFrames, type Watch, watchWork } from '../measure'
import type { Measurement } from './index'
import { fillTeam } from './servitors'

const messages = 20
/** Maximum number of frames per second while everybody stands. Figures at rest move in ten steps a second. */
const mostAtRest = 12
/** Everything on the home screen that opens a window or a menu, the entries of the menus included. */
const buttons = [
  'button',
  '[name^=btn_]',
  '[name=ls_icon] > *',
  '[name=nd_entry] > *',
  '[name=nd_playerhead]',
  '[name=nd_chat]',
]
  .map(button => `[data-ui="MainHUD/MainHUDPanel"] ${button}`)
  .join()

/** The page's connection to the game server. */
declare const gameSocket: WebSocket
declare const GStage: typeof Stage
declare const GTime: typeof import('../../src/core/GTime')['GTime']
declare const GView: typeof View

const keepSocket = `
  const Original = WebSocket
  globalThis.WebSocket = class extends Original {
    constructor(...parameters) {
      super(...parameters)
      if (this.url.includes('/ser?')) globalThis.gameSocket = this
    }
  }`

/** Measures the home screen of a hero with wings, a pet and a full team, on its own and while coins come in. */
export const run = () =>
  onLocalGame(async (page): Promise<Measurement[]> => {
    await page.addInitScript(keepSocket)
    await enterRichGame(page, ['GData', 'GStage', 'GTime', 'GView'])
    await sendCommand(page, 'fairy 1 30', 'wing 30')
    await fillTeam(page)
    const watch = await watchWork(page)
    const cost = await messageCost(page, watch)
    const plain = await least(watch.plainList)
    await watch.session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      asMissed('frames missed on the home screen, processor slowed four times', await missedFrames(page)),
      inPlainLists('new count of coins, from the socket to the screen', cost, plain, 0.3),
      await framesAtRest(page, 'while everybody stands'),
      await framesAfterWindows(page),
    ]
  })

/**
 * Frames per second while nobody walks about. Takes the lowest measurement, as a light may run over an icon during the
 * others.
 */
async function framesAtRest(page: Page, when: string): Promise<Measurement> {
  await page.evaluate(() => GTime.removeTimerEvent('startRandomMove'))
  // Figures that are still walking arrive meanwhile.
  await page.waitForTimeout(5000)
  const frames = await least(() => framesAtWork(page))
  return {
    what: `frames a second on the home screen ${when}`,
    measured: frames.toFixed(0),
    limit: String(mostAtRest),
    ok: frames <= mostAtRest,
  }
}

/** A window that has been open must leave nothing behind that keeps the page at work. */
async function framesAfterWindows(page: Page) {
  const opened = await page.evaluate(tapAll, buttons)
  return framesAtRest(page, `after ${opened} windows were open`)
}

/** Taps each of these buttons and closes what it opens. Returns the number of different windows. */
async function tapAll(buttons: string) {
  const opened = new Set<string>()
  for (const button of document.querySelectorAll<HTMLElement>(buttons)) {
    button.click()
    await new Promise(resolve => setTimeout(resolve, 1000))
    for (const name of ['gui', 'top', 'pop', 'topmax'] as const) {
      const layer = GStage.getLayer(name)
      for (const panel of layer.panels) opened.add(panel.name)
      GView.clear(layer)
    }
  }
  return opened.size
}

/** Milliseconds of work for one message: the difference between frames with and without a message. */
async function messageCost(page: Page, { workOf }: Watch) {
  const coins = Array.from({ length: messages }, (_, index) => coinPackage(1000 + index * 37))
  const nothing = coins.map(() => [])
  const idle = await least(() => workOf(() => receive(page, nothing)))
  const busy = await least(() => workOf(() => receive(page, coins)))
  // The counter has to reach the amount of the last message.
  await page.locator('[name=nd_res1]', { hasText: '1703' }).waitFor()
  return Math.max(0, busy - idle) / messages
}

function coinPackage(num: number) {
  const body = encode('RespCoin', { coins: [{ id: 1, num }] })
  const routed = { type: RouteType.push, route: 'RespCoin', index: 1, body }
  return [...encodePackage(PackageType.data, encodeRouted(routed))]
}

/** Passes one package per frame to the page, or nothing if the package is empty. */
const receive = (page: Page, packages: number[][]) =>
  page.evaluate(async packages => {
    for (const bytes of packages) {
      await new Promise(requestAnimationFrame)
      if (bytes.length)
        gameSocket.dispatchEvent(new MessageEvent('message', { data: Uint8Array.from(bytes).buffer }))
    }
  }, packages)
