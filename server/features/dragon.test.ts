/*
 * Tests the daily dragon hunt of the legions inside one process, without a network and under a
 * fake clock. `start` sets the time and builds a world, and `join` logs in heroes whose connection
 * only records what they are sent. Requests run directly, so a refusal is thrown at the caller,
 * and advancing the clock triggers what the world does by itself. Each test starts its own world,
 * while the tables are loaded once for all.
 */
import { afterEach, beforeAll, expect, it, vi } from 'vitest'
import { decode, type MessageName, type Messages, type RequestName } from '../../src/proto'
import { features } from '../features'
import { isInhabitant } from '../inhabitants'
import { loadTables, tables } from '../tables'
import { enter, newPlayer } from '../testing'
import type { World } from '../world'
import { pointsFor } from './dragon/hunt'
import { legionsOf } from './legion/legions'

beforeAll(() => loadTables())
// The fake clock is global and would otherwise stay in place for the next test.
afterEach(() => {
  vi.useRealTimers()
})

const hour = 3600_000

/** Logs in a hero, who joins one of the open legions: `legion` is its place in their list, or -1 for none. */
function join(world: World, account: string, legion: number) {
  // Everything the hero was sent, in order. Tests empty it or remember its length to look only at
  // what came later.
  const heard: { name: MessageName; message: object }[] = []
  // Takes the place of a connection. Bodies are decoded at once, so tests compare plain messages.
  const line = {
    send: (name: MessageName, _: number, body: Uint8Array) =>
      void heard.push({ name, message: decode(name, body) }),
    close() {},
  }
  const player = enter(world, account, line)
  // Calls the handler without a connection between them, so tests can expect a refusal with
  // `toThrow` and the number of its notice.
  const ask = <N extends RequestName>(name: N, message: Partial<Messages[N]> = {}) =>
    player.run(() => world.requests[name]!(player, message as Messages[N]))
  // The latest message of a name. The cast hides that it is undefined if none has come, which some
  // tests rely on.
  const last = <N extends MessageName>(name: N) =>
    heard.findLast(other => other.name === name)?.message as Messages[N]
  const command = (gmCmd: string) => ask('ReqGmCmd', { gmCmd })
  // The level must be set before joining, as only legions that accept level 30 are considered
  // below. The item is 5000 diamonds.
  for (const text of ['unlock', 'level 30', 'item 1 2 5000']) command(text)
  const open = legionsOf(player.realm).filter(({ joinLevel, isOpen }) => isOpen && joinLevel <= 30)
  if (legion >= 0) ask('ReqLegionJoin', { target_legion_id: open[legion]!.id })
  // Reads the score from the last message, not from the state, so it also proves that the client
  // was told of a change.
  const score = () => last('RespLegionBossData').my_score
  const diamonds = () => (player.state.items as { counts: Record<number, number> }).counts[2]!
  return { player, uid: player.uid, heard, ask, last, command, score, diamonds }
}

/** Starts at a time of day in UTC+8, with players who each join a different legion. */
function start(time: string, ...accounts: string[]) {
  // The clock must be faked before the world is created, so that the world starts at this time.
  // The explicit offset makes the tests independent of the time zone of the machine.
  vi.useFakeTimers({ now: new Date(`2026-06-01T${time}+08:00`) })
  const { world } = newPlayer(...features)
  // The position of an account is also the place of its legion, so the first joins legion 0 and
  // the second legion 1.
  return accounts.map((account, index) => join(world, account, index))
}

