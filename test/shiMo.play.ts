/*
 * Plays through the ShiMo panels: recruiting, filling the team, feeding, ranking up, releasing and
 * lending by a scanned card. A test opens its own page with its own account, and where needed
 * brings the account into the right state with server commands before it acts through the buttons.
 * Locators are bound to a page by `panelsOf`, which matters most in the last test, where two
 * players are active at once. Results are awaited as texts or marks on screen before the next tap,
 * because later steps depend on them.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { clickSeen, closeReward, enterGame, sendCommand, tapUntil } from './player'

declare const { GData }: GamePage

/**
 * `as const` keeps the literal type that waitFor demands. As a plain string the state wouldn't
 * compile.
 */
const isSeen = { state: 'visible' } as const

/**
 * Takes the page first and the name second, so a test can bind its page once and then ask for
 * panels by name.
 */
const panelsOf = (page: Page) => (name: string) => page.locator(`[data-ui="ShiMo/${name}"]`)

test('a new player recruits a servitor, adds it to the team and feeds it', async () => {
  const page = await open(`${inject('game')}test/pages/game.html`)
  await enterGame(page, 'keeper')
  const panel = panelsOf(page)
  const window = panel('ShiMoPanel')
  await page.locator('[name=btn_shimo]').click()
  const places = window.locator('[data-ui="ShiMo/ShiMoEquipComp"]')
  // nth counts from 0, so this waits for the twelfth place. The count below doesn't wait and would
  // otherwise look at a half-filled panel.
  await places.nth(11).waitFor()
  expect(await window.locator('[data-ui="ShiMo/ShiMoEquipComp"][data-c1="2"]').count()).toBe(1)

  await window.getByText('招 募', { exact: true }).last().click()
  const candidate = window.locator('[name=ls_normal] [data-ui="ShiMo/ShiMoZhaoMuItemComp"]').first()
  await candidate.click()
  const button = panel('ShiMoZhaoMuPanel').locator('[name=btn_zhaomu]')
  // Waits until the button stands still and a player could have seen it.
  await button.click({ trial: true })
  await page.waitForTimeout(400)
  // The position is measured once. Both taps then hit the same spot, whatever lies there by that
  // time, whereas a click on the locator would look for the button again.
  const recruit = (await button.boundingBox())!
  const tap = () => page.mouse.click(recruit.x + recruit.width / 2, recruit.y + recruit.height / 2)
  // Turns the candidates into a string, so that the states before and after the taps can be
  // compared as a whole.
  const fine = () => page.evaluate(() => JSON.stringify(GData.myShiMoDataPool.zhaomuInfo.get(2)?.servitors))
  const before = await fine()
  // The second tap hits the button that replaces the candidates.
  await tap()
  await page.waitForTimeout(400)
  await tap()
  await candidate.getByText('已招募').waitFor(isSeen)
  // The recruited mark above shows that the first tap worked. Equal candidates show that the
  // second one didn't replace them.
  expect(await fine()).toBe(before)

  // If he could see that button, it has asked him whether to replace them.
  const cancel = page.locator('[data-ui="Common/CommonTip"] [name=btn_cancel]')
  const atRest = window.locator('[name=ls_shimo] [data-ui="Common/IconShiMo"]').first()
  await tapUntil(atRest, cancel, window.getByText('精 灵', { exact: true }).last())
  await atRest.click()
  await panel('ShiMoUsePanel').locator('[name=btn_use]').click()
  const second = window.locator('[name=nd_equip2]')
  await second.getByText('Lv.1').waitFor(isSeen)

  await sendCommand(page, 'item 1 13 3')
  await closeReward(page, '3')
  await second.click()
  await panel('ShiMoUsePanel').locator('[name=btn_levelup]').click()
  const levels = panel('ShiMoLevelUpPanel')
  // Each new level is awaited before the next tap, so the two taps count separately and lead from
  // 1 over 2 to 3.
  await levels.locator('[name=btn_levelup]').click()
  await levels.getByText('等级 2/20').waitFor(isSeen)
  await levels.locator('[name=btn_levelup]').click()
  await levels.getByText('等级 3/20').waitFor(isSeen)
  await levels.locator('[name=btn_close]').click()
  // The place in the team has to follow the change made in the other panel.
  await second.getByText('Lv.3').waitFor(isSeen)
})

