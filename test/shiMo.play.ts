import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { open } from './browser'
import { enterGame, sendCommand } from './player'

const isSeen = { state: 'visible' } as const

test('a new player recruits, sends the second one in and feeds it', async () => {
  const page = await open()
  await enterGame(page, 'keeper')
  const window = page.locator('[data-ui="ShiMo/ShiMoPanel"]')
  const panel = (name: string) => page.locator(`[data-ui="ShiMo/${name}"]`)
  await page.locator('[name=btn_shimo]').click()
  const places = window.locator('[data-ui="ShiMo/ShiMoEquipComp"]')
  await expect.poll(() => places.count()).toBe(12)
  expect(await window.locator('[data-ui="ShiMo/ShiMoEquipComp"][data-c1="2"]').count()).toBe(1)

  await window.getByText('招 募', { exact: true }).last().click()
  const candidate = window.locator('[name=ls_normal] [data-ui="ShiMo/ShiMoZhaoMuItemComp"]').first()
  await candidate.click()
  await panel('ShiMoZhaoMuPanel').locator('[name=btn_zhaomu]').click()
  await candidate.getByText('已招募').waitFor(isSeen)

  await window.getByText('精 灵', { exact: true }).last().click()
  await window.locator('[name=ls_shimo] [data-ui="Common/IconShiMo"]').first().click()
  await panel('ShiMoUsePanel').locator('[name=btn_use]').click()
  const second = window.locator('[name=nd_equip2]')
  await second.getByText('Lv.1').waitFor(isSeen)

  await sendCommand(page, 'item 1 13 3')
  await page.locator('[data-ui="Common/RewardPanel"]').waitFor({ state: 'hidden' })
  await second.click()
  await panel('ShiMoUsePanel').locator('[name=btn_levelup]').click()
  const levels = panel('ShiMoLevelUpPanel')
  await levels.locator('[name=btn_levelup]').click()
  await levels.getByText('等级 2/20').waitFor(isSeen)
  await levels.locator('[name=btn_levelup]').click()
  await levels.getByText('等级 3/20').waitFor(isSeen)
  await levels.locator('[name=btn_close]').click()
  await second.getByText('Lv.3').waitFor(isSeen)
})

test('one player makes a card, another scans a photo of it and borrows', async () => {
  const [owner, friend] = await Promise.all([open(), open()])
  const panel = (page: Page, name: string) => page.locator(`[data-ui="ShiMo/${name}"]`)
  await enterGame(owner, 'card owner')
  await owner.locator('[name=btn_shimo]').click()
  await panel(owner, 'ShiMoPanel').locator('[name=nd_equip1]').click()
  await panel(owner, 'ShiMoUsePanel').locator('[name=btn_scan]').click()
  const card = panel(owner, 'ShiMoInfoQRPanel')
  await card.locator('[name=btn_creat]').click()
  await owner.locator('[data-ui="Common/CommonTip"] [name=btn_confirm]').click()
  await card.locator('[name=img_QR1][style*="data:"]').waitFor(isSeen)
  const photo = { name: 'card.png', mimeType: 'image/png', buffer: await owner.screenshot() }

  const scan = async (page: Page, buffer = photo) => {
    const chooser = page.waitForEvent('filechooser')
    await panel(page, 'ShiMoPanel').locator('[name=btn_scan]').click()
    await (await chooser).setFiles(buffer)
  }
  await enterGame(friend, 'card friend')
  await friend.locator('[name=btn_shimo]').click()
  await scan(friend, { ...photo, buffer: await friend.screenshot() })
  await friend.getByText('二维码无效').waitFor(isSeen)
  await scan(friend)
  await friend.getByText('借入精灵成功').waitFor(isSeen)
  await panel(friend, 'ShiMoPanel').locator('[name=ls_shimo]').getByText('共享').first().click()
  await panel(friend, 'ShiMoUsePanel').locator('[name=btn_shareuse]').click()
  await panel(friend, 'ShiMoPanel').locator('[name=nd_equip2][data-c2="1"]').waitFor(isSeen)

  await card.locator('[name=btn_close]').click()
  await panel(owner, 'ShiMoUsePanel').locator('[name=btn_close]').click()
  await scan(owner)
  await owner.getByText('不能借入自己的精灵').waitFor(isSeen)
})
