/*
 * Drives the home screen in a real browser and checks what it shows against what the game server
 * says. The tests enter the game with an account of their own, change its state through server
 * commands, and then read the labels, menus and red points under the home panel. The server's
 * answers arrive some time after a command, so state that depends on them is polled rather than
 * read once. Where no command is used, a message is slipped into the page's own socket, which has
 * to be intercepted before the game connects.
 */
import type { Page, WebSocketRoute } from 'playwright-core'
import { expect, test } from 'vitest'
import { type Draft, encode, type Messages, type ResponseName } from '../src/proto'
import { encodePackage, encodeRouted, PackageType, RouteType } from '../src/proto/frames'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { enterGame, sendCommand } from './player'

const child = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/MainHUDPanel"] [name=${name}]`)

/**
 * Reads the lock from a style class, so it answers at once with the current state. Callers that
 * expect a change have to poll it.
 */
const isLocked = (page: Page, name: string) =>
  child(page, name).evaluate(element => element.classList.contains('grayed'))

declare const { GModule }: GamePage

async function enterUnlocked(page: Page, account: string) {
  await enterGame(page, account)
  // The command takes effect on the page only after the server's push. Without the poll, the next
  // tap could still hit a locked button.
  await sendCommand(page, 'unlock')
  await expect.poll(() => isLocked(page, 'btn_maoxian')).toBe(false)
}

/**
 * Gives the labels in display order and leaves out hidden ones. A closed menu therefore yields an
 * empty list, which is how the tests recognise it.
 */
const menu = (page: Page) =>
  child(page, 'nd_entry').locator('[name=lbl_entry]').filter({ visible: true }).allTextContents()

/** Lets a test send messages as the server, which stays connected. */
async function joinServer(page: Page) {
  // Holds the page's latest connection, since a reconnect runs the handler again. It is unset
  // until the game connects, so sending before that throws.
  let client: WebSocketRoute | undefined
  // Only sockets opened after this call are intercepted, so it must come before the player enters.
  // With no message handlers set, traffic keeps flowing both ways between page and server.
  await page.routeWebSocket(/\/ser\?/, socket => {
    client = socket
    socket.connectToServer()
  })
  return <N extends ResponseName>(name: N, message: Draft<Messages[N]>) => {
    const routed = { type: RouteType.push, route: name, index: 1, body: encode(name, message) }
    client!.send(Buffer.from(encodePackage(PackageType.data, encodeRouted(routed))))
  }
}

test('a new player sees his name and level, and locked features say what unlocks them', async () => {
  const page = await open()
  await enterGame(page, 'newcomer')
  const head = child(page, 'nd_playerhead')
  expect(await head.locator('> [name=lbl_lv]').textContent()).toBe('1 级')
  expect(await head.locator('> [name=lbl_name]').textContent()).toMatch(/./)

  // Shows both states in one go: the first button is open to a new player, the second is locked
  // and only explains itself when tapped.
  expect([await isLocked(page, 'btn_yewai'), await isLocked(page, 'btn_tiaozhan')]).toEqual([false, true])
  await child(page, 'btn_tiaozhan').click()
  await page.getByText(/再完成\d+个主线任务后解锁/).waitFor()
  expect(await menu(page)).toEqual([])

  await child(page, 'btn_yewai').click()
  await child(page, 'nd_entry').getByText('领地').click()
  await expect.poll(() => menu(page)).toEqual([])

  // An open menu follows what is unlocked meanwhile.
  await child(page, 'btn_yewai').click()
  await sendCommand(page, 'unlock 8')
  await child(page, 'nd_entry').getByText('闲置:1').waitFor()
})

test('menus open above their buttons, close by a tap elsewhere, and lead to other screens', async () => {
  const page = await open('test/pages/game.html')
  await enterUnlocked(page, 'explorer')
  await child(page, 'btn_yewai').click()
  expect(await menu(page)).toEqual(['领地', '军团', '原石', '商店', '邮件'])
  const entry = (name: string) => child(page, 'nd_entry').locator('> *', { hasText: name })
  expect(await entry('军团').getByText('未加入').isVisible()).toBe(true)
  // The newly unlocked shop has a red point, as it offers something free.
  await entry('商店').locator('[name=img_red]').waitFor()

  // The tap that closes the menu does nothing else.
  await page.mouse.click(675, 1260)
  await expect.poll(() => menu(page)).toEqual([])
  // The count doesn't wait, so it comes after the poll for the closed menu. Zero visible panels
  // means the tap wasn't passed on to anything underneath.
  expect(await page.locator('[data-layer=gui] [data-ui]').filter({ visible: true }).count()).toBe(0)

  await child(page, 'btn_tiaozhan').click()
  expect(await menu(page)).toEqual(['竞技场', '传奇竞技场', '野外首领', '封印魔王', '无尽之塔'])
  await page.mouse.click(375, 300)
  await expect.poll(() => menu(page)).toEqual([])

  // A return to the home screen closes the menus.
  await child(page, 'btn_tiaozhan').click()
  await page.evaluate(() => GModule.call('MainHUD'))
  await expect.poll(() => menu(page)).toEqual([])

  await child(page, 'btn_yewai').click()
  await child(page, 'nd_entry').getByText('邮件').click()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
  expect(await menu(page)).toEqual([])
})

test('a new level appears beside the portrait and above the hero', async () => {
  const page = await open()
  await enterGame(page, 'riser')
  // The wait starts before the command, because the element may come and go quickly. Begun
  // afterwards, it could miss it.
  const flash = page.locator('[data-layer=top] > [data-action]').waitFor({ state: 'attached' })
  await sendCommand(page, 'level 12')
  await flash
  const head = child(page, 'nd_playerhead')
  await expect.poll(() => head.locator('> [name=lbl_lv]').textContent()).toBe('12 级')
})

test('attributes and power follow the server, and a tap shows all attributes', async () => {
  const page = await open()
  await enterGame(page, 'gymnast')
  const attribute = child(page, 'lbl_attr0')
  const power = async () => Number(await child(page, 'lbl_battle').textContent())
  const [before, weak] = [await attribute.textContent(), await power()]
  // Guards the comparison below: an empty label would count as 0 and other text as NaN, and both
  // fail here.
  expect(weak).toBeGreaterThan(0)
  await sendCommand(page, 'attr 1 500')
  await expect.poll(() => attribute.textContent()).not.toBe(before)
  await expect.poll(power).toBeGreaterThan(weak)
  await child(page, 'btn_open').click()
  expect(await child(page, 'lbl_attr11').isVisible()).toBe(true)
  await page.mouse.click(375, 300)
  await expect.poll(() => child(page, 'lbl_attr11').isVisible()).toBe(false)
})

test('new equipment appears in its slot', async () => {
  const page = await open('', {})
  const say = await joinServer(page)
  await enterGame(page, 'collector')
  const level = (slot: number) => child(page, `nd_equip${slot}`).locator('[name=lbl_lv]')
  // The slot must be empty first; otherwise the level seen later wouldn't prove that the pushed
  // message filled it.
  expect(await level(12).isVisible()).toBe(false)
  say('RespEquip', { equip: [{ slot: 12, equip: { id: 1, equipId: 104, level: 17 } }] })
  await level(12).waitFor()
  expect(await level(12).textContent()).toBe('17')
})
