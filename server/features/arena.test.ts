/*
 * Plays the arena through client messages against one shared server, and checks the replies, the
 * items and the ladder. Only the test of points calls `score` directly, on rows of its own.
 * Players who join server 1 stay on its ladder for the tests after them, so the order of tests
 * matters for exact ranks. The test of settlements uses server 2 because it moves the server's
 * clock, and the last test starts its own server because it deletes stored files.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import type { ArenaRole } from '#gen/proto'
import { idOn, ResType } from '../../src/tables'
import { uidsOf } from '../inhabitants'
import { startServer } from '../main'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'
import { score } from './arena/ladder'
import { isMadeUp } from './arena/rivals'

const server = await startTestServer()
afterAll(() => server.close())

const tickets = ResType.JJC_MENPIAO
const ranks = (player: TestClient) => player.ask('ReqArenaRankList', {}, 'RespArenaRankList')
const rivals = async (player: TestClient, refresh = 0) =>
  (await player.ask('ReqArenaRival', { refresh }, 'RespArenaRival')).rivals
const uidOf = (player: TestClient) => player.latest('RespRole').uid
const uids = (roles: ArenaRole[]) => roles.map(({ player }) => player!.uid)

/** A player with an unlocked arena. `strength` is added to each of his main attributes. */
async function enter(account: string, strength = 0, sid = 1) {
  // Opening the arena puts the player on the ladder with 1000 points. The eight tickets are his
  // whole supply, so later counts show how many fights were paid: 7 after one, 6 after two.
  const player = await TestClient.login(server.url, account, sid)
  await player.command('unlock')
  await player.command(`item 1 ${tickets} 8`)
  if (strength) for (const id of [1, 2, 3, 4]) await player.command(`attr ${id} ${strength}`)
  return player
}

it('requests are refused while the arena is locked', async () => {
  const ann = await TestClient.login(server.url, 'early')
  // Nobody has bought rivals here, so the stored time is 0 and the remaining seconds are cut off
  // at -1.
  expect(ann.latest('RespArenaInfo')).toMatchObject({ rewards: [], next_refresh: -1 })
  await expect(ranks(ann)).rejects.toThrow('refused with 5')
})

it('a newcomer starts at the bottom, and gets a reward for beating one of four rivals', async () => {
  const ann = await enter('climber', 10 ** 6)
  const { list, me, top3 } = await ranks(ann)
  // Everybody made up for server 1, all bots, and the player himself. This holds only while no
  // other player has joined: the one from the test above never unlocked the arena.
  const last = uidsOf(1).length + tables.sArenaBotDataPool.getLines().length + 1
  expect([list.length, me!.rank, me!.score]).toEqual([100, last, 1000])
  expect(list.map(({ rank }) => rank)).toEqual(list.map((_, index) => index + 1))
  expect([list[0]!.score, top3.length]).toEqual([4000, 3])

  const offered = await rivals(ann)
  expect(offered).toHaveLength(4)
  // Asking without a refresh doesn't choose again: the four are stored with the player until a
  // fight or a purchase replaces them.
  expect(await rivals(ann), 'they wait').toEqual(offered)
  const target = offered[0]!.player!.uid
  const before = ann.received.length
  const { result, units } = await ann.ask('ReqArenaFight', { target }, 'RespFight')
  expect(units[1]).toMatchObject({ player: { uid: target }, monster_id: expect.any(Number) })
  expect(result!.win).toBe(1)
  expect(result!.items).toEqual([
    { clazz: 1, id: 1, num: 1000 },
    { clazz: 1, id: 2, num: 5 },
  ])
  const { attacker, defeater } = result!.arena_data!
  expect(attacker!.score_change).toBeGreaterThanOrEqual(20)
  expect(attacker!.rank_change).toBe(last - attacker!.rank)
  // The rival is a made-up one, as no other player has joined yet. His score stays the same while
  // the attacker gains.
  expect([defeater!.score_change, attacker!.score]).toEqual([0, 1000 + attacker!.score_change])
  // After a fight, the four old rivals go to the list of those already met, which the next choice
  // leaves out.
  const next = (await ann.next('RespArenaRival')).rivals
  expect(uids(next).filter(uid => uids(offered).includes(uid))).toEqual([])
  expect(ann.count(tickets)).toBe(7)
  const order = ann.received.slice(before).map(({ name }) => name)
  // The reward is booked before the fight is sent, so the client knows the new coins when it shows
  // the result.
  expect(order.indexOf('RespCoin')).toBeLessThan(order.indexOf('RespFight'))
  // The beaten rival is no longer on offer. The refusal comes before anything is paid or scored,
  // so the rank below is still the one from the fight.
  await expect(ann.ask('ReqArenaFight', { target }, 'RespFight')).rejects.toThrow('refused')
  expect((await ranks(ann)).me!.rank).toBe(attacker!.rank)
})

