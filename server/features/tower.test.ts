/*
 * Plays the endless tower through clients that log in to one shared test server. Each test enters
 * with its own account and sets the clock, then uses chat-like commands for strength, floors or
 * attempts to reach a situation quickly. Requests go through `ask`, which yields the named reply
 * or rejects if the server refuses, while `latest` reads state from messages that have already
 * come. Expected numbers follow from the rules in the tower feature and from the config tables.
 */
import { afterAll, expect, it } from 'vitest'
import { ResType } from '../../src/tables'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const breaths = ResType.WUJINZHIXI
/**
 * The fixed offset makes the result independent of the time zone of the machine that runs the
 * tests.
 */
const time = (text: string) => Date.parse(`${text}+08:00`) / 1000
/** Sets the clock of the player's server. 2040-01-04 is a Wednesday. */
async function enter(account: string, sid: number, strength = 0, at = '2040-01-04T12:00') {
  // The clock is set on each entry because tests with the same `sid` share a server, and an
  // earlier one may have moved its clock.
  const player = await TestClient.login(server.url, account, sid)
  await player.command(`servertime ${time(at)}`)
  await player.command('unlock')
  // With strength 0 the attributes stay as they are, which the test of lost fights relies on.
  for (const id of strength ? [1, 2, 3, 4] : []) await player.command(`attr ${id} ${strength}`)
  return player
}

const fight = (player: TestClient, id: number, quick = 0) =>
  player.ask('ReqEndlessFight', { id, quick }, 'RespFight')
const offer = async (player: TestClient) => (await player.next('RespEndlessTrophyChoice')).trophy_id
/**
 * The server sends the trophies before `RespEndless`, so they have arrived when the reply does. A
 * `trophy_id` of 0 declines the offer.
 */
async function choose(player: TestClient, trophy_id: number, replace_id = 0) {
  await player.ask('ReqEndlessTrophyChoice', { trophy_id, replace_id }, 'RespEndless')
  return player.latest('RespEndlessTrophies').trophies
}
const state = (player: TestClient) => player.latest('RespEndless')

it('sends its state at login, but refuses fights while it is locked', async () => {
  const ann = await TestClient.login(server.url, 'early')
  expect(state(ann)).toMatchObject({ id: 0, best: 0, retry_num: expect.any(Number) })
  expect(ann.latest('RespEndlessTrophies').disable_group).toHaveLength(3)
  expect(ann.latest('RespEndlessTrophyChoice').trophy_id).toEqual([])
  await expect(fight(ann, 1)).rejects.toThrow('refused with 5')
})

it('a won floor offers three trophies, and the player has to choose before the next fight', async () => {
  const ann = await enter('climber', 1, 10 ** 6)
  const banned = ann.latest('RespEndlessTrophies').disable_group
  const { result, rounds } = await fight(ann, 1)
  expect([result!.win, rounds.length > 0]).toEqual([1, true])
  const [first_reward, reward] = [
    tables.sEndlessTowerDataPool.getLine(1)!.first_reward,
    tables.sEndlessTowerDataPool.getLine(1)!.reward,
  ]
  // Floor 1 is above both the best floor and the week's best, which are 0, so both rewards are
  // paid together.
  expect(result!.items).toHaveLength(first_reward.length + reward.length)
  const offered = await offer(ann)
  expect(new Set(offered).size).toBe(3)
  for (const id of offered) expect(banned).not.toContain(tables.sEndlessTrophyDataPool.getLine(id)!.group)
  // The fight's own reply comes between the new state and the offer.
  const names = ann.received.slice(-3).map(({ name }) => name)
  expect(names).toEqual(['RespEndless', 'RespFight', 'RespEndlessTrophyChoice'])

  await expect(fight(ann, 2), 'he has to choose').rejects.toThrow('refused')
  ann.close()
  const back = await TestClient.login(server.url, 'climber')
  // The offer is part of the saved state, so a new login shows the same three trophies instead of
  // drawing others.
  expect(back.latest('RespEndlessTrophyChoice').trophy_id).toEqual(offered)
  await expect(choose(back, 999)).rejects.toThrow('refused')
  expect(await choose(back, offered[0]!)).toEqual([{ slot: 0, id: offered[0], level: 1 }])
  expect(back.latest('RespEndlessTrophyChoice').trophy_id).toEqual([])
  // The run stands at floor 1, so only floor 2 is accepted.
  await expect(fight(back, 3), 'not the next one').rejects.toThrow('refused')
})

