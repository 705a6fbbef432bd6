/*
 * Plays the home screen in a browser: the strip with the current quest, the rewards for stages,
 * the column of icons and the parts around it. Each test logs in under its own account name and
 * uses commands to bring the player into the state it needs. It then taps elements as a player
 * would, or reaches into the game's globals through `page.evaluate`. The page reacts some time
 * after a tap, so reactions are awaited by polling a text or a count.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { RedPoint } from '../src/hud/RedPoint'
import { open } from './browser'
import type { GamePage } from './pages/game'
import { closeReward, enterGame, sendCommand } from './player'

/**
 * These objects live in the page, so they can be used only inside functions that `page.evaluate`
 * runs there. The declaration merely gives them types.
 */
declare const { activities, clock, GData, GEvent, GRedPoint }: GamePage

type Box = NonNullable<Awaited<ReturnType<Locator['boundingBox']>>>

async function enterHome(account: string, ...commands: string[]) {
  const page = await open('test/pages/game.html')
  await enterGame(page, account, ...commands)
  return page
}

const part = (page: Page, name: string) => page.locator(`[data-ui="MainHUD/${name}"]`)

test('a completed quest is claimed and followed by the next one', async () => {
  const page = await enterHome('quester')
  const strip = part(page, 'MainTaskComp')
  const text = () => strip.locator('p').textContent()
  // Only a direct child is taken, so a dot deeper inside the strip is not mistaken for the strip's
  // own.
  const dot = strip.locator('> .dot')
  expect([await text(), await dot.isVisible()]).toEqual(['召唤1件装备 (0/1)', false])
  await sendCommand(page, 'progress summon')
  await expect.poll(text).toBe('召唤1件装备 (1/1)')
  await dot.waitFor()
  await strip.click()
  // The quest between summoning and the mail is fulfilled by this command and claimed by the next
  // tap. Its text is not checked; the poll below waits for the quest after it.
  await sendCommand(page, 'progress equipWorn')
  await strip.click()
  await expect.poll(text).toBe('领取1封邮件的礼物 (0/1)')
  await expect.poll(() => dot.isVisible()).toBe(false)

  // The quest stands at 0/1, so this tap claims nothing but leads to the mail window, where the
  // gift is taken.
  await strip.click()
  await page.getByText('一键领取').click()
  await expect.poll(text).toBe('领取1封邮件的礼物 (1/1)')
  await closeReward(page)
  await page.locator('[data-ui="Mail/MailPanel"] [name=btn_close]').click()
  // The items from the mail have raised the hero to level 2.
  await strip.click()
  await expect.poll(text).toBe('角色升到2级 (2/2)')
})

test('rewards for stages are claimed, and abilities are learned for gold', async () => {
  const page = await enterHome('ranger', 'unlock', 'stage 7')
  const way = part(page, 'MainHUDPanel').locator('[name=btn_stage]')
  await way.locator('.dot').waitFor()
  await way.click()
  const panel = page.locator('[data-ui="Task/TaskPanel"]')
  const quests = panel.locator('[data-ui="Task/TaskItemComp"]')
  // A click fails when several elements match, so the filter must leave exactly one claim button.
  await quests.getByText('领 取').filter({ visible: true }).click()
  await quests.first().getByText('已领取').waitFor()

  await closeReward(page)
  await panel.getByText('关卡能力').click()
  // The locator is evaluated anew at each use. That is why the same constant finds the button now
  // and nothing once the ability is learned.
  const learn = panel.getByText('学 习').filter({ visible: true })
  await learn.click()
  await panel.getByText('已学会').filter({ visible: true }).waitFor()
  expect(await learn.count()).toBe(0)
})

test('the column of icons can be folded, and keeps its red points', async () => {
  const page = await enterHome('tidy', 'level 30')
  const column = part(page, 'MainHUDRUComp')
  const icons = column.locator('[name=lbl_name]')
  const dots = column.locator('.dot').filter({ visible: true })
  await expect.poll(() => icons.count()).toBeGreaterThan(5)
  await page.evaluate(() => {
    for (const key of ['ROOT|ACTGIFT', 'ROOT|ACTKNIGHT'] as RedPoint[]) GRedPoint.changeRedPointCnt(key, 1)
  })
  await expect.poll(() => dots.count()).toBeGreaterThan(1)
  // Counted while the column is unfolded. Folding must hide at least one of these dots, and
  // unfolding must bring back no fewer; more are accepted, as others may appear meanwhile.
  const all = await dots.count()
  await column.locator('[name=btn_hide]').click()
  expect(await icons.allTextContents()).toEqual(expect.arrayContaining(['新手礼包', '礼包']))
  await expect.poll(() => dots.count()).toBeLessThan(all)
  await column.locator('[name=btn_show]').click()
  await expect.poll(() => dots.count()).toBeGreaterThanOrEqual(all)
})

