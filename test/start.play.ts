/*
 * Disturbs the loading of the game with aborted, endless, foreign or damaged answers, and checks
 * that the player is told and can go on. The faults come from routes in the browser, from
 * `openLine`, or from a small server that passes requests on to the real one. A test sets up its
 * fault, triggers the loading by a reload or a tap, and then lifts the fault or lets it run out
 * before the retry that has to succeed. Where a second attempt must differ from the first,
 * requests, sessions or a mark in the page are compared.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, inject, onTestFinished, test } from 'vitest'
import { open } from './browser'
import { openLine } from './line'
import { clickSeen, comeBack, enterGame } from './player'

test('if files for the login screen fail to load, the player is told, and a tap on the screen retries', async () => {
  const page = await open()
  const login = page.locator('[name=btn_login]')
  await login.waitFor()
  // Counts the requests per path. With 0 or 1 earlier requests a file is aborted, with 2 it is let
  // through, so each file arrives at the third attempt.
  const lost = new Map<string, number>()
  await page.route(/\/assets\//, route => {
    const file = new URL(route.request().url()).pathname
    const times = lost.get(file) ?? 0
    lost.set(file, times + 1)
    return times < 2 ? route.abort() : route.continue()
  })
  await page.reload()
  const failure = page.getByText('资源加载失败，点击屏幕重试')
  let taps = 0
  // A round waits for whichever comes first, the login button or the failure. The tap may reload
  // the page, so the load state is awaited before the next look.
  for (; !(await login.isVisible()); taps++) {
    await login.or(failure).first().waitFor()
    if (await failure.isVisible()) await page.mouse.click(375, 600)
    await page.waitForLoadState()
  }
  // A single file already fails twice. More rounds are needed because further files are requested
  // only after earlier ones have arrived.
  expect(taps).toBeGreaterThan(2)
  // Makes sure that these files were really among the disturbed ones. If one moved elsewhere, the
  // test would otherwise pass without covering it.
  for (const file of ['gamedata.json', 'MaskWords.json', 'Loading.html', 'Common.html', 'Login.html'])
    expect([...lost.keys()].some(path => path.endsWith(file))).toBe(true)
})

test('if the start-up hangs, a tap restarts it, even if the old requests never end', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  await page.locator('[name=btn_login]').waitFor()
  await page.route(
    /\/assets\//,
    async route => {
      // The page itself has to arrive before the line goes silent, since its splash screen is what
      // must react to the tap. The route applies to one request only, so the restart isn't
      // disturbed again.
      await page.locator('#splash').waitFor({ state: 'attached' })
      line.silence()
      return route.continue()
    },
    { times: 1 },
  )
  // The load event can't be expected while requests hang, so the reload counts as done when the
  // new document begins to arrive.
  await page.reload({ waitUntil: 'commit' })
  await page.getByText('网络较慢，请稍候，或点击屏幕重试').waitFor()
  // New requests are answered again before the tap.
  line.wake()
  await page.mouse.click(375, 600)
  await page.locator('[name=btn_login]').waitFor({ timeout: 20_000 })
})

test('if a file is missing, a tap reloads the page only once the page itself can be had', async () => {
  const page = await open('', {})
  const game = inject('game')
  const failure = page.getByText('资源加载失败，点击屏幕重试')
  const tap = () => page.mouse.click(375, 600)
  // The page itself has to handle the first, the game the second.
  for (const missing of ['**/assets/main-*', '**/ui/Login.html']) {
    await page.route(missing, route => route.abort())
    await page.reload()
    await failure.waitFor()
    // A reload would wipe this global variable, so it tells later whether the page is still the
    // same. The code is a string because TypeScript doesn't know the name.
    await page.evaluate('isOld = true')
    // Pairs of a fault and its removal. The first cuts the network, the second answers the page's
    // address with a foreign page and a normal status, so success of the request alone proves
    // nothing.
    for (const [cut, restore] of [
      [() => page.context().setOffline(true), () => page.context().setOffline(false)],
      [() => page.route(game, route => route.fulfill({ body: '<html>Hotel' })), () => page.unroute(game)],
    ] as const) {
      await cut()
      // Registered before the tap, so the request can't slip by. It shows that the tap did cause a
      // check of the page.
      const asked = page.waitForRequest(game)
      await tap()
      await asked
      await failure.waitFor()
      expect(await page.evaluate('isOld')).toBe(true)
      await restore()
    }
    // The missing file is available again, so this tap may reload the page and has to lead to the
    // login.
    await page.unroute(missing)
    await tap()
    await page.locator('[name=btn_login]').waitFor()
  }
})

