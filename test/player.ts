import type { Locator, Page } from 'playwright-core'
import { TestClient } from '../server/testing'
import type { GamePage } from './pages/game'

declare const { clock }: GamePage

/**
 * Logs in like a player, and waits for the home screen. Debug commands prepare the account before the login, as typing
 * each one into the console would take seconds.
 */
export async function enterGame(page: Page, account: string, ...commands: string[]) {
  const name = account + (process.env.AGAIN ?? '')
  if (commands.length) {
    const hero = await TestClient.login(new URL('/', page.url()).href, name)
    for (const command of commands) await hero.command(command)
    hero.close()
  }
  await whenShown(page, '[name=input_username]')
  await page.locator('[name=input_username]').fill(name)
  await page
    .locator('[name=combo_agree]:not(.selected)')
    .evaluateAll(([box]) => (box as HTMLElement)?.click())
  // The announcements open once per device, above the chosen server.
  const news = '[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]'
  await tapThrough(page, '[name=btn_login]', news, '[name=btn_enter]')
  await whenShown(page, '[data-ui="MainHUD/MainHUDPanel"]')
}

/** Waits until an element is visible, or isn't. A locator that is waiting checks only twice a second. */
const whenShown = (page: Page, selector: string, isShown = true) =>
  page.waitForFunction(
    ([selector, isShown]) =>
      !!document.querySelector(selector)?.checkVisibility({ visibilityProperty: true }) === isShown,
    [selector, isShown] as const,
  )

/** Taps these one after the other, each as soon as it is visible, even while it moves. */
const tapThrough = (page: Page, ...selectors: string[]) =>
  page.evaluate(async selectors => {
    for (const selector of selectors) {
      while (!document.querySelector(selector)?.checkVisibility({ visibilityProperty: true }))
        await new Promise(requestAnimationFrame)
      document.querySelector<HTMLElement>(selector)!.click()
    }
  }, selectors)

/**
 * Clicks a button that takes money, or that may have just appeared where the last click was. The game ignores such a
 * click until a player could have read the button.
 */
export async function clickSeen(button: Locator, clickCount = 1) {
  await button.waitFor()
  await button.page().waitForTimeout(1100)
  await button.click({ clickCount })
}

/** Reloads the game and logs in again. The device remembers the account. */
export async function comeBack(page: Page) {
  await page.reload()
  await tapThrough(page, '[name=btn_login]', '[name=btn_enter]')
  await whenShown(page, '[data-ui="MainHUD/MainHUDPanel"]')
}

/** Types debug commands into the console, as debug accounts can. */
export async function sendCommand(page: Page, ...commands: string[]) {
  await page.keyboard.press('Backquote')
  await whenShown(page, '[name=input_gm]')
  const input = page.locator('[name=input_gm]')
  for (const [index, command] of commands.entries()) {
    // The answer to the previous command empties the field.
    if (index)
      await page.waitForFunction(() => !document.querySelector<HTMLInputElement>('[name=input_gm]')!.value)
    await input.fill(command)
    await input.press('Enter')
  }
  await page.keyboard.press('Backquote')
  // A closing console can't be opened again.
  await whenShown(page, '[name=input_gm]', false)
}

/**
 * Taps outside a window until it has closed, as taps are lost while another window opens or closes. The page itself
 * checks and taps, as a late tap would close the window below.
 */
export async function tapBeside(page: Page, window: Locator) {
  await window.waitFor()
  await page.evaluate(
    async element => {
      const isMoving = () =>
        [...document.querySelectorAll('.panel')].some(panel => panel.getAnimations().length)
      const at = { clientX: 20, clientY: 1300, bubbles: true }
      for (let next = 0; element?.checkVisibility({ visibilityProperty: true }); ) {
        if (performance.now() > next && !isMoving()) {
          const hit = document.elementFromPoint(at.clientX, at.clientY)!
          for (const type of ['pointerdown', 'pointerup', 'click'])
            hit.dispatchEvent(new PointerEvent(type, at))
          next = performance.now() + 1000
        }
        await new Promise(requestAnimationFrame)
      }
    },
    await window.elementHandle(),
  )
}

/**
 * Taps the first of these buttons that can be tapped, again and again, until `end` is visible. At any time, the game
 * may remove or cover a button by itself.
 */
export async function tapUntil(end: Locator, ...buttons: Locator[]) {
  const tap = (button: Locator) =>
    button.click({ timeout: 1000 }).then(
      () => true,
      () => false,
    )
  while (!(await end.isVisible())) {
    for (const button of buttons) if ((await button.isVisible()) && (await tap(button))) break
    await end.page().waitForTimeout(100)
  }
}

/** Advances the game clock by so many milliseconds. */
export const passTime = (page: Page, time: number) =>
  page.evaluate(time => {
    for (let passed = 0; passed < time; passed += 16) clock.advance(16)
  }, time)

/** Skips to the result of a fight by advancing the clock. */
export async function watchFight(page: Page) {
  await page.locator('[data-ui="PvpFight/PvpFightPanel"]').waitFor()
  await passTime(page, 90_000)
}

/** Waits for the reward window, and for the text `count` in it, then closes it. */
export async function closeReward(page: Page, count?: string) {
  const reward = page.locator('[data-ui="Common/RewardPanel"]')
  if (count) await reward.getByText(count, { exact: true }).first().waitFor()
  await tapBeside(page, reward)
}
