/*
 * Drives the settings of the game in a browser: gift codes, language, renaming, switching accounts
 * and the debug console. A fresh page is opened before each test and kept in the shared variable
 * `page`, which the helpers read at the moment they are called. A test enters with an account of
 * its own, acts through the panels or by evaluating code in the page, and then waits for texts or
 * reads attributes. The steps inside a test build on each other, so their order matters.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { nameOf } from '../server/inhabitants'
import { TestClient } from '../server/testing'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { clickSeen, enterGame, passTime, sendCommand } from './player'

declare const { GData, GEvent, GModule }: GamePage

/**
 * The helpers below close over this variable, not over a certain page. Tests that ran at the same
 * time in this module would therefore act on each other's page.
 */
let page: Page

beforeEach(async () => {
  page = await open('test/pages/game.html')
})

/** A name that isn't taken when the test is repeated. */
const own = (name: string) => name + process.env.AGAIN!.trim()
/**
 * A locator is looked up again at each use, so it may be created before the panel opens and stays
 * valid when the panel is opened anew.
 */
const panel = (name: string) => page.locator(`[data-ui="Setting/${name}"]`)
/** Milliseconds that a player needs at least. Quicker taps count as stray. */
const typing = 1000
const openSettings = () => page.locator('[name=nd_playeravatar]').click()
/**
 * Start this together with the tap that causes the message, as the Promise.all calls do. If it
 * began after the tap had finished, a short-lived message could be gone already.
 */
const toast = (text: string) => page.getByText(text).waitFor()

/**
 * The rename panel has to be open. This ends with the tap and doesn't wait for an answer, so the
 * caller has to wait for the outcome it expects.
 */
async function rename(name: string) {
  const dialog = panel('SettingRenamePanel')
  await dialog.locator('[name=input_name]').fill(name)
  await passTime(page, typing)
  await dialog.locator('[name=btn_ok]').click()
}

test('a gift code can be redeemed once, and a wrong one can be corrected', async () => {
  await enterGame(page, 'codes')
  await openSettings()
  await page.locator('[name=btn_libaoma]').click()
  const redeem = async (code: string, answer: string) => {
    await page.locator('[name=input_code]').fill(code)
    await passTime(page, typing)
    await Promise.all([toast(answer), panel('SettingLiBaoMaPanel').locator('[name=btn_ok]').click()])
  }
  // The characters & and = have a meaning in a URL query. The whole text still has to count as one
  // unknown code. The refusal leaves the panel open, so the next code goes straight into the same
  // field.
  await redeem('a&b=c', '礼包码不存在')
  await redeem('xinghuan', '兑换成功')
  // Success closes the panel, which is why it is opened again for the third attempt.
  await panel('SettingLiBaoMaPanel').waitFor({ state: 'hidden' })
  await page.locator('[name=btn_libaoma]').click()
  // The same code in capitals counts as the one already used, so case makes no difference.
  await redeem('XINGHUAN', '礼包码已被使用')
})

/**
 * `meanwhile` runs while the list of languages is open and before one is chosen, so a test can let
 * something happen at just that moment.
 */
async function choose(language: string, meanwhile = async () => {}) {
  await openSettings()
  await page.locator('[name=combox_language]').click()
  await meanwhile()
  // The event goes directly to the entry, without a check that it can be reached. A real click
  // would wait if something that `meanwhile` brought up lay over the list.
  await page.locator('.flyout').getByText(language).dispatchEvent('click')
}

test('a new language changes the texts of the running game, and is kept', async () => {
  await enterGame(page, 'languages')
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  // A language that failed to load can be chosen again.
  await page.route('**/zh_tw*', route => route.abort())
  await choose('繁體中文')
  // The language hasn't changed yet, so the message is expected in simplified characters.
  await page.getByText('资源加载失败，请检查网络后重试').waitFor()
  // Without this the second attempt would be aborted like the first.
  await page.unrouteAll()
  // Closed panels may leave their buttons in the document, and a click on a locator fails if it
  // matches several elements.
  await page.locator('[name=btn_close]').filter({ visible: true }).click()
  await choose('繁體中文')
  await home.getByText('召喚').first().waitFor()
  // Texts of the code as well.
  await home.locator('[name=btn_yewai]').click()
  await home.getByText('軍團', { exact: true }).waitFor()
  await page.mouse.click(375, 300)
  await openSettings()
  await panel('SettingPanel').getByText('音樂').waitFor()

  // The reload drops what the page holds in memory. If the login button is then labelled in
  // traditional characters, the choice has been stored.
  await page.reload()
  await page.getByText('登 入').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  // Two rewards are waiting to be shown.
  await choose('简体中文', () =>
    page.evaluate(() => {
      const reward = { op: 0, items: [{ clazz: 1, id: 1, num: 5 }], sp: [] }
      GEvent.dispatch('EVENT_COMMON_REWARD', reward)
      GEvent.dispatch('EVENT_COMMON_REWARD', reward)
    }),
  )
  await home.getByText('召唤').first().waitFor()
  // Simplified characters here mean that the waiting rewards survived the change and are shown in
  // the new language.
  await page.getByText('获得奖励').waitFor()
})

