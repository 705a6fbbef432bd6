/*
 * Goes through the login screen up to the home screen, and through the ways a login can fail: no
 * network, maintenance, a refusal or a dropped connection. `logIn` handles the form as a new
 * device shows it, and the tests then tap the enter button themselves. Where a test needs a
 * special answer, it steps in between page and network: `changeServers` edits the account
 * service's reply, and `answerLogins` plays the game server. Such routes must be in place before
 * the page sends the request concerned.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import { decode, encode, type ResponseName } from '../src/proto'
import {
  decodePackages,
  decodeRouted,
  encodePackage,
  encodeRouted,
  PackageType,
  RouteType,
} from '../src/proto/frames'
import { open } from './browser'
import { clickSeen } from './player'

const home = '[data-ui="MainHUD/MainHUDPanel"]'

/**
 * Stops at the choice of server, so the caller still has to tap `btn_enter`. Use it once per page:
 * it waits for the announcements in order to close them, and later logins tap `btn_login`
 * directly.
 */
async function logIn(page: Page, account: string) {
  await page.locator('[name=input_username]').fill(account)
  await page.locator('[name=combo_agree]').click()
  await page.locator('[name=btn_login]').click()
  // The announcements open once per device.
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
}

/** Changes the account service's answer about the servers. */
const changeServers = (page: Page, change: (data: { isdebuguser: boolean }) => void) =>
  page.route('**/api/servers?*', async route => {
    const answer = await route.fetch()
    const reply = await answer.json()
    // `change` edits the parsed data in place; its return value is ignored.
    change(reply.data)
    await route.fulfill({ json: reply })
  })

test('the first visit asks for the agreement and an account; the next one takes two taps', async () => {
  const page = await open()
  // Starts waiting before the tap, so that a message that soon disappears isn't missed.
  const reminder = page.getByText('请先阅读并同意用户协议与隐私政策').waitFor()
  await page.locator('[name=btn_login]').click()
  await reminder
  await logIn(page, 'returning')
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator(home).waitFor()

  // A reload keeps the browser's storage, so neither the account nor the agreement is asked for
  // again.
  await page.reload()
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=lbl_servername]', { hasText: '流萤' }).waitFor()
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator(home).waitFor()
})

test('a player who goes back and types another account logs in with that one', async () => {
  const page = await open()
  const asked: (string | null)[] = []
  page.on('request', request => {
    // `searchParams` decodes the value, so `a&b=c` comes back whole only if the page has encoded
    // it. Unencoded, it would read as `a`.
    const { pathname, searchParams } = new URL(request.url())
    if (pathname === '/api/servers') asked.push(searchParams.get('open_id'))
  })
  await logIn(page, 'first one')
  await page.locator('[name=btn_change]').click()
  await page.locator('[name=input_username]').fill('a&b=c')
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=btn_enter]').waitFor()
  expect(asked).toEqual(['first one', 'a&b=c'])
})

test('an account is offered the server that it played on last, not the one that the device remembers', async () => {
  const page = await open()
  // The device remembers server 1, while the account plays on server 2 below. The name shown must
  // be that of server 2.
  await page.evaluate(() => localStorage.setItem('loginsid', '1'))
  const name = `elder${process.env.AGAIN}`
  const hero = await TestClient.login(inject('game'), name, 2)
  hero.close()
  await logIn(page, name)
  await page.locator('[name=lbl_servername]', { hasText: '流萤' }).waitFor()
})

test('without a network the login says so, and works as soon as the network is back', async () => {
  const page = await open('', {})
  // The announcements may open before he has logged in.
  const news = page.locator('[data-ui="Setting/SettingGongGaoPanel"]')
  // Playwright runs this handler whenever the announcements get in the way of an action, so their
  // timing doesn't matter.
  await page.addLocatorHandler(news, () => news.locator('[name=btn_close]').click())
  await page.locator('[name=combo_agree]').click()
  await page.context().setOffline(true)
  const toast = page.getByText('网络异常，请稍后重试').waitFor()
  await page.locator('[name=btn_login]').click()
  await toast
  await page.context().setOffline(false)
  await page.locator('[name=btn_login]').click()
  await page.locator('[name=btn_enter]').waitFor()
})