it('the dragon comes at noon, can be fought five times with pauses, and leaves at midnight', () => {
  const [ann, ben] = start('11:59:00', 'bob', 'ben') as [Hero, Hero]
  const counts = () => [ann.last('RespLegionBossData').fight!.num, ann.last('RespLegionBossData').hunt!.num]
  expect(counts()).toEqual([0, 0])
  expect(() => ann.ask('ReqLegionBossFight')).toThrow('246')
  // Goes from 11:59:00 to 12:00:02, just past the opening.
  vi.advanceTimersByTime(62_000)
  expect(ann.last('RespSysNotify').notify_id).toBe(7)
  expect(ann.last('RespLegionBossData').boss_info).toMatchObject({
    open: 1,
    close_time: Date.parse('2026-06-02T00:00:00+08:00') / 1000,
  })
  expect(counts()).toEqual([5, 6])

  // Leaves only the messages of the fight that follows, so that their order can be checked.
  ann.heard.length = 0
  ann.ask('ReqLegionBossFight')
  const names = ann.heard.map(({ name }) => name).filter(name => /Boss|Fight/.test(name))
  expect(names).toEqual(['RespLegionBossData', 'RespLegionBossRank', 'RespFight', 'RespLegionBossTrendNew'])
  const { trend } = ann.last('RespLegionBossTrendNew')
  // No player is beaten in a fight with the dragon, so `defeater` is empty.
  expect(trend).toMatchObject({ attacker: ann.player.role.name, defeater: '', score: ann.score() })
  // Ben is in another legion and still gets the same news.
  expect(ben.last('RespLegionBossTrendNew').trend).toEqual(trend)
  expect(ann.last('RespLegionBossRank').my_rank).toMatchObject({ rank: 1, score: ann.score() })
  expect(ann.last('RespFight').result!.win).toBe(1)
  // The refusal is for the pause, as four tries are left. Five minutes later the next fight is
  // allowed.
  expect(() => ann.ask('ReqLegionBossFight')).toThrow('192')
  for (let more = 0; more < 4; more++) {
    vi.advanceTimersByTime(300_000)
    ann.ask('ReqLegionBossFight')
  }
  // Waits out the pause once more, so that the refusal can only come from the used-up tries.
  vi.advanceTimersByTime(300_000)
  expect(() => ann.ask('ReqLegionBossFight')).toThrow('141')
  expect(() => join(ann.player.world, 'cat', -1).ask('ReqLegionBossFight')).toThrow('130')
  // It is about 12:25, so this passes midnight.
  vi.advanceTimersByTime(12 * hour)
  expect(counts()).toEqual([0, 0])
})

it('each full stage of the damage meter gives 100 points, the current one its share', () => {
  const [first, second] = tables.sBossRankDataPool.getLines().map(({ hp }) => hp) as [number, number]
  // `hp` is the total damage at which a stage ends, not the size of the stage. Halfway between the
  // first two totals is therefore 100 + 50 = 150. No damage still gives 1 point, and 10 ** 9 gives
  // 3000.
  const damages = [0, first / 2, first, (first + second) / 2, 10 ** 9]
  expect(damages.map(pointsFor)).toEqual([1, 50, 100, 150, 3000])
})