test('with all offers open, no icon covers another part of the home screen, and the fairy takes none of their taps', async () => {
  const page = await enterHome('busy', 'unlock', 'level 60')
  // Replaces the checks in the page itself, so that every activity and function counts as open
  // there. The event comes last, because it makes the column read the replaced checks.
  await page.evaluate(() => {
    for (const activity of Object.values(activities)) activity.isOpen = () => true
    GData.myUserInfoPool.getFunctionUnlock = () => true
    GEvent.dispatch('EVENT_ON_ACT_UPDATE')
  })
  const icons = page.locator('[data-ui="MainHUD/MainHUDRUIconComp"] .plate').filter({ visible: true })
  await expect.poll(() => icons.count()).toBe(18)
  const boxes = async (parts: Locator) => Promise.all((await parts.all()).map(part => part.boundingBox()))
  const covered = [
    ...(await boxes(icons)),
    ...(await boxes(part(page, 'MainHudChatComp'))),
    ...(await boxes(part(page, 'MainHUDRDComp'))),
    ...(await boxes(page.locator('[name=nd_zhaohuan] i'))),
    await fairyReach(page),
  ].map(box => box!)
  // The comparisons are strict, so boxes that merely touch do not meet: one from x = 0 with a
  // width of 50 and one from x = 50 fail at 50 < 50.
  const meet = (a: Box, b: Box) =>
    a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height
  // Each box is compared only with those after it, so no pair is tested twice and no box with
  // itself. The list holds the second box of each overlapping pair.
  const pairs = covered.flatMap((a, index) => covered.slice(index + 1).filter(b => meet(a, b)))
  expect(pairs).toEqual([])

  // Makes the fairy touchable and moves her corner 30 pixels right of and 90 below the icon's
  // corner. With the icon at (600, 200) she lands at (630, 290), and the probe at (630, 230) lies
  // 60 pixels above her corner. The icon, or an element inside it, must still be the topmost one
  // there.
  const isTapped = await page.evaluate(() => {
    const fairy = document.querySelector('[name=nd_fairy]')!
    fairy.classList.remove('untouchable')
    const icon = document.querySelector('[data-ui="MainHUD/MainHUDRUIconComp"] .plate')!
    const { x, y } = icon.getBoundingClientRect()
    const at = fairy.getBoundingClientRect()
    ;(fairy as HTMLElement).style.translate = `${x - at.x + 30}px ${y - at.y + 90}px`
    return icon.contains(document.elementFromPoint(x + 30, y + 30))
  })
  expect(isTapped).toBe(true)
})

/** The area that the fairy with the gift can cover. */
async function fairyReach(page: Page) {
  const room = (await part(page, 'MainHUDFairyComp').boundingBox())!
  // A room at (100, 500) of 100 by 100 pixels gives x 35 to 265 and y 360 to 610: 65 pixels more
  // on either side, 140 above and 10 below.
  return { x: room.x - 65, y: room.y - 140, width: room.width + 130, height: room.height + 150 }
}

test('the icon of the new-player packs pulses every six seconds, however often the column changes', async () => {
  const page = await enterHome('eager', 'level 2')
  const pulses = await page.evaluate(async () => {
    const seconds: number[] = []
    // Removes a pulse that may already be running.
    document.querySelector('[data-ui="MainHUD/MainHUDRUComp"] [name=nd_anim]')?.replaceChildren()
    // Each round changes the column, advances the game by one second and notes whether a pulse has
    // appeared. Emptying the holder afterwards keeps one pulse from being counted in two rounds.
    // If an update restarted the six seconds, no pulse would ever come.
    for (let second = 1; second <= 12; second++) {
      GEvent.dispatch('EVENT_ON_ACT_UPDATE')
      clock.advance(1000)
      // Looked up again in each round, as the update may have replaced the element.
      const holder = document.querySelector('[data-ui="MainHUD/MainHUDRUComp"] [name=nd_anim]')
      if (holder?.childElementCount) seconds.push(second)
      holder?.replaceChildren()
    }
    return seconds
  })
  // Twelve seconds have room for two pulses, for example at 6 and 12. The length is checked first,
  // so that both entries exist for the subtraction.
  expect(pulses).toHaveLength(2)
  expect(pulses[1]! - pulses[0]!).toBe(6)
})
