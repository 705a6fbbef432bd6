/*
 * Plays the game as if it ran inside a native app. Calls from the page to the app land in a list
 * in the test process, and the tests answer by calling back into the page with JSON messages.
 * Version files, login checks and downloads are served by routes, so each test decides what the
 * outside world says and when. The fakes have to be in place before the game is loaded, which is
 * why the tests first get a page on another address and go to the game themselves.
 */
import { createHash } from 'node:crypto'
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import { clickSeen, enterGame, sendCommand } from './player'

/**
 * Paths are appended directly, so this address has to end with a slash.
 */
const game = inject('game')
const home = '[data-ui="MainHUD/MainHUDPanel"]'
const android = { userAgent: 'Mozilla/5.0 (Linux; Android 14; wv)' }
const md5 = (text: string) => createHash('md5').update(text).digest('hex')

/**
 * Answers each request for a project file unless a test overrides it. The installed and the remote
 * version are then the same, and there is nothing to update. Sizes are in bytes: 'old' has 3,
 * 'same' has 4.
 */
const manifest = {
  version: '1.0.9',
  remoteVersionUrl: `${game}remote/project.json`,
  packageUrl: `${game}remote/`,
  assets: { 'old.txt': { md5: md5('old'), size: 3 }, 'same.txt': { md5: md5('same'), size: 4 } },
}

/**
 * A fake of the app around the page. It records all calls, and isn't ready at the first request for its configuration.
 */
async function openInApp(config: Record<string, string>) {
  const calls: [name: string, text: string][] = []
  let questions = 0
  const page = await open('api/contract?id=1166', android)
  // The function stays available across page loads, and the page gets its result as a promise.
  // Calls are recorded before they are answered, so the failed first request is in the list too.
  await page.exposeFunction('askHost', (name: string, text: string) => {
    calls.push([name, text])
    if (name !== 'getGameConfig') return ''
    // The counter is 0 at the first request, which throws and rejects the page's promise. From the
    // second on it is at least 1, and the configuration is returned. The game has to ask again to
    // get past this.
    if (!questions++) throw new Error('Not ready')
    return JSON.stringify({ app_isLatest: '1', ...config })
  })
  // Runs at each page load before the page's own scripts, so the game finds the app from the
  // start.
  await page.addInitScript('hostApp = { call: askHost }')
  await page.route('**/project.json', route => route.fulfill({ json: manifest }))
  await page.route('**/appversion.php?*', route =>
    route.fulfill({ json: { code: 1, data: { version_min_code: 29 } } }),
  )
  const names = () => calls.map(([name]) => name)
  const hears = (name: string) => expect.poll(names).toContain(name)
  // Parses the text of each matching call, so it suits only calls that pass JSON.
  const said = (name: string) => calls.filter(call => call[0] === name).map(([, text]) => JSON.parse(text))
  return { page, names, hears, said }
}

/**
 * Encoded twice: the inner step makes the JSON message, the outer one turns it into a quoted
 * string literal for the evaluated code. The game thus receives text, as in
 * fromNativeCall("{\"name\":\"loginok\"}"), and not an object.
 */
const tell = (page: Page, message: object) =>
  page.evaluate(`GPlatform.fromNativeCall(${JSON.stringify(JSON.stringify(message))})`)

test('the app logs the player in, and is told about his role', async () => {
  const { page, names, hears, said } = await openInApp({
    operation_plat: 'google',
    operation_channel: 'store',
    app_version: '0.29',
    report_url: `${game}report`,
  })
  const events: string[] = []
  await page.route('**/report', route => {
    events.push(route.request().postDataJSON().event)
    return route.fulfill()
  })
  const checks: URLSearchParams[] = []
  await page.route('**/loginsdk.php?*', route => {
    checks.push(new URL(route.request().url()).searchParams)
    const data = {
      account: `app player${process.env.AGAIN}`,
      nickname: '',
      apitoken: '',
      apitime: '',
      isdebuguser: false,
    }
    return route.fulfill({ json: { code: 1, data } })
  })
  // Storage belongs to an origin, so this must be written on a page of the same server, and before
  // the game loads and reads it.
  await page.evaluate(() => localStorage.setItem('combo_agree', '1'))
  await page.goto(game)
  // The player has accepted the agreement before, so the login starts by itself.
  await hears('login')
  const login = { name: 'loginok', uid: '7', token: 'x&y=1' }
  await tell(page, login)
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator(home).waitFor()

  // The token contains & and = on purpose. Sent unescaped, the data would end at "x" and a further
  // parameter "y" would appear, so this comparison would fail.
  expect(Object.fromEntries(checks[0]!)).toEqual({
    plat: 'google',
    channel: 'store',
    test: '0',
    data: JSON.stringify(login),
  })
  const reports = said('onSDKFunction')
  expect(reports.map(({ subFunctionName, situation }) => [subFunctionName, situation])).toEqual([
    ['onPlayerReport', 1],
    ['onPlayerReport', 2],
  ])
  expect(names()).not.toContain('updateApk')
  expect(events).toEqual(['start_loading', 'finish_loading'])
})