test("a hotel's login page costs only one more tap, even if the browser has cached it", async () => {
  let isInHotel = true
  const network = createServer(async ({ url = '' }, response) => {
    // As a hotel would, this answers the main script and the list of servers with an HTML page of
    // status 200. Everything else comes from the real game server.
    const isForeign = isInHotel && /assets\/main-|api\/servers/.test(url)
    const answer = isForeign ? new Response('<!doctype html>') : await fetch(new URL(url, inject('game')))
    response.setHeader('Content-Type', answer.headers.get('Content-Type')!)
    // The browser may keep the foreign answers for 1000 seconds. A plain reload would then get the
    // wrong script from its cache, even after the hotel has let the player through.
    response.setHeader('Cache-Control', url === '/' ? 'no-cache' : 'max-age=1000')
    response.end(Buffer.from(await answer.arrayBuffer()))
  })
  // Registered at once, so the server is closed even if a later step fails.
  onTestFinished(() => void network.close())
  await new Promise<void>(resolve => network.listen(0, '127.0.0.1', resolve))
  const page = await open(`http://127.0.0.1:${(network.address() as AddressInfo).port}`)
  await page.getByText('资源加载失败，点击屏幕重试').waitFor({ timeout: 20_000 })
  isInHotel = false
  await page.mouse.click(375, 600)
  const login = page.locator('[name=btn_login]')
  await login.waitFor({ timeout: 20_000 })

  // The same fault again, this time for the list of servers that the login asks for.
  isInHotel = true
  await page.locator('[name=combo_agree]').click()
  await login.click()
  await page.getByText('网络异常').waitFor({ timeout: 20_000 })
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
  isInHotel = false
  await login.click()
  await page.locator('[name=lbl_servername]', { hasText: '流萤' }).waitFor({ timeout: 20_000 })
})

test('the player of an outdated browser is told so, and which versions are suitable', async () => {
  const page = await open('', {})
  // The replacement has to run before the page's own scripts, so it takes effect with the reload
  // below. Every feature test through CSS.supports then fails, as in an old browser.
  await page.addInitScript(() => {
    CSS.supports = () => false
  })
  // Whether the reload itself ends properly doesn't matter here. The message awaited next decides.
  await page.reload().catch(() => {})
  await page.getByText('浏览器版本太旧').waitFor()
  expect(await page.getByRole('listitem').first().textContent()).toContain('Chrome')
})

test('characters whose font was lost or damaged come back by themselves', async () => {
  const page = await open('', {})
  // Puts the page's timers under the control of the test, so the pauses between attempts needn't
  // be waited for.
  await page.clock.install()
  await page.locator('[name=btn_login]').waitFor()
  // Used up in order: the first request gets an error status, the second a file that is no font,
  // and later ones the real file.
  const answers = [{ status: 503 }, { body: 'damaged' }]
  const asked: string[] = []
  await page.route('**/*.woff2', route => {
    asked.push(route.request().url())
    const answer = answers.shift()
    return answer ? route.fulfill(answer) : route.continue()
  })
  await page.evaluate(() => {
    const text = document.createElement('p')
    text.textContent = '麒'
    text.style.fontFamily = 'var(--font)'
    document.body.append(text)
  })
  // Finds a font face that failed and lists the states of all faces for the same characters. The
  // list is empty as long as nothing has failed.
  const states = () =>
    page.evaluate(() => {
      const faces = [...document.fonts]
      const lost = faces.find(({ status }) => status === 'error')
      return faces.filter(face => face.unicodeRange === lost?.unicodeRange).map(({ status }) => status)
    })
  await expect.poll(states).toEqual(['error'])
  // One request has been made so far. Each 10 seconds of the page's clock must add exactly one: 1
  // becomes 2, then 3.
  for (const requests of [2, 3]) {
    expect(asked).toHaveLength(requests - 1)
    await page.clock.runFor(10_000)
    await expect.poll(() => asked.length).toBe(requests)
  }
  // The failed face stays in the list and a loaded one stands beside it. The damaged second answer
  // has left no face of its own.
  await expect.poll(states).toEqual(['error', 'loaded'])
})