it("a won snipe takes a tenth of the victim's points, and the victim can take revenge", () => {
  const [ann, ben, cat] = start('18:00:00', 'bob', 'ben', 'cat') as [Hero, Hero, Hero]
  // Lets Ben and Cat win against Ann, whose attributes stay as they are.
  for (const id of [1, 2, 3, 4]) for (const hero of [ben, cat]) hero.command(`attr ${id} 100000000`)
  ann.command('dragonpoints 99000')
  /** Requests new targets, once a minute, until Ann is among them. Then snipes her. */
  const snipe = (hero: Hero) => {
    const isOffered = () =>
      hero.last('RespLegionBossHuntList')?.list.some(({ player }) => player!.uid === ann.uid)
    // Each round moves the clock by 61 seconds, so a snipe may happen some minutes after the
    // previous step.
    while (!isOffered()) {
      hero.ask('ReqLegionBossHuntList', { refresh: 1 })
      vi.advanceTimersByTime(61_000)
    }
    hero.ask('ReqLegionBossHunt', { uid: ann.uid })
  }
  ben.command('dragonpoints 98000')
  cat.command('dragonpoints 97000')
  snipe(ben)
  // A tenth of 99000 is 9900, which moves from Ann to Ben: 98000 + 9900 = 107900.
  expect([ann.score(), ben.score()]).toEqual([89100, 107900])
  // Ben has just sniped and must pause, while Cat, who has a pause of her own, can go ahead.
  expect(() => snipe(ben)).toThrow('191')
  snipe(cat)
  // The tenth is taken from what is left: 8910 of 89100, and below 8019 of 80190.
  expect([ann.score(), cat.score()]).toEqual([80190, 105910])
  vi.advanceTimersByTime(300_000)
  snipe(cat)
  expect(ann.score()).toBe(72171)
  vi.advanceTimersByTime(300_000)

  // Ann has lost points three times, which is the limit: Ben is refused, keeps his try, and gets other targets.
  const { num } = ben.last('RespLegionBossData').hunt!
  // Asks directly, as `snipe` would go on requesting lists until Ann is offered, which no longer
  // happens.
  expect(() => ben.ask('ReqLegionBossHunt', { uid: ann.uid })).toThrow('3801')
  ben.ask('ReqLegionBossHuntList', { refresh: 0 })
  const offered = ben.last('RespLegionBossHuntList').list.map(({ player }) => player!.uid)
  expect(offered).not.toContain(ann.uid)
  expect(offered).toHaveLength(5)
  expect(ben.last('RespLegionBossData').hunt!.num).toBe(num)

  ann.ask('ReqLegionBossRecord', { hunt: 0 })
  const records = ann.last('RespLegionBossRecord').records
  // The newest record comes first. `win` and the change are seen from Ann's side, so a lost
  // defence has 0 and a negative number.
  expect(records.map(({ attacker, win, score_change }) => [attacker!.uid, win, score_change])).toEqual([
    [cat.uid, 0, -8019],
    [cat.uid, 0, -8910],
    [ben.uid, 0, -9900],
  ])
  const revenge = { record_id: records[2]!.record_id }
  // Ann is still too weak and loses. No `RespLegionBossRevenge` comes, and the record stays open
  // for another try.
  ann.ask('ReqLegionBossRevenge', revenge)
  expect(ann.last('RespLegionBossRevenge')).toBeUndefined()
  vi.advanceTimersByTime(300_000)
  // Ten times the attributes of Ben, so that the second try succeeds.
  for (const id of [1, 2, 3, 4]) ann.command(`attr ${id} 1000000000`)
  ann.ask('ReqLegionBossRevenge', revenge)
  expect(ann.last('RespLegionBossRevenge')).toEqual(revenge)
  // The revenge takes a tenth of Ben's 107900 points, not the 9900 that he took.
  expect(ann.score()).toBe(72171 + 10790)
  // With the pause over, the refusal must come from the record, which can be avenged once.
  vi.advanceTimersByTime(300_000)
  expect(() => ann.ask('ReqLegionBossRevenge', revenge)).toThrow('avenge')
})

it('tries can be bought until the price list ends, then an ad gives one', () => {
  const [ann] = start('13:00:00', 'bob') as [Hero]
  const buy = () => ann.ask('ReqLegionBossBuyNum', { hunt: 0 })
  const before = ann.diamonds()
  // All five tries are still there, and none can be bought on top of them.
  expect(buy).toThrow('190')
  // Six fights and five purchases leave four of five tries, so there is room for one more when the
  // price list has ended.
  for (let count = 0; count < 6; count++) {
    ann.ask('ReqLegionBossFight')
    vi.advanceTimersByTime(300_000)
    if (count < 5) buy()
  }
  const spent = before - ann.diamonds()
  expect(spent).toBe(50 + 50 + 100 + 100 + 150)
  expect(buy).toThrow('208')
  // The ad fills up the tries without counting as a purchase. Asking again is refused because they
  // are full.
  ann.ask('ReqStorePay', { id: 0, ad: 11 })
  expect(ann.last('RespLegionBossData').fight).toMatchObject({ num: 5, num_bought: 5 })
  expect(() => ann.ask('ReqStorePay', { id: 0, ad: 11 })).toThrow('190')

  // A player without a legion can't get tries, as he couldn't use them.
  ann.ask('ReqLegionBossFight')
  // The fight before this made room for a try, so the refusal of the ad is about the missing
  // legion and not about full tries.
  ann.ask('ReqLegionQuit')
  const left = ann.diamonds()
  expect(() => ann.ask('ReqStorePay', { id: 0, ad: 11 })).toThrow('130')
  // Bob has never sniped, so his tries for that are full. He still gets 130, which means that the
  // legion is checked first.
  for (const hunt of [0, 1]) expect(() => ann.ask('ReqLegionBossBuyNum', { hunt })).toThrow('130')
  expect(ann.diamonds()).toBe(left)
})

