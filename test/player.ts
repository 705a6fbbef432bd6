import type { Locator, Page } from 'playwright-core'
import { TestClient } from '../server/testing'
import type { GamePage } from './pages/game'

declare const { clock }: GamePage

/**
 * Logs in as a player would, and waits for the home screen. Debug commands make him who he is before: typing them
 * into the console takes a screen some seconds each.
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
  // What is new comes up once on a device, over the chosen server.
  const news = '[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]'
  await tapThrough(page, '[name=btn_login]', news, '[name=btn_enter]')
  await whenShown(page, '[data-ui="MainHUD/MainHUDPanel"]')
}

/** Waits until it shows, or no longer does. A locator that has waited for a while looks only twice a second. */
const whenShown = (page: Page, selector: string, isShown = true) =>
  page.waitForFunction(
    ([selector, isShown]) =>
      !!document.querySelector(selector)?.checkVisibility({ visibilityProperty: true }) === isShown,
    [selector, isShown] as const,
  )

/** Taps these one after the other, each as soon as it shows, though it may still move. */
const tapThrough = (page: Page, ...selectors: string[]) =>
  page.evaluate(async selectors => {
    for (const selector of selectors) {
      while (!document.querySelector(selector)?.checkVisibility({ visibilityProperty: true }))
        await new Promise(requestAnimationFrame)
      document.querySelector<HTMLElement>(selector)!.click()
    }
  }, selectors)

/** Opens the game anew, on a device that remembers the account. */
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
    // The answer to the one before empties the line.
    if (index)
      await page.waitForFunction(() => !document.querySelector<HTMLInputElement>('[name=input_gm]')!.value)
    await input.fill(command)
    await input.press('Enter')
  }
  await page.keyboard.press('Backquote')
  // A console that is still closing does not open again.
  await whenShown(page, '[name=input_gm]', false)
}

/**
 * Taps beside a window until it is gone: while another one still opens or closes, taps are lost. The page itself looks
 * and taps at once, as a tap that comes after the end would close what lies below.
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
 * Taps the first of these that can be tapped, again and again, until the end shows. What the game does by itself may
 * take one away, or cover it, at any time.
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

/** Lets so many milliseconds pass in no time. */
export const passTime = (page: Page, time: number) =>
  page.evaluate(time => {
    for (let passed = 0; passed < time; passed += 16) clock.advance(16)
  }, time)

/** Watches a fight in no time, up to its result. */
export async function watchFight(page: Page) {
  await page.locator('[data-ui="PvpFight/PvpFightPanel"]').waitFor()
  await passTime(page, 90_000)
}

/** Waits for a reward, perhaps of so many of something, and taps it away. */
export async function closeReward(page: Page, count?: string) {
  const reward = page.locator('[data-ui="Common/RewardPanel"]')
  if (count) await reward.getByText(count, { exact: true }).first().waitFor()
  await tapBeside(page, reward)
}