test('nobody throws away three free servitors without a question, in either row', async () => {
  const page = await open()
  await enterGame(page, 'choosy', 'item 1 37 1')
  const window = panelsOf(page)('ShiMoPanel')
  await page.locator('[name=btn_shimo]').click()
  await window.getByText('招 募', { exact: true }).last().click()
  const question = page.locator('[data-ui="Common/CommonTip"]')
  // Index 0 and 1 pick the refresh buttons of the two rows among the visible ones. Cancelling
  // keeps the candidates, so the second row is tested in an unchanged state.
  for (const row of [0, 1]) {
    await clickSeen(window.getByText('刷 新', { exact: true }).filter({ visible: true }).nth(row))
    // Accepts either wording, since the question may be about the candidates or about their
    // quality.
    await question.getByText(/候选精灵|高品质精灵/).waitFor(isSeen)
    await question.locator('[name=btn_cancel]').click()
    // Without this wait, the question of the first row could be mistaken for that of the second.
    await question.waitFor({ state: 'hidden' })
  }
})

test("the circle's next level unlocks a place in the team, and a red point leads there", async () => {
  const page = await open()
  await enterGame(page, 'opener')
  const panel = panelsOf(page)
  const window = panel('ShiMoPanel')
  // Puts the first servitor at rest into the team. It waits for the panel to close, so it fits
  // only where the servitor is accepted. The refused attempt below has to repeat the taps by
  // itself.
  const sendIn = async () => {
    await window.locator('[name=ls_shimo] [data-ui="Common/IconShiMo"]').first().click()
    await panel('ShiMoUsePanel').locator('[name=btn_use]').click()
    await panel('ShiMoUsePanel').waitFor({ state: 'hidden' })
  }
  // Two servitors are needed: one joins the team right away, the other is left for the third
  // place.
  await sendCommand(page, 'servitor 2 1')
  await sendCommand(page, 'servitor 2 1')
  await page.locator('[name=btn_shimo]').click()
  await sendIn()
  const third = window.locator('[name=nd_equip3]')
  // At this point the circle is too low, and the tap merely brings up the required level.
  await third.click()
  await page.getByText('魔法阵达到2级后解锁该阵位').waitFor(isSeen)

  await sendCommand(page, 'circle 2')
  await third.locator('[name=img_red2]').waitFor(isSeen)
  // The wait starts before the taps and is awaited after them, so a message that soon fades isn't
  // missed.
  const closed = page.getByText('有新的阵位可以开启').waitFor(isSeen)
  await window.locator('[name=ls_shimo] [data-ui="Common/IconShiMo"]').first().click()
  await panel('ShiMoUsePanel').locator('[name=btn_use]').click()
  await closed
  // The servitor wasn't accepted, because the new place hasn't been opened yet. The panel
  // therefore stays and has to be closed by hand.
  await panel('ShiMoUsePanel').locator('[name=btn_close]').click()
  await window.locator('[name=btn_close]').click()
  // The mark has to be on the button of the home screen too, so that the player finds the way back
  // to the open task.
  await page.locator('[name=btn_shimo] [name=img_red]').waitFor(isSeen)
  await page.locator('[name=btn_shimo]').click()
  // This tap now opens the place. A different mark, img_red1, follows, and the servitor refused
  // before can be sent in.
  await third.click()
  await third.locator('[name=img_red1]').waitFor(isSeen)
  await sendIn()
  await third.getByText('Lv.1').waitFor(isSeen)
})