it('prizes are paid once at midnight, also to players who are offline, and after a server stop', () => {
  const [ann, ben, cat] = start('13:00:00', 'bob', 'ben', 'cat') as [Hero, Hero, Hero]
  // Gives 90000, 89999 and 89998 points, which fixes the personal ranks 1, 2 and 3.
  for (const [index, hero] of [ann, ben, cat].entries()) hero.command(`dragonpoints ${90000 - index}`)
  cat.ask('ReqLegionQuit')
  const dan = join(ann.player.world, 'dan', -1)
  dan.ask('ReqLegionCreate', { name: '屠龙团' })
  dan.command('dragonpoints 100')
  const { world, realm } = ann.player
  // Ben is offline when the prizes are due.
  world.leave(ben.player)
  // The prize letters in the saved state of a hero, without any other mail. Letter 5 names the
  // rank of the player and that of the legion, letter 3801 is for those without a share in a
  // legion.
  const letters = ({ player }: Hero) =>
    (player.state.mail as { mails: { mail_tid: number; attachment: object[]; params: object[] }[] }).mails
      .filter(({ mail_tid }) => [5, 3801].includes(mail_tid))
      .map(({ mail_tid, params, attachment }) => ({ mail_tid, params, attachment }))
  // The server is stopped from 23:00 to 1:00.
  vi.advanceTimersByTime(10 * hour)
  // Stops the timers first, so that nothing runs for the realm and these players at midnight.
  // Setting the system time then moves the clock without firing timers, as if the server had been
  // off.
  for (const keeper of [realm, ann.player, cat.player]) keeper.stopWaiting()
  vi.setSystemTime(Date.now() + 2 * hour)
  // Makes up for the midnight that was missed.
  realm.catchUp()
  vi.advanceTimersByTime(60_000)
  expect(letters(ann)).toMatchObject([
    {
      mail_tid: 5,
      params: [{ param_value: '1' }, {}],
      attachment: expect.arrayContaining([{ clazz: 5, id: 31, num: 1 }]),
    },
  ])
  // The owner of a legion gets an extra reward in addition to those for both ranks.
  const [letter] = letters(dan)
  const [rank, legion] = letter!.params.map(param => Number((param as { param_value: string }).param_value))
  const diamonds = (list: { itemid: number; count: number }[]) =>
    list.find(({ itemid }) => itemid === 2)!.count
  // `upper` is the better rank and so the smaller number: a row from 4 to 10 would cover place 7.
  const band = (place: number) =>
    tables.sBossRewardDataPool.getLines().find(({ upper, lower }) => upper <= place && place <= lower)!
  const { legion_reward, master_reward } = band(legion!)
  const sum = diamonds(band(rank!).personal_reward) + diamonds(legion_reward) + diamonds(master_reward)
  // Diamonds from all three rewards arrive as one item with their sum, not as three.
  expect(letter!.attachment).toContainEqual({ clazz: 1, id: 2, num: sum })
  // Ben's letter isn't written while he is away. He gets it when he logs in below.
  expect(letters(ben)).toEqual([])
  // Cat left her legion before midnight, so only her own rank counts.
  expect(letters(cat)).toMatchObject([{ mail_tid: 3801, params: [{ param_value: '3' }, {}] }])
  const back = enter(world, 'ben')
  expect(letters({ ...ben, player: back })).toMatchObject([
    { mail_tid: 5, params: [{ param_value: '2' }, {}] },
  ])

  // From 1:01 to 12:02, when the next dragon has come and the points start from 0.
  vi.advanceTimersByTime(11 * hour + 60_000)
  expect(ann.score()).toBe(0)
  vi.advanceTimersByTime(12 * hour)
  // Ann didn't fight the second dragon, so another midnight brings her no second letter.
  expect(letters(ann)).toHaveLength(1)
})