it('a trophy can only be replaced if no place is free, and breaths pay for more places', async () => {
  const ann = await enter('collector', 1, 10 ** 8)
  await fight(ann, 1)
  const [first] = await offer(ann)
  await choose(ann, first!)
  let floor = 2
  // Wins the next floor and picks an offered trophy that the player doesn't hold. A held one would
  // gain a level instead of needing a place.
  const nextOffer = async () => {
    await fight(ann, floor++)
    return (await offer(ann)).find(
      id => !ann.latest('RespEndlessTrophies').trophies.some(held => held.id === id),
    )!
  }
  const second = await nextOffer()
  // One trophy fills the only place, and `replace_id` 0 names none to give up. The refusal leaves
  // the offer standing, so the next line can choose from it.
  await expect(choose(ann, second), 'no place').rejects.toThrow('refused')
  expect(await choose(ann, second, first)).toEqual([{ slot: 0, id: second, level: 1 }])

  const unlock = (slot: number) => ann.ask('ReqEndlessUnlockSlot', { slot }, 'RespEndlessTrophies')
  await expect(unlock(1), 'too expensive').rejects.toThrow('refused with 161')
  await ann.command(`item 1 ${breaths} 100`)
  const before = ann.count(breaths)
  // Places open in order: with none bought yet, only 1 is accepted.
  await expect(unlock(2)).rejects.toThrow('refused')
  expect((await unlock(1)).unlocked_slot).toBe(1)
  expect(ann.count(breaths)).toBe(before - 100)
  const third = await nextOffer()
  // Two places now exist and one trophy is held, so naming one to replace is refused.
  await expect(choose(ann, third, second), 'a place is free').rejects.toThrow('refused')
  expect((await choose(ann, third)).map(({ id }) => id)).toEqual([second, third])
})

it('only a lost fight costs an attempt; five more are for sale, and each midnight adds two', async () => {
  const ann = await enter('loser', 2, 0, '2040-01-02T12:00')
  // Puts the player on floor 60, so that 61 is next and too hard for a hero without added
  // strength.
  await ann.command('tower 60')
  await ann.command('attempts 1')
  expect((await fight(ann, 61)).result!.win).toBe(0)
  expect(state(ann)).toMatchObject({ id: 60, failed: 1, retry_num: 0 })
  await expect(fight(ann, 61)).rejects.toThrow('refused with 239')

  await ann.command(`item 1 ${ResType.DIAMOND} 5000`)
  const buy = () => ann.ask('ReqEndlessBuyRetry', {}, 'RespEndless')
  for (let bought = 1; bought <= 5; bought++)
    expect(await buy()).toMatchObject({ retry_num: bought, retry_bought: bought })
  // The price list has five entries, so a sixth purchase finds none. With 5 attempts the player is
  // still far below the limit.
  await expect(buy()).rejects.toThrow('refused with 237')
  await ann.command('attempts 17')
  // Two attempts come with each midnight, up to 20: 17 becomes 19, then 20 instead of 21, and then
  // stays.
  for (const [day, attempts] of [
    ['03', 19],
    ['04', 20],
    ['05', 20],
  ]) {
    await ann.command(`servertime ${time(`2040-01-${day}T00:00`)}`)
    expect(state(ann).retry_num).toBe(attempts)
  }
  // The limit is checked before the price list, hence another notice than above, although all five
  // purchases are used up as well.
  await expect(buy()).rejects.toThrow('refused with 238')
})

it('a higher VIP level adds its attempts at once, up to the limit', async () => {
  const ann = await enter('patron', 2)
  const retries = async (command: string) => {
    await ann.command(command)
    return state(ann).retry_num
  }
  await ann.command('attempts 10')
  expect(await retries('vip 9')).toBe(12)
  // Repeating a level adds nothing, since `granted` already counts its 2 attempts.
  expect(await retries('vip 9')).toBe(12)
  expect(await retries('vip 10')).toBe(13)
  expect(await retries('attempts 20')).toBe(20)
  expect(await retries('vip 12')).toBe(20)
  // At 20 there was no room for the bonus of level 12. One free place now lets one attempt follow:
  // 19 + 1.
  expect(await retries('attempts 19')).toBe(20)
  // A new week starts from 10 attempts plus the full bonus of 5, whatever was left before.
  expect(await retries(`servertime ${time('2040-01-09T12:00')}`)).toBe(15)
})