test('if the home screen fails to load, the next tap continues the session, and another account gets its own', async () => {
  const page = await open()
  const sessions: string[] = []
  page.on('websocket', socket => sessions.push(socket.url()))
  // Two failures, one for each account that tries to enter.
  await page.route('**/ui/MainHUD.html', route => route.abort(), { times: 2 })
  const failure = page.getByText('资源加载失败，请检查网络后重试')
  const logIn = async (account: string) => {
    await page.locator('[name=input_username]').fill(account)
    await page.locator('[name=btn_login]').click()
  }
  const enter = page.locator('[name=btn_enter]')
  await page.locator('[name=combo_agree]').click()
  await logIn('half way')
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
  // The double tap must not open two sessions.
  await enter.dblclick()
  await failure.waitFor()
  await failure.waitFor({ state: 'hidden' })

  await page.locator('[name=btn_change]').click()
  await logIn('somebody else')
  await clickSeen(enter)
  await failure.waitFor()
  await failure.waitFor({ state: 'hidden' })
  await clickSeen(enter)
  await page.locator('[data-ui="MainHUD/MainHUDPanel"]').waitFor()
  // The home screen was requested three times, but the last tap used the session already open.
  // That leaves one for each account.
  expect(sessions).toHaveLength(2)
})

test('a feature that fails to load says so, leaves the others usable, and loads at the next tap', async () => {
  const page = await open()
  await enterGame(page, 'far away', 'unlock')
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  const openMail = async () => {
    await home.locator('[name=btn_yewai]').click()
    await home.locator('[name=nd_entry]').getByText('邮件').click()
  }
  await page.route('**/ui/Mail.html', route => route.abort())
  await openMail()
  await page.getByText('资源加载失败，请检查网络后重试').waitFor()
  // The file can be had again, but the page isn't reloaded. The second tap on the mail has to
  // request it anew.
  await page.unrouteAll()
  await home.locator('[name=nd_playeravatar]').first().click()
  const settings = page.locator('[data-ui="Setting/SettingPanel"]')
  await settings.waitFor()
  await settings.locator('[name=btn_close]').click()
  await openMail()
  await page.locator('[data-ui="Mail/MailPanel"]').waitFor()
})

test("if an update has removed a feature's files, the page reloads, but only once", async () => {
  const page = await open()
  await page.route('**/ui/Mail.html', route => route.abort())
  // Only a fetch of the page's address gets the newer version. A real navigation still gets the
  // old page, so after the reload an update seems to be waiting again, which could go on forever.
  await page.route(inject('game'), route =>
    route.request().resourceType() === 'fetch'
      ? route.fulfill({ body: '<div id="splash"></div><script data-version="newer"></script>' })
      : route.continue(),
  )
  const home = page.locator('[data-ui="MainHUD/MainHUDPanel"]')
  const openMail = async () => {
    await home.locator('[name=btn_yewai]').click()
    await home.locator('[name=nd_entry]').getByText('邮件').click()
  }
  await enterGame(page, 'early', 'unlock')
  // Awaited from before the tap, because the reload may come right after the message.
  const anew = page.waitForEvent('load')
  await openMail()
  await page.getByText('游戏已更新').waitFor()
  await anew
  await comeBack(page)
  // The same failure in the reloaded page must end in the ordinary message, not in another reload.
  await openMail()
  await page.getByText('资源加载失败，请检查网络后重试').waitFor()
})