it('a member who was sent away gets the share of his legion, even if the legion is gone', () => {
  const { world } = start('13:00:00', 'bob')[0]!.player
  const heroes = ['ann', 'ben', 'cat', 'dan'].map(account => join(world, account, -1))
  const [ann, ben, cat, dan] = heroes as [Hero, Hero, Hero, Hero]
  ann.ask('ReqLegionCreate', { name: '屠龙团' })
  // The legion that Ann has just founded is the last in the list.
  const legion = legionsOf(ann.player.realm).at(-1)!
  // Lets the others in at once, without Ann having to accept them.
  ann.ask('ReqLegionJoinCondition', { auto: 1, join_level_limit: 1 })
  for (const { ask } of [ben, cat, dan]) ask('ReqLegionJoin', { target_legion_id: legion.id })
  for (const { command } of heroes) command('dragonpoints 90000')
  // Ben must be offline before he is sent away, so that his share has to wait for his next login.
  world.leave(ben.player)
  ann.ask('ReqLegionKick', { target_uid: ben.uid })
  // Dan leaves by his own choice, and Ann then dissolves the legion while Cat is still a member.
  dan.ask('ReqLegionQuit')
  ann.ask('ReqLegionDismiss')
  vi.advanceTimersByTime(12 * hour)
  const letter = ({ state }: Hero['player']) =>
    (state.mail as { mails: { mail_tid: number; params: object[] }[] }).mails.find(({ mail_tid }) =>
      [5, 3801].includes(mail_tid),
    )
  // Ben was sent away and Cat lost her legion through no choice of her own, so both keep the share
  // for its first place.
  for (const player of [enter(world, 'ben'), cat.player])
    expect(letter(player)).toMatchObject({ mail_tid: 5, params: [{}, { param_value: '1' }] })
  // Those who quit or dissolved the legion themselves are paid for their own rank only.
  for (const { player } of [ann, dan]) expect(letter(player)!.mail_tid).toBe(3801)
})

it('with a single player, inhabitants also fight the dragon, and one of them snipes him', () => {
  const [ann] = start('14:00:00', 'bob') as [Hero]
  const ranks = () => {
    ann.ask('ReqLegionBossRank', { num: 0 })
    return ann.last('RespLegionBossRank').rank_list.map(({ player }) => player!.uid)
  }
  const before = ranks()
  expect(before.length).toBeGreaterThan(5)
  // Bob has no points yet, so inhabitants alone fill the ranks.
  expect(before.every(isInhabitant)).toBe(true)
  ann.ask('ReqLegionBossFight')
  // Only news after this point counts, which leaves out Bob's own fight.
  const heard = ann.heard.length
  vi.advanceTimersByTime(hour)
  const deeds = ann.heard.slice(heard).filter(({ name }) => name === 'RespLegionBossTrendNew')
  expect(deeds.length).toBeGreaterThan(3)
  expect(ranks()).not.toEqual(before)
  vi.advanceTimersByTime(hour + 60_000)
  ann.ask('ReqLegionBossRecord', { hunt: 0 })
  // Within two hours he is sniped exactly once, as the array must match in length too.
  expect(ann.last('RespLegionBossRecord').records).toMatchObject([{ win: 0, revenged: 0 }])
})

it('inhabitants go on while the system cannot read the player whom they snipe, who is sniped later', () => {
  const [ann] = start('14:00:00', 'ann') as [Hero]
  const { world } = ann.player
  const snipes = () => {
    ann.ask('ReqLegionBossRecord', { hunt: 0 })
    return ann.last('RespLegionBossRecord').records.length
  }
  const news = () => ann.heard.filter(({ name }) => name === 'RespLegionBossTrendNew').length
  ann.ask('ReqLegionBossFight')
  // Stops at 15:59:59, a second before the snipe is due.
  vi.advanceTimersByTime(2 * hour - 1000)
  const before = news()
  // Keeps the real method, bound to its world, so that the replacement can call it for everyone
  // else without calling itself.
  const find = world.find.bind(world)
  const failing = vi.spyOn(world, 'find').mockImplementation(uid => {
    // Has the shape of a read error from Node, with `code` and `errno`, and is thrown for Ann
    // alone.
    if (uid === ann.uid) throw Object.assign(new Error('EIO'), { code: 'EIO', errno: -5 })
    return find(uid)
  })
  vi.advanceTimersByTime(hour)
  // The snipe fails for an hour, but the other deeds of the inhabitants still become news.
  expect([snipes(), news() > before]).toEqual([0, true])
  failing.mockRestore()
  // The snipe wasn't dropped: a minute after Ann can be read again, it has happened, and only
  // once.
  vi.advanceTimersByTime(60_000)
  expect(snipes()).toBe(1)
})

/**
 * `start` returns an array of unknown length, so tests cast it to a tuple of these to name each
 * hero.
 */
type Hero = ReturnType<typeof join>