it('new rivals cost gold, include one of a higher rank, and can be bought once a minute', async () => {
  const ann = await enter('chooser')
  await ann.command('arenascore 1500')
  // Enough for two purchases of 2000, so the second one is refused because of the pause and not
  // for lack of gold.
  await ann.command('item 1 1 4000')
  const gold = ann.count(ResType.GOLD)
  const others = await rivals(ann, 1)
  const { me } = await ranks(ann)
  expect([others.length, others[0]!.rank < me!.rank]).toEqual([4, true])
  expect(ann.count(ResType.GOLD)).toBe(gold - 2000)
  // The pause lasts 60 seconds; the margin of five allows for a slow run.
  expect(ann.latest('RespArenaInfo').next_refresh).toBeGreaterThan(55)
  await expect(rivals(ann, 1)).rejects.toThrow('refused')
  expect(await rivals(ann)).toEqual(others)
})

it('an attacked player can take revenge until he has won once', async () => {
  const [ann, ben] = [await enter('attacker', 10 ** 6), await enter('defender')]
  // At the top of the ladder, only Ben is above Ann, so he is one of her rivals.
  await ann.command('arenascore 90000')
  // The command moves only the row on the ladder and leaves the stored rivals alone. Ann must
  // therefore buy new ones before Ben can appear among them.
  await ben.command('arenascore 90010')
  await ann.command('item 1 1 2000')
  expect(uids(await rivals(ann, 1))).toContain(uidOf(ben))
  const { result } = await ann.ask('ReqArenaFight', { target: uidOf(ben) }, 'RespFight')
  const change = result!.arena_data!.defeater!.score_change
  expect([result!.win, change]).toEqual([1, -10])

  const { records } = await ben.ask('ReqArenaRecord', {}, 'RespArenaRecord')
  // `win` is the attacker's result: 1 means that Ben lost, which is what allows him a revenge.
  expect(records).toMatchObject([
    { attacker: { uid: uidOf(ann) }, win: 1, score_change: change, revenged: 0 },
  ])
  const avenge = () => ben.ask('ReqArenaRevenge', { record_id: records[0]!.record_id }, 'RespFight')
  // A lost revenge doesn't mark the record, so the same one can be tried again. It still costs a
  // ticket.
  const lost = (await avenge()).result!
  expect(lost.win, 'he is too weak still').toBe(0)
  const { attacker, defeater } = lost.arena_data!
  expect([attacker!.score_change, defeater!.score_change], 'he who attacks risks all').toEqual([-19, 0])
  await ben.next('RespArenaRival')
  // Far above the 1,000,000 that Ann has in each main attribute, so the second try is a sure win.
  for (const id of [1, 2, 3, 4]) await ben.command(`attr ${id} 100000000`)
  expect((await avenge()).result!.win).toBe(1)
  expect((await ben.next('RespArenaRecord')).records).toMatchObject([{ revenged: 1 }])
  await expect(avenge()).rejects.toThrow('refused')
  // Two of eight tickets are gone: the third try was refused before it was paid.
  expect(ben.count(tickets)).toBe(6)
})

it('fights that a player loses on purpose create no extra points', () => {
  const [ann, ben] = [idOn(1, 1), idOn(1, 2)]
  const rows = [
    { uid: ann, score: 1500 },
    { uid: ben, score: 1000 },
  ]
  // Finds the rows by uid, so the result doesn't depend on their order after a fight.
  const points = () => [ann, ben].map(uid => rows.find(row => row.uid === uid)!.score)
  const stake = 10
  score(rows, ben, ann, false)
  expect(points(), 'an attacker pays what the defender gains').toEqual([1500 + stake, 1000 - stake])
  // Ben falls from 990 to 0, but Ann stays at 1510: a lost revenge takes points from the attacker
  // without giving them to the defender.
  for (let times = 0; times < 100; times++) score(rows, ben, ann, false, true)
  expect(points(), 'the same revenge, lost again and again').toEqual([1500 + stake, 0])
  // This is an ordinary attack again, but with 0 points Ben can't pay the stake, so Ann gains
  // nothing either.
  score(rows, ben, ann, false)
  expect(points(), 'he has none left').toEqual([1500 + stake, 0])

  // Twenty won revenges between equals: each win may only move points, so the sum stays at 2 *
  // 1000.
  rows[0]!.score = rows[1]!.score = 1000
  for (let times = 0; times < 10; times++) {
    score(rows, ben, ann, true, true)
    score(rows, ann, ben, true, true)
  }
  const [first, second] = points()
  expect(first! + second!, 'revenge in turn').toBe(2000)
})

