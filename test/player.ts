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
  await page.locator('[name=input_username]').fill(name)
  const agreement = page.locator('[name=combo_agree]')
  if (!(await agreement.evaluate(box => box.classList.contains('selected')))) await agreement.click()
  await page.locator('[name=btn_login]').click()
  // What is new comes up once on a device, over the chosen server.
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
  await page.locator('[name=btn_enter]').click()
  await page.locator('[data-ui="MainHUD/MainHUDPanel"]').waitFor()
}

/** Opens the game anew, on a device that remembers the account. */
export async function comeBack(page: Page) {
  await page.reload()
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=btn_enter]').click()
  await page.locator('[data-ui="MainHUD/MainHUDPanel"]').waitFor()
}

/** Types a debug command into the console, as debug accounts can. */
export async function sendCommand(page: Page, command: string) {
  await page.keyboard.press('Backquote')
  const input = page.locator('[name=input_gm]')
  await input.fill(command)
  await input.press('Enter')
  await page.keyboard.press('Backquote')
  // A console that is still closing does not open again.
  await input.waitFor({ state: 'hidden' })
}

/**
 * Taps beside a window until it is gone: while another one still opens or closes, the first taps are lost. A second
 * one too soon would close what lies below, too.
 */
export async function tapBeside(page: Page, window: Locator) {
  await window.waitFor()
  while (await window.isVisible()) {
    await page.mouse.click(20, 1300)
    await window.waitFor({ state: 'hidden', timeout: 2000 }).catch(() => {})
  }
}

/** Watches a fight in no time, up to its result. */
export async function watchFight(page: Page) {
  await page.locator('[data-ui="PvpFight/PvpFightPanel"]').waitFor()
  await page.evaluate(() => {
    for (let passed = 0; passed < 90_000; passed += 16) clock.advance(16)
  })
}

/** Waits for a reward of so many of something, and taps it away. */
export async function closeReward(page: Page, count: string) {
  const reward = page.locator('[data-ui="Common/RewardPanel"]')
  await reward.getByText(count, { exact: true }).first().waitFor()
  await tapBeside(page, reward)
}