test("a version check that ends after the login doesn't send the player back", async () => {
  const { page, names, hears } = await openInApp({ operation_plat: 'google' })
  // Read when the login check is answered, so it must be set before the app reports a login.
  let account = ''
  await page.route('**/loginsdk.php?*', route => {
    const data = {
      account: account + process.env.AGAIN,
      nickname: '',
      apitoken: '',
      apitime: '',
      isdebuguser: false,
    }
    return route.fulfill({ json: { code: 1, data } })
  })
  const enter = page.locator('[name=btn_enter]')
  const news = page.locator('[data-ui="Setting/SettingGongGaoPanel"]')
  // The news panel can turn up during either login, so it is closed whenever it gets in the way of
  // an action.
  await page.addLocatorHandler(news, () => news.locator('[name=btn_close]').click())
  // Routes added later are tried first, so this replaces the answer from openInApp. It holds the
  // version check back until the enter button shows, which guarantees that the login is over by
  // then.
  await page.route('**/appversion.php?*', async route => {
    await enter.waitFor()
    await route.fulfill({ json: { code: 1, data: { version_min_code: 1 } } })
  })
  const logIn = async (name: string, next: string) => {
    account = next
    // The wait has to begin before the login is reported, or a quick response could be missed.
    const checked = page.waitForResponse('**/appversion.php?*')
    await tell(page, { name, uid: '7' })
    await checked
    await clickSeen(enter)
    await page.locator(home).waitFor()
  }
  await page.evaluate(() => localStorage.setItem('combo_agree', '1'))
  await page.goto(game)
  await page.locator('[name=btn_login]').click()
  await hears('login')
  await logIn('loginok', 'quick')
  await logIn('switchloginok', 'quicker')
  // The second login came from the app unasked. Another request here would mean that the player
  // had been sent back to log in.
  expect(names().filter(name => name === 'login')).toHaveLength(1)
})

test("the publisher's service is initialised first, then logs the player in, and is told about his role", async () => {
  const { page, names, hears, said } = await openInApp({ operation_plat: 'zelpo', app_version: '0.30' })
  await page.evaluate(() => localStorage.setItem('combo_agree', '1'))
  await page.goto(game)
  await hears('zelpoSDKInit')
  expect(names()).not.toContain('zelpoLogin')
  await tell(page, { name: 'zelpoInitSuccess' })
  await hears('zelpoLogin')
  await tell(page, { name: 'zelpoLoginSuccess', userId: 'publisher player', token: 'secret' })
  await page.locator('[data-ui="Setting/SettingGongGaoPanel"] [name=btn_close]').click()
  await clickSeen(page.locator('[name=btn_enter]'))
  await page.locator(home).waitFor()

  const uploads = () => said('onSDKFunction').filter(call => call.subFunctionName === 'zelpoUploadRole')
  await expect.poll(uploads).toHaveLength(1)
  // The role is JSON inside JSON: said() parses the outer call, and its roleData needs parsing
  // again.
  expect(JSON.parse(uploads()[0].roleData)).toMatchObject({
    roleLevel: '1',
    serverId: '2',
    serverName: '流萤',
  })
})

test('a purchase reaches the app as an order', async () => {
  const { page, hears, said } = await openInApp({ operation_plat: 'devtest' })
  await page.goto(game)
  await enterGame(page, 'payer')
  await sendCommand(page, 'pay 105')
  await hears('zelpoPay')
  expect(said('zelpoPay')).toMatchObject([{ productId: '105', productName: '1500钻石', amount: 8900 }])
})

test('an update downloads only changed files, and rejects damaged ones', async () => {
  const { page, said } = await openInApp({ operation_plat: 'devtest', is_open200: '1' })
  // Newer than 1.0.9 only if the parts are compared as numbers; as text, "1.0.10" sorts first. Of
  // its files, same.txt keeps its checksum and needs no download.
  const remote = {
    ...manifest,
    version: '1.0.10',
    searchPaths: ['asset-mote/'],
    assets: {
      'same.txt': manifest.assets['same.txt'],
      'new.txt': { md5: md5('new'), size: 3 },
      'other.txt': { md5: md5('other'), size: 5 },
    },
  }
  let tries = 0
  // Takes over only the remote folder. A project file requested elsewhere still gets the installed
  // version from openInApp.
  await page.route('**/remote/*', route => {
    const name = new URL(route.request().url()).pathname.split('/').at(-1)
    if (name === 'project.json') return route.fulfill({ json: remote })
    // Damaged in the first download.
    return route.fulfill({ body: name === 'new.txt' && !tries++ ? 'bad' : name!.replace('.txt', '') })
  })
  await page.goto(game)
  await page.getByText('更新资源完成,重新启动游戏...').waitFor()
  const saved = said('saveFile').map(({ path, data }) => [path, Buffer.from(data, 'base64').toString()])
  // other.txt comes first because new.txt had to be fetched a second time, and the damaged copy
  // was never saved.
  expect(saved.slice(0, -1)).toEqual([
    ['asset-mote-incoming/other.txt', 'other'],
    ['asset-mote-incoming/new.txt', 'new'],
  ])
  // The manifest is saved last, so it never lists files that aren't there yet.
  expect(saved.at(-1)![0]).toBe('asset-mote-incoming/project.json')
  expect(said('moveFiles')).toEqual([{ from: 'asset-mote-incoming/', to: 'asset-mote/' }])
  expect(said('setSearchPaths')).toEqual([['asset-mote/']])
})
