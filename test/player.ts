import type { Page } from 'playwright-core'

/** Logs in as a player would, and waits for the home screen. */
export async function enterGame(page: Page, account: string) {
  await page.locator('[name=input_username]').fill(account)
  const agreement = page.locator('[name=combo_agree]')
  if (!(await agreement.evaluate(box => box.classList.contains('selected')))) await agreement.click()
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=btn_enter]').click()
  await page.locator('[data-ui="MainHUD/MainHUDPanel"]').waitFor()
}

/** Sends a debug command from the game's own connection. */
export async function sendCommand(page: Page, command: string) {
  await page.evaluate(`import('/src/net/CommonProxy.ts').then(({ CommonProxy }) => CommonProxy.reqGmCmd('${command}'))`)
  await page.waitForTimeout(300)
}
