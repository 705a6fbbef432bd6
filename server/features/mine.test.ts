/*
 * Plays the mine event through logged-in test clients and checks the answers, the item counts and
 * the closing mail. Every test uses accounts of its own, so crews, horns and refreshes don't mix,
 * although all of them share one server. The kind of a mine is drawn at random, so `minekind` pins
 * it wherever crew size, duration or ore matters. Hours of work pass through commands that move
 * the clock, not through waiting.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { tables } from '../tables'
import { goToWeekAfter, startTestServer, TestClient } from '../testing'

goToWeekAfter('mine')
const server = await startTestServer()
afterAll(() => server.close())

const { MAX: ore, MINECOIN: meals, MINERHORN: horns, DIAMOND: diamonds, STARCANDY: candy } = ResType
const hour = 3600
/** Keys of `Ore` rows. */
const [gravel, iron, moonstone] = [1, 4, 6] as const

const now = () => Math.floor(Date.now() / 1000)

/** Logs in a player and starts the mine event for him. Returns the ids of new servitors with these qualities. */
async function enter(account: string, qualities: number[], sid = 1) {
  const player = await TestClient.login(server.url, account, sid)
  for (const command of ['unlock', 'mineevent', `item 1 ${meals} 20`]) await player.command(command)
  for (const quality of qualities) await player.command(`servitor ${quality} 1`)
  const pids = player.received.flatMap(({ name, message }) =>
    name === 'RespServitor' ? (message as { servitors: { pid: number }[] }).servitors : [],
  )
  // A `Set` keeps the order of first appearance, so the newest ids stand at the end even if older
  // servitors are listed again. `qualities` must not be empty, as `slice(-0)` would return all
  // ids.
  return { player, pids: [...new Set(pids.map(({ pid }) => pid))].slice(-qualities.length) }
}

/** The six mines as the client was last told. */
function minesOf(player: TestClient) {
  // An answer may hold only the mines that changed, so the state of all six is pieced together
  // from every message so far.
  const told = player.received.flatMap(({ name, message }) =>
    name === 'RespMineData'
      ? (message as { mines: { slot: number; mine_id: number; servitors: number[]; finish_time: number }[] })
          .mines
      : [],
  )
  return [0, 1, 2, 3, 4, 5].map(slot => told.findLast(mine => mine.slot === slot)!)
}

const send = (player: TestClient, slot: number, servitor_id: number[]) =>
  player.ask('ReqMineGather', { slot, servitor_id }, 'RespMineData')
const collect = (player: TestClient, slot: number) => player.ask('ReqMineReward', { slot }, 'RespMineData')

it('a crew costs a meal and brings the promised ore, more if its servitors suit the mine', async () => {
  const { player: ann, pids } = await enter('ann', [3, 3, 2])
  const [first, second, weak] = pids as [number, number, number]
  await ann.command(`minekind 0 ${iron}`)
  await ann.command(`minekind 1 ${gravel}`)
  const guest = 999
  // Iron needs two servitors. The crew's size is checked before its members, so a single one gets
  // the numbered notice.
  await expect(send(ann, 0, [first])).rejects.toThrow('refused with 127')
  // Both crews have the right size, so they get as far as the checks for duplicates and for
  // ownership.
  for (const crew of [
    [first, first],
    [first, guest],
  ])
    await expect(send(ann, 0, crew)).rejects.toThrow('refused')
  const held = ann.count(meals)
  const { mines } = await send(ann, 0, [first, second])
  expect(mines).toEqual([
    { slot: 0, mine_id: iron, servitors: [first, second], finish_time: expect.any(Number) },
  ])
  // The five seconds allow for the time between the server's reckoning and this one.
  expect(mines[0]!.finish_time - now()).toBeGreaterThan(4 * hour - 5)
  expect(ann.count(meals)).toBe(held - 1)
  // Mine 0 is busy, whoever is sent. Mine 1 is idle, but its only candidate already works in mine
  // 0.
  await expect(send(ann, 0, [weak, first])).rejects.toThrow('refused')
  await expect(send(ann, 1, [first])).rejects.toThrow('refused')
  await expect(collect(ann, 0)).rejects.toThrow('refused')

  // The crew works on after the player has dismissed one of them.
  await ann.ask('ReqServitorBanish', { pid: first }, 'RespServitorBanish')
  // The server reports the end one second after `finish_time`, so the message is still about two
  // seconds away. It repeats the mine unchanged, with the dismissed servitor in its crew.
  await ann.command(`timemock ${mines[0]!.finish_time - 1}`)
  expect(await ann.next('RespMineData')).toEqual({ mines })
  const [candies, ores] = [ann.count(candy), ann.count(ore)]
  const [next] = (await collect(ann, 0)).mines
  expect(next).toMatchObject({ slot: 0, servitors: [], finish_time: 0 })
  // The old kind is left out of the draw, so this can't fail by chance.
  expect(next!.mine_id).not.toBe(iron)
  const [least, most] = tables.sOreDataPool.getLine(iron)!.ore_get as [number, number]
  // Both servitors suit the mine, and each adds a fifth: a draw of 10 ore would bring 14. The
  // server rounds down, hence the `Math.floor` for the lower bound.
  expect(ann.count(ore) - ores).toBeGreaterThanOrEqual(Math.floor(least * 1.4))
  expect(ann.count(ore) - ores).toBeLessThanOrEqual(most * 1.4)
  expect(ann.count(candy) - candies).toBe(2)
  await expect(collect(ann, 0)).rejects.toThrow('refused')
})

