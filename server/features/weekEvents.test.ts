/*
 * Plays the weekly events through real clients: draws, shared prizes, rankings, task rounds and
 * the mails that settle an event. Most tests share one server, which starts before the first test
 * and closes after the last, and keep apart by account name and server id. Clients run `unlock`
 * and then start or fill an event by command. Tests on server 2 depend on their order, as the
 * shared prizes must be untouched when the first of them begins. The last test needs no network
 * and builds its own world on a temporary folder.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it, onTestFinished, vi } from 'vitest'
import type { Mail } from '#gen/proto'
import { ResType } from '../../src/tables'
import { weekAt } from '../clock'
import { features } from '../features'
import { Files } from '../files'
import { enter as enterWorld, goToWeekAfter, startTestServer, TestClient } from '../testing'
import { World } from '../world'

goToWeekAfter('dig')
const server = await startTestServer()
afterAll(() => server.close())

const [courage, coins] = [ResType.YONGQIZHI, ResType.BONECOIN]
/**
 * In seconds, like the server's times; `Date.now()` has to be divided by 1000 before the two are
 * mixed.
 */
const hour = 3600

/** Logs in a player and starts the dig event for him. */
async function enter(account: string, sid = 1) {
  const player = await TestClient.login(server.url, account, sid)
  await player.command('unlock')
  await player.command('digevent')
  return player
}

const draw = (player: TestClient, num: number) => player.ask('ReqDigLottery', { num }, 'RespDigLottery')
/** Whether the mail is about the dig. The event of the current week sends mails, too. */
const isAbout = ({ mail_tid, params }: Mail, template: number) =>
  mail_tid === template &&
  params.every(({ param_name, param_value }) => param_name !== '{name}' || param_value === '勇者挖宝')
/** Waits for the next mail of a template. Other mails may come before it. */
async function letterOf(player: TestClient, template: number) {
  // The loop has no limit of its own. If the letter never comes, the test ends by a failing `next`
  // or by its timeout.
  for (;;) {
    const { mails } = await player.next('RespMails')
    const letter = mails.find(mail => isAbout(mail, template))
    if (letter) return letter
  }
}
/**
 * Searches all messages, not just the latest, because an update may list only the prizes that
 * changed. The result is undefined if the prize was never reported.
 */
const left = (player: TestClient, id: number) =>
  player.received
    .flatMap(({ name, message }) =>
      name === 'RespDigData'
        ? (message as { lottery_data: { lottery_id: number; num: number }[] }).lottery_data
        : [],
    )
    .findLast(({ lottery_id }) => lottery_id === id)?.num

// Day 0 is Monday and day 3 Thursday: 4 January 2027 is a Monday, 31 December 2026 a Thursday. The
// second week also spans the turn of the year.
it.each([
  [0, '2027-01-04T00:00:00', '2027-01-10T23:59:59'],
  [3, '2026-12-31T00:00:00', '2027-01-06T23:59:59'],
])('weeks begin on day %d in the time zone of the game, not of the machine', (firstDay, first, last) => {
  // The explicit offset keeps the machine's time zone out of the parsing. `end` is the last second
  // of the week, so `end + 1` must already belong to the next one.
  const [start, end] = [first, last].map(time => Date.parse(`${time}+08:00`) / 1000) as [number, number]
  expect(weekAt(end, firstDay)).toEqual(weekAt(start, firstDay))
  expect(weekAt(start, firstDay).start).toBe(start)
  expect(weekAt(end + 1, firstDay).number).toBe(weekAt(start, firstDay).number + 1)
})

