/*
 * Checks what becomes of a session when the account logs in elsewhere, and when the server stops
 * and starts again. The first test holds back a request of one page while a second page takes over
 * the account. The second test runs a server of its own on a temporary folder, so that it can be
 * stopped without disturbing other tests.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Request } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { startServer } from '../server/main'
import { open } from './browser'
import { enterGame, sendCommand } from './player'

test('a second login ends the first session', async () => {
  const first = await open()
  await enterGame(first, 'twin')
  // A window that was requested before must not open above the login screen.
  let bringMail = () => {}
  // Holds the request for the mail window until `bringMail` is called. The real resolver is stored
  // only when the request arrives; before that, the call does nothing.
  await first.route('**/ui/Mail.html', async route => {
    await new Promise<void>(resolve => {
      bringMail = resolve
    })
    await route.continue()
  })
  // On a slow machine, the page may have cancelled the request by then.
  const isMail = (request: Request) => request.url().endsWith('/ui/Mail.html')
  // The waits begin before the tap that causes the request, so its end can't be missed. They have
  // no time limit, as the request is held for as long as the login of the second page takes.
  const mailEnded = Promise.race([
    first.waitForEvent('requestfinished', { predicate: isMail, timeout: 0 }),
    first.waitForEvent('requestfailed', { predicate: isMail, timeout: 0 }),
  ])
  await first.getByText('野外', { exact: true }).click()
  await first.getByText('邮件', { exact: true }).first().click()
  const second = await open()
  await enterGame(second, 'twin')
  await first.getByText('您的账号在其他地方登录').waitFor()
  await first.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
  await first.locator('[name=input_username]').waitFor()
  // Released only now that the login screen is showing, which is the moment when a late window
  // could open above it.
  bringMail()
  // Without this wait, the count at the end could be 0 merely because the window had not arrived
  // yet.
  await mailEnded
  await second.getByText('野外', { exact: true }).click()
  await second.getByText('邮件', { exact: true }).first().waitFor()
  expect(await first.locator('[data-ui="Mail/MailPanel"]').count()).toBe(0)
})

test('the session continues after a restart of the server', async () => {
  const data = mkdtempSync(join(tmpdir(), 'restart-'))
  // Both servers get the same folder, which is how the second one finds the account and its
  // session.
  const options = { client: process.env.CLIENT ?? 'generated/test', data, debug: true, taught: true }
  let server = await startServer({ ...options, port: 0 })
  // Closes whichever server the variable holds at the end, and does so before its folder is
  // removed.
  onTestFinished(async () => {
    await server.close()
    rmSync(data, { recursive: true, force: true })
  })
  const page = await open(server.url)
  await enterGame(page, 'steadfast', 'item 1 1 700')
  const coins = page.locator('[name=nd_res1]').getByText('700')
  await coins.waitFor()
  await server.close()
  // Keeps the server away for a second, so that the page meets a real interruption.
  await page.waitForTimeout(1000)
  // The first server took any free port. The second has to use the same one, because the page
  // connects again to the address it knows.
  server = await startServer({ ...options, port: server.port })
  // The restored session answers new commands.
  await page.locator('[data-layer=loading] > *').waitFor({ state: 'hidden', timeout: 20_000 })
  await sendCommand(page, 'item 1 1 50')
  // 750 proves both things at once: the 700 coins have outlived the restart, and the new 50 were
  // added to them.
  await page.locator('[name=nd_res1]').getByText('750').waitFor()
})
