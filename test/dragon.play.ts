/*
 * Follows one player through the dragon hunt: he fights the dragon in the browser, is attacked by
 * a stronger player, and takes revenge. `friend` prepares both accounts through server commands
 * and finds each a legion. The first client closes before the browser logs in to its account,
 * while the second stays connected as the attacker. The points from the first fight are read from
 * the page and used again, in the checks of the panel and for the attacker's own score.
 */
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import { open } from './browser'
import { enterGame, tapBeside, watchFight } from './player'

const isSeen = { state: 'visible' } as const

/** A player without a browser, in the first legion that accepts him, except for `others`. */
async function friend(account: string, strength: number, ...others: (number | undefined)[]) {
  // The suffix gives a retry new accounts, with all of their attempts left.
  const client = await TestClient.login(inject('game'), account + process.env.AGAIN)
  for (const command of ['unlock', 'level 40', 'dragon 1']) await client.command(command)
  for (const id of [1, 2, 3, 4]) await client.command(`attr ${id} ${strength}`)
  const { legions } = await client.ask('ReqLegionList', { page: 1, num_per_page: 10 }, 'RespLegionList')
  // Tries the legions of the first page in turn, without those in `others`. A `result` of 0 means
  // that the legion has accepted him; after any other, the next one is asked.
  for (const { legion_id } of legions.filter(({ legion_id }) => !others.includes(legion_id))) {
    const { result } = await client.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespLegionJoin')
    if (!result) return Object.assign(client, { uid: client.latest('RespRole').uid, legion: legion_id })
  }
  throw new Error('No legion accepts him')
}

test('a player fights the dragon, is sniped, and takes revenge', async () => {
  const page = await open('test/pages/game.html')
  const panel = (name: string) => page.locator(`[data-ui="MoLong/${name}"]`)
  const ann = await friend('dragon slayer', 10 ** 7)
  // The account continues in the browser. The object is still needed for its `uid` and `legion`.
  ann.close()
  await enterGame(page, 'dragon slayer')
  await page.locator('[name=btn_yewai]').click()
  const entry = page.locator('[name=nd_entry] > *', { hasText: '军团' })
  await entry.getByText('挑战:5').waitFor()
  await entry.click()
  await page.locator('[name=btn_shouliemonong]').click()
  const home = panel('MoLongPanel')
  await home.getByText('挑战次数：5/5').waitFor()

  await home.locator('[name=btn_tiaozhan]').click()
  await watchFight(page)
  const result = page.locator('[data-ui="MaoXian/MaoXianResultPanel"]')
  await result.locator('[name=lbl_score_add]').waitFor(isSeen)
  // Takes the digits out of the label, so "+120" would give "120". It stays a string, as it is
  // compared with texts and put into a command.
  const gained = /\d+/.exec(await result.locator('[name=lbl_score_add]').innerText())![0]
  await tapBeside(page, result)
  await home.getByText('挑战次数：4/5').waitFor()
  // This was the player's first fight, so his total has to equal what he gained.
  await expect.poll(() => home.locator('[name=lbl_myscore]').innerText()).toBe(gained)
  await home.locator('[name=ls_juntuanrecord]').getByText(`获得${gained}积分`).first().waitFor()

  // He must come from another legion than his victim, and is 100 times as strong: 10 ** 9 against
  // 10 ** 7.
  const ben = await friend('sniper', 10 ** 9, ann.legion)
  await ben.command(`dragonpoints ${gained}`)
  // Asks for a new list of targets and tells whether the browser's player is in it.
  const offered = async () => {
    const { list } = await ben.ask('ReqLegionBossHuntList', { refresh: 1 }, 'RespLegionBossHuntList')
    return list.some(({ player }) => player!.uid === ann.uid)
  }
  // Moves the server's time on until the player is offered as a target: 61 seconds ahead of the
  // real time at first, then 122, and so on.
  for (let minute = 1; !(await offered()); minute++)
    await ben.command(`timemock ${Math.floor(Date.now() / 1000) + 61 * minute}`)
  ben.send('ReqLegionBossHunt', { uid: ann.uid })
  // The attack has to be over before its record can be opened in the browser.
  await ben.next('RespFight')
  // Takes away the attacker's strength, so that the revenge can succeed.
  await ben.command('attrreset')
  await home.locator('[name=btn_record]').click()
  await panel('MoLongDefRecordPanel').locator('[name=btn_fuchou]').click()
  await watchFight(page)
  await tapBeside(page, result)
  await panel('MoLongDefRecordPanel').getByText('已复仇').waitFor(isSeen)
  ben.close()
})