it('an event is closed until it begins, and ten draws give one common reward', async () => {
  const ann = await TestClient.login(server.url, 'ann')
  await ann.command('unlock')
  // 3301 is the refusal for an event that isn't running. The mail template 3301 further down is a
  // different thing with the same number.
  await expect(ann.ask('ReqGardenLottery', { num: 1 }, 'RespGardenLottery')).rejects.toThrow(
    'refused with 3301',
  )
  await ann.command('digevent')
  expect(ann.latest('RespDig').dead_line).toBeGreaterThan(Date.now() / 1000 + 6 * 24 * hour)
  await expect(draw(ann, 1)).rejects.toThrow('refused with 161')
  await ann.command(`item 1 ${coins} 1000`)
  // Marks where the messages of the draw begin, so that a `RespCoin` caused by the item command
  // can't satisfy the order check.
  const before = ann.received.length
  const { slot } = await draw(ann, 10)
  expect(slot).toHaveLength(10)
  // One gain message covers all ten draws, with 100 courage in total.
  const { op, items } = await ann.next('RespItemGain')
  expect(op).toBe(87)
  expect(items.find(({ id }) => id === courage)?.num).toBe(100)
  const order = ann.received.slice(before).map(({ name }) => name)
  expect(order.indexOf('RespCoin')).toBeLessThan(order.indexOf('RespDigLottery'))
  expect(order.indexOf('RespDigLottery')).toBeLessThan(order.indexOf('RespItemGain'))
  await expect(draw(ann, 3)).rejects.toThrow('refused')

  const freePack = 1901
  await ann.ask('ReqStoreBuy', { id: freePack, num: 1 }, 'RespStoreBuy')
  // The pack can be bought once a day. After the clock moves, the test waits for the daily reset,
  // as the second purchase depends on it.
  await expect(ann.ask('ReqStoreBuy', { id: freePack, num: 1 }, 'RespStoreBuy')).rejects.toThrow('refused')
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 24 * hour}`)
  await ann.next('RespDailyReset')
  await ann.ask('ReqStoreBuy', { id: freePack, num: 1 }, 'RespStoreBuy')
})

it('all players of a server share the grand prizes', async () => {
  // Nobody has drawn on this server yet.
  const [ann, ben] = [await enter('lucky', 2), await TestClient.login(server.url, 'late', 2)]
  await ben.command('unlock')
  // Ben never runs `digevent`: Ann started the event for the whole server, so he sees it with the
  // prize still there.
  expect(left(ben, 1)).toBe(1)
  for (const player of [ann, ben]) await player.command(`item 1 ${coins} 1000`)
  // Makes Ann's next draw win prize 1, which would otherwise be left to chance.
  await ann.command('digprize 1')
  expect((await draw(ann, 1)).slot).toEqual([1])
  // Ben asked for nothing, so his message shows that the server tells the other players when a
  // prize is gone.
  expect([left(ann, 1), (await ben.next('RespDigData')).lottery_data]).toEqual([
    0,
    [{ lottery_id: 1, num: 0 }],
  ])
})

it('a hundred draws always contain a grand prize', async () => {
  const ann = await TestClient.login(server.url, 'patient')
  await ann.command('unlock')
  await ann.command('mineevent')
  await ann.command(`item 1 ${ResType.MAX} 100000`)
  const grand = [101, 102, 103]
  let longest = 0
  let passed = 0
  for (let times = 0; times < 40; times++) {
    const { slot, reserve_num } = await ann.ask('ReqMineLottery', { num: 10 }, 'RespMineLottery')
    // Counts the draws since the last grand prize. If the fourth of ten wins, the six after it
    // leave `passed` at 6, and the server must report 94 draws to go.
    for (const id of slot) passed = grand.includes(id) ? 0 : passed + 1
    longest = Math.max(longest, passed)
    expect(reserve_num).toBe(100 - passed)
  }
  expect(longest).toBeLessThan(100)
})

it('the ranking closes on Friday and pays its ranks, and leftovers become gold on Sunday', async () => {
  const ann = await enter('runner', 2)
  const ben = await TestClient.login(server.url, 'sleeper', 2)
  await ben.command('unlock')
  const end = ben.latest('RespDig').dead_line
  // Takes hours before the end of the event, so smaller numbers are later and 0 is the end itself.
  const moveTo = (before: number) => ann.command(`servertime ${end - before * hour}`)
  const ranks = () => ann.ask('ReqDigRank', {}, 'RespDigRank')
  expect(await ranks()).toEqual({ rank_list: [], top3: [] })

  await ann.command(`item 1 ${coins} 1000`)
  await ann.command('digscore 9000')
  await moveTo(100)
  const { rank_list, my_rank } = await ranks()
  expect(my_rank).toMatchObject({ rank: 1, score: 9000 })
  // Only a handful of accounts play on this server, so the list must hold entries that aren't test
  // players.
  expect(rank_list.length).toBeGreaterThan(50)
  const scores = rank_list.map(({ score }) => score)
  // Sorts a copy, since `sort` works in place and would otherwise compare the list with itself.
  expect(scores).toEqual([...scores].sort((a, b) => b - a))

  await moveTo(48)
  expect((await letterOf(ann, 9)).params).toContainEqual({ param_name: '{rank}', param_value: '1' })
  // Draws are refused at the moment the ranking closes, 48 hours before the end, but work again at
  // 37 hours.
  await expect(draw(ann, 1)).rejects.toThrow('refused with 250')
  await moveTo(37)
  await draw(ann, 1)
  const places = async () => (await ranks()).rank_list.map(({ player, score }) => [player!.uid, score])
  const closed = await places()
  // If this score still counted, Ann's entry would change and the comparison below would fail.
  await ann.command('digscore 10000')
  await moveTo(20)
  expect(await places()).toEqual(closed)

  // An unclaimed task reward, and leftover event items.
  const held = [ann.count(courage), ann.count(coins)] as const
  await ann.command('progress summon 50')
  // Ben is offline when the event ends, so his leftovers have to be settled at his next login.
  ben.close()
  await moveTo(0)
  const courageOfTasks = 100 + 100
  // Each courage is worth 50 gold and each coin 5000. Holding 300 courage and 2 coins would give
  // (300 + 200) * 50 + 2 * 5000 = 35000.
  expect((await letterOf(ann, 3301)).attachment).toEqual([
    { clazz: 1, id: 1, num: (held[0] + courageOfTasks) * 50 + held[1] * 5000 },
  ])
  expect([ann.count(courage), ann.count(coins)]).toEqual([0, 0])
  expect(ann.latest('RespDig').dead_line).toBeLessThanOrEqual(Date.now() / 1000)
  await expect(draw(ann, 1)).rejects.toThrow('refused with 3301')

  // This login settles Ben's event before the clock is set back. Only then can the later login
  // reveal a second payment.
  let back = await TestClient.login(server.url, 'sleeper', 2)
  // Setting the clock back neither restarts the event nor ends it twice.
  for (const seconds of [-5, 0]) await ann.command(`servertime ${end + seconds}`)
  back = await TestClient.login(server.url, 'sleeper', 2)
  const mails = back.latest('RespMails').mails.filter(mail => isAbout(mail, 3301))
  // The outer list has one element, so a repeated mail would fail here. Ben never drew, yet has
  // 100 courage to convert.
  expect(mails.map(({ attachment }) => attachment)).toEqual([[{ clazz: 1, id: 1, num: 100 * 50 }]])
})

it('the tasks of a theme come in three rounds', async () => {
  const ann = await TestClient.login(server.url, 'themed')
  await ann.command('unlock')
  await ann.command('theme 3')
  const before = ann.received.findLastIndex(({ name }) => name === 'RespActivityLoop')
  expect(ann.received[before + 1]!.name).toBe('RespActivityLoopData')
  const tasks = [8301, 8302, 8303, 8304, 8305, 8306]
  const claimAll = async () => {
    // Fills all six tasks at once, so that every claim of the round can succeed.
    await ann.command('progress findTreasure 500')
    for (const id of tasks) await ann.ask('ReqQuestGetReward', { id }, 'RespItemGain')
    return ann.latest('RespActivityLoopData').quest_round
  }
  // The calls run one after another. Rounds count from 0: the first two claims lead to rounds 1
  // and 2, and after the third there is no further round, so it stays 2.
  expect([await claimAll(), await claimAll(), await claimAll()]).toEqual([1, 2, 2])
  await expect(ann.ask('ReqQuestGetReward', { id: 8301 }, 'RespItemGain')).rejects.toThrow('refused')
})

it('unclaimed rewards are mailed when the next theme begins', async () => {
  const ann = await TestClient.login(server.url, 'busy')
  await ann.command('unlock')
  const [theme] = ann.latest('RespActivityLoop').data
  // The test doesn't choose the theme, so it makes progress towards several goals, and later
  // checks only that the mail holds something.
  for (const goal of ['cutStone', 'hatch', 'findTreasure', 'composeGem'])
    await ann.command(`progress ${goal} 20`)
  await ann.command(`servertime ${theme!.dead_line}`)
  expect((await letterOf(ann, 3101)).attachment.length).toBeGreaterThan(0)
  // Themes go round from 1 to 4: 3 is followed by 4, and 4 by 4 % 4 + 1 = 1.
  expect(ann.latest('RespActivityLoop').data[0]!.activity_id).toBe((theme!.activity_id % 4) + 1)
})

it('players get their places back after a ranking was lost', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  // Registered right after the folder is made, so it is removed even if an expectation fails.
  onTestFinished(() => rmSync(data, { recursive: true, force: true }))
  // Each call builds a new world on the same folder, so the second one acts as a restart of the
  // server.
  const open = () => {
    const world = new World(features, new Files(data), true)
    return { world, ann: enterWorld(world, 'ann') }
  }
  const { world, ann } = open()
  for (const gmCmd of ['unlock', 'digevent', 'digscore 700'])
    ann.run(() => world.requests.ReqGmCmd!(ann, { gmCmd }))
  // Comes before the file is emptied, so that this world can't write the ranking back afterwards.
  world.close()
  writeFileSync(join(data, 'servers', '1', 'eventDig.json'), '')
  const again = open()
  // The ranking file is empty, so the 700 must have been restored from what is stored elsewhere,
  // with Ann entering again.
  expect(again.ann.realm.parts.get('eventDig')!.state.scores).toEqual({ [ann.uid]: 700 })
  again.world.close()
})