test('while a language loads, other actions are blocked, and a player who is logged out sees the reason', async () => {
  await enterGame(page, 'traveller', 'vip 1')
  // Holds one function per delayed request. Calling it lets that request go on.
  const files: (() => void)[] = []
  await page.route('**/*zh_tw*', async route => {
    await new Promise<void>(resolve => files.push(resolve))
    await route.continue()
  })
  await choose('繁體中文')
  // The language needs two files. Both must be held before the test continues, or the loop below
  // would release one and leave the other stuck.
  await expect.poll(() => files.length).toBe(2)
  // Looks up the topmost element at the button's centre. If a cover lies over the button, that
  // element isn't inside it and the result is false, although the button itself is still visible.
  const isInReach = (button: Element) => {
    const { x, y, width, height } = button.getBoundingClientRect()
    return button.contains(document.elementFromPoint(x + width / 2, y + height / 2))
  }
  expect(await panel('SettingPanel').locator('[name=btn_xuanfu]').evaluate(isInReach)).toBe(false)
  // A second login with the same account, from outside the browser, ends the session of the page.
  const elsewhere = await TestClient.login(
    new URL('/', page.url()).href,
    `traveller${process.env.AGAIN ?? ''}`,
  )
  // The logout has to arrive while the files are still held. Released earlier, they would let the
  // language finish loading first.
  await page.waitForFunction(() => !GData.myUserInfoPool.isLogin)
  for (const send of files) send()
  await page.getByText('您的帳號在其他地方登入').waitFor()
  await page.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
  await page.getByText('登 入').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator('[data-ui="MainHUD/MainHUDPanel"]').getByText('召喚').first().waitFor()
  elsewhere.close()
})

test('the first name is free, the next one costs a card, and a taken one is refused', async () => {
  await enterGame(page, 'names')
  const name = page.locator('[data-ui="Setting/SettingHeadComp"] [name=lbl_name]')
  await openSettings()
  await name.waitFor()
  // Opens the panel directly and tells it whether this name is free, so the test needn't bring the
  // account into that state.
  const ask = (isFree: boolean) =>
    page.evaluate(param => GModule.openPanel('Setting', 'SettingRenamePanel', { param }), isFree)
  const holdCards = (count: number) =>
    page.evaluate(count => {
      GData.myUserInfoPool.getRes(30).count = count
    }, count)

  // The first name of a late player is longer than the field. He can keep it.
  await page.evaluate(() => Object.assign(GData.myUserInfoPool, { name: '旅人100000' }))
  await ask(true)
  await passTime(page, typing)
  await panel('SettingRenamePanel').locator('[name=btn_ok]').click()
  // Closing without a complaint shows that the unchanged long name was accepted.
  await panel('SettingRenamePanel').waitFor({ state: 'hidden' })

  // With no card at hand, the rename below can succeed only because it is free.
  await holdCards(0)
  await ask(true)
  await panel('SettingRenamePanel').getByText('快给自己取个好听的名字吧').waitFor()
  // The brackets could be taken for markup. The label has to show them as they were typed.
  await Promise.all([toast('改名成功'), rename(own('[b]星野'))])
  await expect.poll(() => name.textContent()).toBe(own('[b]星野'))

  await holdCards(1)
  // There is a single card. The refused name neither closes the panel nor uses up the card, so the
  // second name can still be paid with it.
  await ask(false)
  // The name of a bot on this server.
  await Promise.all([toast('名称已存在'), rename(nameOf(100_007 * 4096 + 2))])
  await Promise.all([toast('改名成功'), rename(own('晨光'))])
  await expect.poll(() => name.textContent()).toBe(own('晨光'))

  // The card is spent by now, so confirming leads to the panel that tells where to get more, and
  // no success message is awaited.
  await ask(false)
  await rename('暮色')
  await page.locator('[data-ui="Common/GetPathPanel"]').waitFor()
})