it('uses no more horns than the remaining work needs', async () => {
  const { player: ben, pids } = await enter('ben', [2])
  await ben.command(`minekind 0 ${gravel}`)
  await ben.command(`item 1 ${horns} 20`)
  const [begun] = (await send(ben, 0, pids)).mines
  const held = ben.count(horns)
  const hurry = (num: number) => ben.ask('ReqMineSpeedUp', { slot: 0, num }, 'RespMineData')
  await expect(hurry(0)).rejects.toThrow('refused')
  // Gravel takes 7200 seconds and a horn saves 1800. After the first horn at most 5400 are left,
  // so three of the next nine are used, which makes four in total.
  expect((await hurry(1)).mines[0]!.finish_time).toBe(begun!.finish_time - 1800)
  await hurry(9)
  expect(held - ben.count(horns)).toBe(4)
  await collect(ben, 0)
  // The collected mine was replaced by an idle one, which has no work to shorten.
  await expect(hurry(1)).rejects.toThrow('refused')
})

it('idle mines can be replaced three times a day for free', async () => {
  const { player: cat, pids } = await enter('cat', [2])
  await cat.command(`minekind 2 ${gravel}`)
  await send(cat, 2, pids)
  const renew = () => cat.ask('ReqMineRefresh', {}, 'RespMineData')
  const held = cat.count(diamonds)
  // Total diamonds spent after each refresh. The fourth one costs 10 for each of the five idle
  // mines.
  for (const spent of [0, 0, 0, 50]) {
    const before = minesOf(cat)
    await renew()
    const changed = minesOf(cat).filter(({ mine_id }, slot) => mine_id !== before[slot]!.mine_id)
    // Slot 2 has a crew and keeps its mine. Each of the others must change, as a refresh never
    // draws the same kind again.
    expect(changed.map(({ slot }) => slot)).toEqual([0, 1, 3, 4, 5])
    expect(held - cat.count(diamonds)).toBe(spent)
  }
  // The paid refresh counts too.
  expect(cat.latest('RespMineRefreshData')).toEqual({ today_num: 4 })
  await cat.command(`timemock ${now() + 24 * hour}`)
  expect(await cat.next('RespMineRefreshData')).toEqual({ today_num: 0 })
})

it('when the event ends, finished crews are paid and the others get their meal back', async () => {
  const { player: dan, pids } = await enter('dan', [2, 2, 2], 2)
  const end = dan.latest('RespMine').dead_line
  const [miner, ...crew] = pids as [number, number, number]
  await dan.command(`minekind 0 ${gravel}`)
  await dan.command(`minekind 1 ${moonstone}`)
  await send(dan, 0, [miner])
  await send(dan, 1, crew)
  // Read after both crews have set out, so their two meals are already gone.
  const left = dan.count(meals)
  // Gravel takes two hours, moonstone six. The event ends after four hours, and he returns three hours later.
  await dan.command(`timemock ${now() + 7 * hour}`)
  dan.close()
  const other = await TestClient.login(server.url, 'eve', 2)
  // The moonstone crew would be done by now, but what counts is whether it finished before the
  // event ended. So it yields a meal instead of ore.
  await other.command(`servertime ${end + 3 * hour}`)
  const back = await TestClient.login(server.url, 'dan', 2)
  const letter = back
    .latest('RespMails')
    .mails.find(({ mail_tid, params }) => mail_tid === 3301 && params[0]!.param_value === '精灵矿场')!
  const amount = (id: number) => letter.attachment.find(item => item.id === id)?.num ?? 0
  expect(amount(candy)).toBe(1)
  // One meal comes back. The unclaimed task rewards for the login and the two crews count as well.
  const gold = 2000 + (left + 1 + 3) * 5000 + 50 * 250
  // Leftover ore is paid out as 250 gold apiece, so the gold beyond the fixed sum shows how much
  // the gravel crew dug. Its one servitor suits the mine: a draw of 10 ore would become 12, or
  // 3000 gold.
  const [least, most] = tables.sOreDataPool.getLine(gravel)!.ore_get as [number, number]
  expect(amount(ResType.GOLD) - gold).toBeGreaterThanOrEqual(Math.floor(least * 1.2) * 250)
  expect(amount(ResType.GOLD) - gold).toBeLessThanOrEqual(most * 1.2 * 250)
})
