/*
 * Runs a real test server and drives the shared arena through clients on servers 1 and 2. The
 * tests cover the common ladder, the daily limit on fights and purchases, and the weekly letter.
 * All of them share one server and its ladder, so each logs in under its own account names and
 * compares ranks only within itself.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { weekAt, weekSeconds } from '../clock'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

async function enter(account: string, sid: number) {
  const player = await TestClient.login(server.url, account, sid)
  await player.command('unlock')
  return player
}

it('players of a group of servers meet on one ladder', async () => {
  const [ann, ben] = [await enter('north', 1), await enter('south', 2)]
  expect(ann.latest('RespCross')).toMatchObject({
    MyNode: 1,
    Server: [
      { main: { node: 1 }, sub: [{ node: 2 }] },
      { main: { node: 3 }, sub: [{ node: 4 }] },
    ],
  })
  const { list, me } = await ben.ask('ReqCrossArenaRankList', {}, 'RespCrossArenaRankList')
  // Servers 1 and 2 form one group, so 2 * 80 inhabitants plus Ann and Ben make 162 places. Ben is
  // last, although the list itself stops at 100.
  expect([list.length, me!.rank], 'behind 80 of each server and each other').toEqual([100, 162])
  // The low 12 bits of a uid hold the number of its server.
  const homes = new Set(list.map(({ player }) => player!.uid & 4095))
  expect([...homes].sort()).toEqual([1, 2])
  expect(list.every(({ player }) => player!.uid > 0)).toBe(true)
})

it('a player has five fights a day, and can buy more for diamonds', async () => {
  const ann = await enter('fighter', 1)
  const fight = async () => {
    const { rivals } = await ann.ask('ReqCrossArenaRival', { refresh: 0 }, 'RespCrossArenaRival')
    const fight = await ann.ask('ReqCrossArenaFight', { target: rivals[0]!.player!.uid }, 'RespFight')
    // A fight also brings a new list of rivals. It is awaited here, before the next fight asks for
    // one under the same message name.
    await ann.next('RespCrossArenaRival')
    return fight
  }
  const buy = () => ann.ask('ReqCrossArenaBuyFight', {}, 'RespCrossArenaInfo')
  const { battle_id, result } = await fight()
  expect([battle_id, !!result!.arena_data]).toEqual([2, true])
  for (let more = 0; more < 4; more++) await fight()
  await expect(fight()).rejects.toThrow('refused with 141')

  const diamonds = ann.count(ResType.DIAMOND)
  // A purchase raises the limit and leaves `fight_num` at 5, so 5 of 6 fights are used.
  expect(await buy()).toMatchObject({ fight_num: 5, buy_num: 1 })
  expect(ann.count(ResType.DIAMOND)).toBe(diamonds - 50)
  await fight()
  await ann.command('item 1 2 1000')
  // With the first purchase these make five, which is the whole price list.
  for (let more = 0; more < 4; more++) await buy()
  await expect(buy()).rejects.toThrow('refused with 208')
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 86400}`)
  await ann.next('RespDailyReset')
  expect(ann.latest('RespCrossArenaInfo')).toMatchObject({ fight_num: 0, buy_num: 0 })
})

it('a mail with several unclaimed rewards names the latest rank', async () => {
  const [ann, clock] = [await enter('idle', 2), await enter('clock', 1)]
  const rank = async () => (await ann.ask('ReqCrossArenaRankList', {}, 'RespCrossArenaRankList')).me!.rank
  const { start } = weekAt(Date.now() / 1000)
  /** Moves the clock to 22:00 on a Sunday. The ladder follows the clock of the first server in its group. */
  const settle = async (weeks: number) => {
    // Sent by the player on server 1, whose realm is the home of the ladder that Ann on server 2
    // sees.
    await clock.command(`servertime ${start + weeks * weekSeconds - 2 * 3600}`)
    await ann.next('RespCrossArenaInfo')
  }
  await settle(2)
  const before = await rank()
  // Makes Ann strong enough to win, so that her two weekly ranks differ.
  for (const id of [1, 2, 3, 4]) await ann.command(`attr ${id} 1000000`)
  const { rivals } = await ann.ask('ReqCrossArenaRival', { refresh: 0 }, 'RespCrossArenaRival')
  await ann.ask('ReqCrossArenaFight', { target: rivals[0]!.player!.uid }, 'RespFight')
  const after = await rank()
  expect(after).toBeLessThan(before)
  await settle(3)
  // She claimed neither week's reward, and the letter shows the second rank, not `before`.
  expect(ann.latest('RespMails').mails[0]).toMatchObject({
    mail_tid: 4,
    params: [{ param_value: String(after) }],
  })
})