test('the next account on the device sees nothing of the previous one', async () => {
  await enterGame(page, 'first')
  // Gives the first account an amount that the second one's counter must not show.
  await sendCommand(page, 'item 1 1 9000')
  const settings = panel('SettingPanel')
  await openSettings()
  await settings.locator('[name=btn_low]').click()
  const uid = await settings.locator('[name=lbl_uid]').textContent()

  // Expects the settings to be open. Logs in with the other account and stops at the list of
  // servers, before the game is entered.
  const change = async (account: string) => {
    await settings.locator('[name=btn_xuanfu]').click()
    await page.locator('[name=input_username]').fill(account + process.env.AGAIN)
    await page.locator('[name=btn_login]').click()
    await page.locator('[name=nd_server]').waitFor()
    await passTime(page, typing)
    await page.locator('[name=nd_server]').click()
  }
  await change('second')
  const roles = panel('SettingXuanFuPanel').locator('[name=lbl_level]:visible')
  await panel('SettingXuanFuPanel').getByText('流萤').waitFor()
  // Counting doesn't wait, so the server's name is awaited first. Otherwise an unfilled list would
  // pass as one without roles.
  expect(await roles.count()).toBe(0)
  await panel('SettingXuanFuPanel').locator('[name=btn_close]').click()
  // The set lives in the page and the observer keeps adding to it after this call has returned. It
  // has to be in place before the game is entered, and the handle reads it later.
  const gold = await page.locator('[name=nd_playerhead] [name=nd_res1]').evaluateHandle(counter => {
    const shown = new Set<string>()
    new MutationObserver(() => shown.add(counter.textContent!.trim())).observe(counter, {
      childList: true,
      characterData: true,
      subtree: true,
    })
    return shown
  })
  await clickSeen(page.locator('[name=btn_enter]'))
  await openSettings()
  await settings.waitFor()
  // The tap on btn_low belonged to the first account, which has '0' here when it returns at the
  // end. The second account must still have '2'.
  expect(await settings.getAttribute('data-c1')).toBe('2')
  expect(await settings.locator('[name=lbl_uid]').textContent()).not.toBe(uid)
  // An old amount that was soon replaced would still be in the set, which a look at the final text
  // would miss.
  expect(await gold.evaluate(shown => [...shown])).toEqual(['0'])

  await change('first')
  await expect.poll(() => roles.allTextContents()).toEqual(['Lv.1'])
  await panel('SettingXuanFuPanel').locator('[name=ls_info]').getByText('流萤').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await openSettings()
  await settings.waitFor()
  expect(await settings.getAttribute('data-c1')).toBe('0')
})

test('debug accounts can send commands in the console, which remembers the successful ones', async () => {
  await enterGame(page, 'developer')
  const console = page.locator('[data-ui="Common/DebugPanel"]')
  const line = console.locator('[name=input_gm]')
  await page.keyboard.press('Backquote')
  await line.fill('item 1 2 1000')
  await line.press('Enter')
  // An emptied line is the sign of success. The unknown command further down stays in the line, so
  // it can be corrected.
  await expect.poll(() => line.inputValue()).toBe('')
  expect(await console.locator('[name=combox_gm]').textContent()).toContain('item 1 2 1000')
  await line.fill('nonsense')
  await line.press('Enter')
  await console.locator('[name=btn_showdebugcmd]').click()
  await page.getByText('timemock time').waitFor()
  expect(await line.inputValue()).toBe('nonsense')

  await page.reload()
  // Passes on the real answer with just one field changed, so the account is no longer a debug
  // user. The route must exist before the login asks for the servers.
  await page.route('**/api/servers?*', async route => {
    const reply = await (await route.fetch()).json()
    await route.fulfill({ json: { ...reply, data: { ...reply.data, isdebuguser: false } } })
  })
  await page.locator('[name=btn_login]').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator('[name=nd_playeravatar]').waitFor()
  await page.keyboard.press('Backquote')
  // Opening another panel gives a console that did react to the key time to appear, since the
  // count below doesn't wait.
  await openSettings()
  expect(await console.count()).toBe(0)
})