test('only debug accounts can enter a server under maintenance', async () => {
  const page = await open()
  await page.evaluate(() => localStorage.setItem('loginsid', '4'))
  // Must be set before the login, which is when the page asks for the servers.
  await changeServers(page, data => {
    data.isdebuguser = false
  })
  await logIn(page, 'punctual')
  const refusal = page.getByText('服务器维护中，请稍后再来').waitFor()
  await clickSeen(page.locator('[name=btn_enter]'))
  await refusal
  // From here on the service's own answer gets through, and with it the account may enter. Going
  // back and logging in again makes the page fetch it.
  await page.unrouteAll()
  await page.locator('[name=btn_change]').click()
  await page.locator('[name=btn_login]').click()
  // The request for the details of server 4 shows that the page got past the refusal. Waiting
  // begins before the tap, or the request could be missed.
  const detail = page.waitForRequest('**/api/servers/4')
  await clickSeen(page.locator('[name=btn_enter]'))
  await detail
})

/**
 * A fake game server that answers a login with one message or closes the connection, at once or after receiving the
 * login.
 */
async function answerLogins(page: Page) {
  // Shared with the test, which changes it between attempts. With neither `answer` nor `hears`,
  // the socket is closed at once.
  const next: { answer?: ResponseName; code?: number; hears?: boolean } = {}
  await page.routeWebSocket(/\/ser\?psid=devtest2$/, socket => {
    // Read once per connection, so a later change affects only the connections opened after it.
    const { answer, code, hears } = next
    if (!answer && !hears) return void socket.close()
    // Numbers the message names for this connection: the login is 1, and the answer is 2, the
    // `route` used in the push below.
    const dict = { ReqLogin: 1, ...(answer && { [answer]: 2 }) }
    socket.onMessage(data => {
      for (const { type, body } of decodePackages(data as Buffer)) {
        if (type === PackageType.handshake) {
          const reply = JSON.stringify({ code: 200, sys: { heartbeat: 0, dict } })
          socket.send(Buffer.from(encodePackage(type, Buffer.from(reply))))
        } else if (type === PackageType.data) {
          const login = decode('ReqLogin', decodeRouted(body!, 'client').body)
          expect(login).toMatchObject({ account: 'unlucky', sid: 2, client_version: '0.120(120)' })
          expect(login.client_keys).toHaveLength(7)
          // Only `hears` was set: the login has arrived and been checked, and the connection now
          // ends without an answer.
          if (!answer) return void socket.close()
          const message = { type: RouteType.push, route: 2, index: 1, body: encode(answer, { code }) }
          socket.send(Buffer.from(encodePackage(type, encodeRouted(message))))
        }
      }
    })
  })
  return next
}

test('a failed login says why, and the player can try again', async () => {
  const page = await open('', {})
  const next = await answerLogins(page)
  await logIn(page, 'unlucky')
  const cases = [
    { answer: 'RespLogin', code: 9, text: '角色被封禁了，请联系管理员解锁' },
    { answer: 'RespLogin', code: 10, text: '当前服务器爆满，请更换区服后重试' },
    { answer: 'RespRoleNeedCreate', text: '该服务器上没有您的角色' },
    { text: '网络异常，请稍后重试' },
    { hears: true, text: '网络异常，请稍后重试' },
  ] as const
  const enter = page.locator('[name=btn_enter]')
  for (const { text, ...reply } of cases) {
    await enter.waitFor()
    // Resets all three fields before applying the case. Otherwise the code 10 of the second case
    // would still be sent with the third.
    Object.assign(next, { answer: undefined, code: undefined, hears: false }, reply)
    const toast = page.getByText(text)
    // Without a connection, the message doesn't wait for the timeout.
    const shown = toast.waitFor({ timeout: 6000 })
    await clickSeen(enter)
    await shown
    // The last two cases show the same text, so a message left over from one would pass for that
    // of the next.
    await toast.waitFor({ state: 'detached' })
    expect(await page.locator('[data-layer=loading] > *').count()).toBe(0)
  }
})