test('a trained servitor ranks up with hearts and another servitor, and is released after a question', async () => {
  const page = await open()
  // The account gets a servitor at level 20 to be ranked up, another at level 1 to be used up for
  // it, and six hearts.
  await enterGame(page, 'raiser', 'servitor 3 20', 'servitor 3 1', 'item 1 12 6')
  const panel = panelsOf(page)
  const window = panel('ShiMoPanel')
  await page.locator('[name=btn_shimo]').click()
  const grown = window.locator('[name=ls_shimo]').getByText('Lv.20')
  await grown.click()
  await panel('ShiMoUsePanel').locator('[name=btn_use]').click()
  const second = window.locator('[name=nd_equip2]')
  // This mark shows that the rank-up is possible. It has to be gone once the rank-up is done.
  await second.locator('[name=img_red3]').waitFor(isSeen)
  await second.click()
  await panel('ShiMoUsePanel').getByText('升阶', { exact: true }).click()
  await panel('ShiMoLevelUpPanel').locator('[name=btn_rankup]').click()
  const choice = page.locator('[data-ui="Common/MaterialPanel"]')
  // Only the second material is chosen at first, so confirming is refused. The choice remains, and
  // adding the first one completes it.
  await choice.locator('[data-ui="Common/MaterialIcon"]').nth(1).click()
  await choice.locator('[name=btn_confirm]').click()
  await page.getByText('请先选够升阶所需的材料').waitFor(isSeen)
  await choice.locator('[data-ui="Common/MaterialIcon"]').first().click()
  await choice.locator('[name=btn_confirm]').click()
  const result = panel('ShiMoRankSuccessPanel')
  // The rank rises to 2 while the level stays at 20.
  await result.getByText('2阶20级').waitFor(isSeen)
  expect(await result.getByText('新领悟').count()).toBe(1)
  // A panel can't be closed while it is still opening.
  await page.waitForTimeout(700)
  await page.mouse.click(375, 20)
  await result.waitFor({ state: 'hidden' })
  await panel('ShiMoLevelUpPanel').locator('[name=btn_close]').click()
  await second.locator('[name=img_red3]').waitFor({ state: 'hidden' })

  await second.click()
  await panel('ShiMoUsePanel').locator('[name=btn_fangzhu]').click()
  const question = page.locator('[data-ui="Common/CommonTip"]')
  // The name of the servitor is left open, but it must not be empty.
  await question.getByText(/确定放逐“.+”吗/).waitFor(isSeen)
  await question.locator('[name=btn_confirm]').click()
  await second.getByText('Lv.20').waitFor({ state: 'hidden' })
})

test('one player creates a card of a servitor, and another one scans it to borrow the servitor', async () => {
  const [owner, friend] = await Promise.all([open(), open()])
  const panel = (page: Page, name: string) => panelsOf(page)(name)
  await enterGame(owner, 'card owner')
  await owner.locator('[name=btn_shimo]').click()
  await panel(owner, 'ShiMoPanel').locator('[name=nd_equip1]').click()
  await panel(owner, 'ShiMoUsePanel').locator('[name=btn_scan]').click()
  const card = panel(owner, 'ShiMoInfoQRPanel')
  await card.locator('[name=btn_creat]').click()
  await owner.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
  // The image element gets a data URL in its style once the code has been drawn. A screenshot
  // taken earlier would show a card without a code.
  await card.locator('[name=img_QR1][style*="data:"]').waitFor(isSeen)
  // The screenshot of the whole page serves as the photo, so the code has to be found somewhere
  // within a larger picture.
  const photo = { name: 'card.png', mimeType: 'image/png', buffer: await owner.screenshot() }

  // The file chooser is awaited before the tap that opens it, or its event could be missed.
  // Despite its name, `buffer` is a whole file with name, type and content.
  const scan = async (page: Page, buffer = photo) => {
    const chooser = page.waitForEvent('filechooser')
    await panel(page, 'ShiMoPanel').locator('[name=btn_scan]').click()
    await (await chooser).setFiles(buffer)
  }
  await enterGame(friend, 'card friend')
  await friend.locator('[name=btn_shimo]').click()
  // Same name and type, but a picture without a code, so the refusal depends on the content alone.
  await scan(friend, { ...photo, buffer: await friend.screenshot() })
  await friend.getByText('二维码无效').waitFor(isSeen)
  await scan(friend)
  await friend.getByText('借入精灵成功').waitFor(isSeen)
  await panel(friend, 'ShiMoPanel').locator('[name=ls_shimo]').getByText('共享').first().click()
  await panel(friend, 'ShiMoUsePanel').locator('[name=btn_shareuse]').click()
  // The attribute data-c2 marks the servitor in this place as a borrowed one.
  await panel(friend, 'ShiMoPanel').locator('[name=nd_equip2][data-c2="1"]').waitFor(isSeen)

  // Both panels lie over the scan button and have to be closed before the owner tries his own
  // card.
  await card.locator('[name=btn_close]').click()
  await panel(owner, 'ShiMoUsePanel').locator('[name=btn_close]').click()
  await scan(owner)
  await owner.getByText('不能借入自己的精灵').waitFor(isSeen)
})