it('a floor pays once ever and once a week, however often it is won', async () => {
  const ann = await enter('runner', 2, 10 ** 7)
  await fight(ann, 1)
  await choose(ann, 0)
  await expect(fight(ann, 2, 1), 'never won').rejects.toThrow('refused')
  await ann.ask('ReqEndlessReset', {}, 'RespEndless')
  expect(state(ann)).toMatchObject({ id: 0, best: 1, week_best: 1 })
  // A quick win needs no attempt, so it works even with 0.
  await ann.command('attempts 0')
  const again = await fight(ann, 1, 1)
  expect([again.rounds, again.result!.items]).toEqual([[], []])
  expect(await offer(ann)).toHaveLength(3)

  // The next Monday, after opening time. The new week also drops the pending offer, which would
  // otherwise block the fight, and leaves only the weekly reward to earn.
  await ann.command(`servertime ${time('2040-01-09T10:00')}`)
  const weekly = tables.sEndlessTowerDataPool.getLine(1)!.reward
  expect((await fight(ann, 1, 1)).result!.items).toHaveLength(weekly.length)
})

it('a new week ends all runs, mails the rewards for ranks, and bans other trophies', async () => {
  const [ann, ben] = [
    await enter('first', 1, 0, '2040-01-08T23:00'),
    await enter('second', 1, 0, '2040-01-08T23:00'),
  ]
  const ranks = (player: TestClient) => player.ask('ReqEndlessRank', {}, 'RespEndlessRank')
  expect((await ranks(ann)).my_rank).toBeFalsy()
  await ann.command('tower 150')
  await ben.command('tower 150')
  await ann.command(`item 1 ${breaths} 5000`)
  await ann.ask('ReqEndlessUnlockSlot', { slot: 1 }, 'RespEndlessTrophies')
  await ann.ask('ReqStoreBuy', { id: 501, num: 1 }, 'RespStoreBuy')
  const { rank_list, my_rank } = await ranks(ben)
  // Both reach the same score, and the one who got there first keeps the better rank.
  expect(my_rank).toMatchObject({ rank: 2, score: 149 })
  expect(rank_list.slice(0, 2).map(({ rank, score }) => [rank, score])).toEqual([
    [1, 149],
    [2, 149],
  ])
  const banned = ann.latest('RespEndlessTrophies').disable_group
  // He is offline when the week turns, to show that his letter still waits for him at the next
  // login.
  ben.close()

  // Marks where the messages of the new week begin, so that an earlier `RespStore` can't satisfy
  // the check below.
  const before = ann.received.length
  await ann.command(`servertime ${time('2040-01-09T00:00')}`)
  const letter = (await ann.next('RespMails')).mails.find(({ mail_tid }) => mail_tid === 6)!
  expect(letter.params.map(({ param_value }) => param_value)).toEqual(['150', '1'])
  expect(letter.attachment.length).toBeGreaterThan(0)
  expect(state(ann)).toMatchObject({ id: 0, week_best: 0, best: 150, open: 0, retry_num: 10 })
  expect(ann.received.slice(before).some(({ name }) => name === 'RespStore')).toBe(true)
  // Floor 1 was won before and is the next one, so only the closed tower can be the reason.
  await expect(fight(ann, 1, 1)).rejects.toThrow('refused')
  expect((await ranks(ann)).my_rank, 'until it opens').toMatchObject({ rank: 1, score: 149 })

  const back = await TestClient.login(server.url, 'second')
  expect(back.latest('RespMails').mails.filter(({ mail_tid }) => mail_tid === 6)).toHaveLength(1)
  await ann.command(`servertime ${time('2040-01-09T10:00')}`)
  // Ann's command moves the clock they share, so he is told of the opening without asking for
  // anything.
  expect((await back.next('RespEndless')).open, 'he hears it, too').toBe(1)
  expect((await ranks(ann)).my_rank).toBeFalsy()
  const { disable_group, unlocked_slot } = ann.latest('RespEndlessTrophies')
  // No group is banned two weeks in a row here, and the bought place outlasts the run.
  expect([disable_group.filter(group => banned.includes(group)), unlocked_slot]).toEqual([[], 1])
})
