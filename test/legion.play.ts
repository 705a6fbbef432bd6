/*
 * Plays a legion's life with two players on one server: the founder acts through the browser, the
 * other one, Ben, through a bare protocol client. Each step by one side is confirmed on the other,
 * on the page by panels and red points, and for Ben by the latest message of a kind he has
 * received. The steps build on each other, from founding and joining through help to the handover
 * and the founder's removal, so their order can't change.
 */
import type { Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import { open } from './browser'
import { closeReward, enterGame } from './player'

const isSeen = { state: 'visible' } as const
const isGone = { state: 'hidden' } as const

const panelsOf = (page: Page) => (name: string) => page.locator(`[data-ui="JunTuan/${name}"]`)

/** A player on the same server, without a browser. */
async function friend(account: string, ...commands: string[]) {
  const client = await TestClient.login(inject('game'), account + process.env.AGAIN)
  // One at a time, with the unlocking first, so that later commands meet an account with its
  // features open.
  for (const command of ['unlock', ...commands]) await client.command(command)
  return client
}

async function openLegion(page: Page) {
  await page.locator('[name=btn_yewai]').click()
  await page.locator('[name=nd_entry] > *', { hasText: '军团' }).click()
}

test('a player founds a legion, helps a member, and hands the legion over to him', async () => {
  const page = await open()
  const panel = panelsOf(page)
  await enterGame(page, 'founder', 'unlock', 'level 20', 'item 1 2 1000')
  await openLegion(page)
  const name = `星星团${process.env.AGAIN!.trim()}`
  await panel('JunTuanInitComp').locator('[name=btn_create]').click()
  await panel('JunTuanCreatePanel').locator('[name=input_juntuan]').fill(name)
  // At the second tap, the legion already exists.
  await panel('JunTuanCreatePanel').locator('[name=btn_create]').dblclick()
  const home = panel('JunTuanMainComp')
  await home.getByText(name).waitFor()
  await panel('JunTuanCreatePanel').waitFor(isGone)

  const ben = await friend('second man', 'item 1 1 100000')
  const [legion] = (await ben.ask('ReqLegionSearch', { target: name }, 'RespLegionSearch')).legions
  // Looks the message up anew at each call, because a later push replaces it. A stored result
  // would never change while polling.
  const mine = () => ben.latest('RespMyLegion')
  // This only files a request. Ben belongs to the legion once the founder has approved it on the
  // page.
  await ben.ask('ReqLegionJoin', { target_legion_id: legion!.legion_id }, 'RespLegionJoin')
  await home.locator('[name=btn_shengqiliebiao] [name=img_red]').waitFor(isSeen)
  await home.locator('[name=btn_shengqiliebiao]').click()
  await panel('JunTuanReqMemberItemComp').locator('[name=btn_pizhun]').click()
  await panel('JunTuanReqPanel').getByText('现在没有申请').waitFor(isSeen)
  await panel('JunTuanReqPanel').locator('[name=btn_close]').click()
  await home.locator('[name=btn_shengqiliebiao] [name=img_red]').waitFor(isGone)
  await expect.poll(() => mine().my_legion!.legion_id).toBe(legion!.legion_id)

  // Starts a level-up of Ben's circle.
  while (!ben.latest('RespSummonGate').next_exp_time)
    await ben.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')
  // Taken before help is asked for, as the help is measured against it.
  const { next_exp_time } = ben.latest('RespSummonGate')
  await ben.ask('ReqLegionAssistCreate', { assist_type: 1 }, 'RespLegionAssistCreate')
  await home.locator('[name=btn_juntuanqiuzhu] [name=img_red]').waitFor(isSeen)
  await home.locator('[name=btn_juntuanqiuzhu]').click()
  const help = panel('JunTuanYuanZhuItemComp')
  await help.locator('[name=btn_yuaanzhu]').click()
  await closeReward(page)
  const { next_exp_time: sooner, level } = ben.latest('RespSummonGate')
  // One help brings the end forward by 300, so 1000 would become 700. If that already completes
  // the level-up, the time no longer compares, and the higher level counts instead.
  expect(level > 1 || next_exp_time - sooner === 300).toBe(true)
  await panel('JunTuanYuanZhuPanel').locator('[name=btn_close]').click()

  await home.locator('[name=btn_chengyuanliebiao]').click()
  // The founder is first in the list, so index 1 is Ben.
  await panel('JunTuanMemberItemBigComp').nth(1).locator('[name=btn_more]').click()
  await panel('JunTuanMemberOptComp').getByText('转让军团').click()
  await page.locator('[data-ui="Common/CommonTip"]').getByText('确 定').filter({ visible: true }).click()
  await expect.poll(() => mine().my_position).toBe(2)
  const { members } = await ben.ask('ReqLegionMembers', {}, 'RespLegionMembers')
  // After the handover Ben holds position 2 and the founder position 1. With two members, the
  // search can only find the founder.
  const founder = members.find(({ position }) => position === 1)!.member!.uid
  await ben.ask('ReqLegionKick', { target_uid: founder }, 'RespLegionMembers')
  // Nobody closes the list here: the kick, sent by Ben, has to take the founder's open panels
  // away.
  await panel('JunTuanMemberListPanel').waitFor(isGone)
  await panel('JunTuanInitComp').waitFor(isSeen)

  // A player who has been kicked out can join another legion at once.
  await panel('JunTuanInitComp').locator('[name=btn_jiaru]').click()
  await panel('JunTuanListItemComp').first().locator('[name=btn_shenqing]').click()
  await home.waitFor(isSeen)
  await panel('JunTuanListPanel').waitFor(isGone)
  // The client has its own connection, which doesn't end with the page.
  ben.close()
})