it('a daily rank pays once, and all unclaimed rewards arrive in one mail', async () => {
  const [ann, ben] = [await enter('ranked'), await enter('sleeper')]
  await ann.command('arenascore 80000')
  await ben.command('arenascore 70000')
  await ann.command('arenaend 1')
  // The rank is read from the message, as players from earlier tests stand higher. Ben, with the
  // next lower score, is one rank below.
  const { rank } = (await ann.next('RespArenaInfo')).rewards[0]!
  expect(ann.latest('RespArenaInfo').rewards).toEqual([{ reward_type: 1, rank, rewarded: 0 }])
  const claim = (reward_type: number) => ann.ask('ReqArenaReward', { reward_type }, 'RespArenaInfo')
  const before = ann.count(ResType.DIAMOND)
  expect((await claim(1)).rewards).toEqual([{ reward_type: 1, rank, rewarded: 1 }])
  const paid = ann.count(ResType.DIAMOND)
  expect(paid).toBeGreaterThan(before)
  // A second claim is answered as usual but pays nothing, because the reward is already marked. A
  // kind that was never granted is refused instead.
  await claim(1)
  expect(ann.count(ResType.DIAMOND)).toBe(paid)
  await expect(claim(2)).rejects.toThrow('refused')

  ben.close()
  // With the one before he left, Ben has four evenings. Each new reward pushes the unclaimed one
  // before it into the mail: three are mailed, and the last one can still be claimed.
  for (const _ of [1, 2, 3]) await ann.command('arenaend 1')
  expect(ann.latest('RespMails').mails.every(({ mail_tid }) => mail_tid !== 2)).toBe(true)
  const back = await TestClient.login(server.url, 'sleeper')
  expect(back.latest('RespArenaInfo').rewards).toMatchObject([{ rank: rank + 1, rewarded: 0 }])
  await back.ask('ReqArenaReward', { reward_type: 1 }, 'RespArenaInfo')
  // The items of a single evening, against which the mail with three of them is measured.
  const evening = back.latest('RespItemGain').items
  const { mails } = await back.ask('ReqMailAttachment', { mail_id: 0 }, 'RespMails')
  const letters = mails.filter(({ mail_tid }) => mail_tid === 2)
  expect(letters, 'one for all evenings').toMatchObject([
    {
      params: [{ param_name: '{rank}', param_value: String(rank + 1) }],
      attachment: evening.map(({ clazz, id, num }) => ({ clazz, id, num: 3 * num })),
    },
  ])
})

it('daily ranks are settled at 22:00 server time, on Sunday also the weekly ones', async () => {
  const ann = await TestClient.login(server.url, 'evenings', 2)
  // The command takes seconds, while `Date.parse` gives milliseconds. The offset makes the given
  // times server time.
  const moveTo = (time: string) => ann.command(`servertime ${Date.parse(`${time}+08:00`) / 1000}`)
  const settled = async () => (await ann.next('RespArenaInfo')).rewards.map(({ reward_type }) => reward_type)
  // The clock is set before the unlock, because the first player to join fixes the next
  // settlement: here the same evening at 22:00.
  await moveTo('2040-01-07T21:30:00')
  await ann.command('unlock')
  await ann.command('arenascore 3900')
  await moveTo('2040-01-07T22:00:00')
  expect(await settled(), 'Saturday').toEqual([1])
  // Claimed at once, so that the next settlement doesn't send this reward by mail.
  await ann.ask('ReqArenaReward', { reward_type: 1 }, 'RespArenaInfo')
  await moveTo('2040-01-08T22:00:00')
  expect((await settled()).sort(), 'Sunday').toEqual([1, 2])
  const { list, me } = await ranks(ann)
  expect(me!.score).toBe(3900)
  // The player is left out, as his power has nothing to do with his place. The others must be
  // ordered by power from the top down.
  const strength = list.filter(row => row.rank !== me!.rank).map(({ player }) => player!.battle)
  expect(strength, 'those who are made up have grown').toEqual([...strength].sort((a, b) => b - a))
  for (const type of [1, 2]) await ann.ask('ReqArenaReward', { reward_type: type }, 'RespArenaInfo')
  // The stored settlement lies in 2040 now. This stop before 22:00 lets the server correct it
  // without paying. A jump straight to 22:00 would set it to the following evening.
  await moveTo('2039-01-03T21:59:00')
  await moveTo('2039-01-03T22:00:00')
  // The claimed weekly reward stays in the list, and the new daily one is added behind it.
  expect(await settled(), 'the clock was ahead').toEqual([2, 1])
  expect(ann.latest('RespArenaInfo').rewards.at(-1)).toMatchObject({ reward_type: 1, rewarded: 0 })
  // The settlement of 22:00 is noticed an hour late. Monday's unclaimed reward is mailed with the
  // time of the settlement, so the letter is 60 minutes old.
  await moveTo('2039-01-04T23:00:00')
  await settled()
  const letter = ann.latest('RespMails').mails.at(-1)!
  const minutesAgo = Math.round((Date.now() / 1000 - letter.send_at) / 60)
  expect(minutesAgo, 'dated the evening it is from').toBe(60)
})

