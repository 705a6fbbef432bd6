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