it('bots attack the player, but only three times while he is away', async () => {
  const ann = await enter('traveller')
  const now = Math.floor(Date.now() / 1000)
  // Bots attack every 8 hours, which would make 90 attacks in 30 days. Only those dated 16 hours
  // ago, 8 hours ago and now take place.
  await ann.command(`timemock ${now + 30 * 86400}`)
  await ann.next('RespDailyReset')
  const { records } = await ann.ask('ReqArenaRecord', {}, 'RespArenaRecord')
  expect(records).toHaveLength(3)
  expect(records.every(({ attacker }) => isMadeUp(attacker!.uid))).toBe(true)
  const lost = records.reduce((sum, { score_change }) => sum + score_change, 0)
  expect((await ranks(ann)).me!.score).toBe(1000 + lost)
})

it('tickets are refilled each day, and some summons bring one while the player has few', async () => {
  const ann = await enter('collector')
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 86400}`)
  await ann.next('RespDailyReset')
  // Eight tickets are filled up to the limit of ten. The fight below then makes room for exactly
  // one.
  expect(ann.count(tickets)).toBe(10)
  const [target] = uids(await rivals(ann))
  await ann.ask('ReqArenaFight', { target: target! }, 'RespFight')
  await ann.command('circle 12')
  await ann.command('item 1 4 5000')
  // With a chance of 1 in 20 for each summon, 300 summons without a ticket happen about once in
  // five million runs.
  for (let times = 0; times < 30 && ann.count(tickets) < 10; times++) {
    const { equip } = await ann.ask('ReqSummonGateSummon', { num: 10, is_auto: 1 }, 'RespEquipGain')
    const equip_id = equip.map(({ equip }) => equip!.id)
    await ann.ask('ReqSummonGateSummonSell', { equip_id }, 'RespEquipGain')
  }
  expect(ann.count(tickets)).toBe(10)
})

it("the arena keeps working after the loss of a player's file or of the whole ladder", async () => {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  // Port 0 lets the system pick a free port, so the address can change with each start and is read
  // anew at each login.
  const start = () => startServer({ port: 0, data, client: 'dist', debug: true })
  let server = await start()
  const enterArena = async (account: string) => {
    const player = await TestClient.login(server.url, account)
    await player.command('unlock')
    await player.command('item 1 1 90000')
    await player.command(`item 1 ${tickets} 8`)
    return player
  }
  const [ann, ben] = [await enterArena('ann'), await enterArena('ben')]
  await ann.command('arenascore 90000')
  await ben.command('arenascore 90010')
  expect(uids(await rivals(ann, 1))).toContain(uidOf(ben))
  const restarted = async (lost: string) => {
    // The file is removed while no server is running, so the next one has to start without it.
    await server.close()
    rmSync(join(data, lost))
    server = await start()
    const ann = await TestClient.login(server.url, 'ann')
    const offered = uids(await rivals(ann))
    await ann.ask('ReqArenaFight', { target: offered[0]! }, 'RespFight')
    const { me, list } = await ranks(ann)
    return { offered, place: me!.rank, known: uids(list) }
  }
  // Ben's row is dropped with his file. Ann, who was right below him, moves to the top, and her
  // stored rivals are replaced since one of them is gone.
  const alone = await restarted(join('players', `${uidOf(ben)}.jsonl`))
  expect([alone.offered.length, alone.place]).toEqual([4, 1])
  expect(alone.known).not.toContain(uidOf(ben))
  // Ann's own file still says that she has joined, so she is added again when her ladder is read,
  // after it has been filled with made-up rivals.
  const anew = await restarted(join('servers', '1', 'Arena.json'))
  expect([anew.offered.length, anew.known.length]).toEqual([4, 100])
  await server.close()
  rmSync(data, { recursive: true })
})
