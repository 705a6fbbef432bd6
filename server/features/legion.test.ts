/*
 * Checks the legions in two ways. Some tests log real clients in to one shared server and wait for
 * its messages. The others call request handlers directly on players in a private world, where a
 * fake clock lets days pass at once and a refusal is thrown straight back to the caller. A third
 * group keeps its world in a temporary folder, closes it, damages a file and opens a new world on
 * the same data. Tests on the shared server see each other's legions, so the first one, which
 * counts the legions that exist at the start, has to run before the others found theirs.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeAll, expect, it, onTestFinished, vi } from 'vitest'
import type { Mail } from '#gen/proto'
import { decode, type MessageName, type Messages, type RequestName } from '../../src/proto'
import { features } from '../features'
import { Files } from '../files'
import { isInhabitant } from '../inhabitants'
import type { Player } from '../player'
import { loadTables } from '../tables'
import { enter, newPlayer, startTestServer, TestClient } from '../testing'
import { World } from '../world'
import {
  addLegion,
  legionIdOf,
  legionOf,
  legionRow,
  legionsOf,
  membership,
  newLegion,
  newLegionId,
  opened,
  Position,
  positionIn,
  tallyOf,
} from './legion/legions'
import { merge } from './legion/members'
import { countForLegion } from './legion/score'
import { unlock } from './unlock'

const server = await startTestServer()
afterAll(() => server.close())
beforeAll(() => loadTables())
// `start` replaces the timers of the whole process. Left in place, they would stall the tests that
// wait for messages from the real server.
afterEach(() => {
  vi.useRealTimers()
})

/** A hero who can found or join a legion. */
async function hero(account: string) {
  // The 5000 diamonds cover founding, which costs 500. `uid` is added to the client itself, so
  // that tests can name this player in the requests of others.
  const client = await TestClient.login(server.url, account)
  await client.command('unlock')
  await client.command('level 20')
  await client.command('item 1 2 5000')
  return Object.assign(client, { uid: client.latest('RespRole').uid })
}

/**
 * Reads the last state that has arrived, and doesn't wait for a newer one. After another client
 * has changed the legion, use `hears`, as the message may still be on its way.
 */
const mine = (client: TestClient) => client.latest('RespMyLegion')
/** Waits until the client has received this state of its legion. */
const hears = (client: TestClient, legion: object) =>
  vi.waitFor(() => expect(mine(client)).toMatchObject(legion), { timeout: 5000 })

it('a founder accepts an applicant, makes him an elder, and hands the legion over to him', async () => {
  const [ann, bob] = [await hero('founder'), await hero('applicant')]
  const result = async (name: string) =>
    (await ann.ask('ReqLegionCreate', { name }, 'RespLegionCreate')).result
  // An id of 0 stands for no legion.
  expect(mine(ann).my_legion!.legion_id).toBe(0)
  const known = (await ann.ask('ReqLegionList', { page: 1, num_per_page: 10 }, 'RespLegionList')).legions
  expect(known).toHaveLength(8)
  // Founding answers with a code instead of an error: 1 for a name that another legion has, 2 for
  // this one of nine characters, 3 for a player who has a legion already, and 0 for success.
  expect(await result(known[0]!.name)).toBe(1)
  expect(await result('太长太长太长的名字')).toBe(2)
  // Counted after the two refusals, so that the difference of 500 is the price of the one founding
  // that succeeds.
  const diamonds = ann.count(2)
  expect(await result(' 两人团 ')).toBe(0)
  expect(ann.count(2)).toBe(diamonds - 500)
  expect(await result('又一个')).toBe(3)
  const { legion_id } = mine(ann).my_legion!
  // The spaces around the name are gone. Positions are sent as numbers: 2 is the owner, 1 an
  // elder, and 0 a plain member.
  expect(mine(ann)).toMatchObject({ my_legion: { name: '两人团', member_number: 1 }, my_position: 2 })
  expect(legion_id % 4096).toBe(1)
  // The search drops the spaces on its side, which leaves 两人, a part of 两人团.
  const found = (await bob.ask('ReqLegionSearch', { target: ' 两 人' }, 'RespLegionSearch')).legions
  expect(found).toMatchObject([{ legion_id }])
  const { legions } = await bob.ask('ReqLegionSearch', { target: '兩人團' }, 'RespLegionSearch')
  expect(legions, 'in traditional letters').toMatchObject([{ legion_id }])
  ann.send('ReqLegionNotice', { notice: '每天召唤\n\n讨伐魔龙' })
  // The notice stays on one line: the two line breaks between its halves arrive as a single space.
  await hears(ann, { my_legion: { notice: '每天召唤 讨伐魔龙' } })

  const join = () => bob.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespLegionJoin')
  // A result of 1 means that the request waits for an answer. Asking again gives the same result
  // and adds no second entry, as the list below holds Bob just once.
  expect((await join()).result).toBe(1)
  expect((await join()).result).toBe(1)
  await ann.next('RespLegionJoinOrMergeChanged')
  const { reqs } = await ann.ask('ReqLegionJoinList', {}, 'RespLegionJoinList')
  expect(reqs.map(({ member }) => member!.uid)).toEqual([bob.uid])
  const answer = { allow: 1, uids: [bob.uid] }
  // The reply to an answer is the list of those who still wait, which is empty now.
  expect((await ann.ask('ReqLegionJoinApprove', answer, 'RespLegionJoinList')).reqs).toEqual([])
  await hears(bob, { my_legion: { legion_id, member_number: 2 }, my_position: 0 })
  expect(bob.latest('RespMails').mails[0]!.mail_tid).toBe(10)

  // A plain member can neither kick others nor rename the legion.
  await expect(bob.ask('ReqLegionKick', { target_uid: ann.uid }, 'RespLegionMembers')).rejects.toThrow()
  await expect(bob.ask('ReqLegionRename', { new_name: '我的' }, 'RespLegionRename')).rejects.toThrow()
  // This request is still open when Bob becomes an elder, so that the test can see whether he is
  // told about what came in before his promotion.
  const late = await hero('late')
  await late.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespLegionJoin')
  await ann.ask('ReqLegionPromote', { target_uid: bob.uid, position: 1 }, 'RespLegionMembers')
  await hears(bob, { my_position: 1 })
  expect(bob.latest('RespLegionJoinOrMergeChanged'), 'what waits already').toEqual({ is_merge: 0 })
  // An elder stands below the owner and can't remove her. The same request succeeds a few lines
  // on, once the legion is his.
  await expect(bob.ask('ReqLegionKick', { target_uid: ann.uid }, 'RespLegionMembers')).rejects.toThrow()
  await ann.ask('ReqLegionTransfer', { target_uid: bob.uid }, 'RespLegionMembers')
  await hears(bob, { my_position: 2 })
  const { members } = await bob.ask('ReqLegionKick', { target_uid: ann.uid }, 'RespLegionMembers')
  expect(members.map(({ member }) => member!.uid)).toEqual([bob.uid])
  // Being kicked costs no waiting time: the cooldown stays 0. Bob, who ends the legion himself,
  // has to wait for most of a day at least.
  await hears(ann, { my_legion: { legion_id: 0 }, quit_cooldown_time: 0 })
  expect(ann.latest('RespMails').mails[0]!.mail_tid).toBe(11)

  bob.send('ReqLegionDismiss', {})
  await hears(bob, { my_legion: { legion_id: 0 } })
  // The server runs on the real clock here, so the test takes a lower bound instead of an exact
  // time.
  expect(mine(bob).quit_cooldown_time).toBeGreaterThan(Date.now() / 1000 + 23 * 3600)
  await expect(join()).rejects.toThrow('182')
})

it('chests open when the legion has summoned enough, and unopened ones arrive by mail', async () => {
  const ann = await hero('chests')
  await ann.ask('ReqLegionCreate', { name: '宝箱团' }, 'RespLegionCreate')
  const open = (id: number) => ann.ask('ReqLegionReward', { id }, 'RespLegionReward')
  await expect(open(1)).rejects.toThrow('closed')
  // The command hands the points to the legion at once. Summoning normally leaves them with the
  // member for a while.
  await ann.command('pieces 1600')
  expect(mine(ann).my_legion).toMatchObject({ daily_score: 1600, weekly_score: 1600, exp: 1600 })
  const gold = ann.count(1)
  // The second request gets the same list and pays nothing: gold rises by 5000, not by 10,000.
  expect((await open(1)).reward_dealed).toEqual([1])
  expect((await open(1)).reward_dealed).toEqual([1])
  expect(ann.count(1) - gold).toBe(5000)

  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 86400}`)
  // Waits for the reset, since the checks below read only the latest messages and would otherwise
  // see those of the old day.
  await ann.next('RespDailyReset')
  expect(mine(ann).my_legion!.daily_score).toBe(0)
  expect(ann.latest('RespLegionReward').reward_dealed).toEqual([])
  const [letter] = ann.latest('RespMails').mails
  // 1600 points have opened two chests. The first was emptied by hand, so the letter brings just
  // the 10,000 gold of the second, along with two more items.
  expect(letter).toMatchObject({ mail_tid: 3401, attachment: [{ id: 1, num: 10000 }, {}, {}] })
})

// --- without a socket, with a fake clock

const ask = <N extends RequestName>(player: Player, name: N, message: Partial<Messages[N]>) =>
  player.run(() => player.world.requests[name]!(player, message as Messages[N]))

/** A player in a world with all features, at 10:15 server time. */
function start() {
  // The clock is replaced before the world exists, so that timers which the world sets are fake
  // ones, too.
  vi.useFakeTimers({ now: new Date('2026-06-01T02:15:00Z') })
  const ann = newPlayer(...features)
  ann.run(() => unlock.commands!['unlock id: one function, or all']!(ann))
  return ann
}

it('inhabitants help a member within a minute, and he is paid for helping them', () => {
  const ann = start()
  // The first legion is one of the inhabitants' and takes him in without a wait, as the next check
  // shows.
  const first = legionsOf(ann.realm)[0]!
  ask(ann, 'ReqLegionJoin', { target_legion_id: first.id })
  expect(legionIdOf(ann)).toBe(first.id)
  const waiting = () => legionOf(ann.realm, ann.uid)!.helps.filter(({ uid }) => uid === ann.uid)

  // Refused, because no level-up is in progress that could be shortened.
  ask(ann, 'ReqLegionAssistCreate', { assist_type: 1 })
  expect(waiting()).toEqual([])
  const circle = () => ann.state.circle as { until: number; level: number }
  // Puts a level-up of two hours in progress without paying for it. It has to outlast all ten
  // helpers, who take off 3000 of its 7200 seconds.
  ann.run(() => Object.assign(circle(), { until: ann.now + 7200 }))
  const { until } = circle()
  ask(ann, 'ReqLegionAssistCreate', { assist_type: 1 })
  // The second request is refused, as each kind can be asked for once a day. One entry remains.
  ask(ann, 'ReqLegionAssistCreate', { assist_type: 1 })
  expect(waiting()).toHaveLength(1)
  vi.advanceTimersByTime(60_000)
  // `until` is the time when the level-up ends, not the time that is left. The passing minute
  // therefore doesn't show in the difference, only the 300 seconds of one helper.
  expect(until - circle().until).toBe(300)

  const other = legionOf(ann.realm, ann.uid)!.helps.find(({ uid }) => uid !== ann.uid)!
  const sand = () => (ann.state.items as { counts: Record<number, number> }).counts[4]!
  const before = sand()
  ask(ann, 'ReqLegionAssistAssist', { assist_id: other.id })
  expect(sand() - before).toBe(3)
  expect(() => ask(ann, 'ReqLegionAssistAssist', { assist_id: other.id })).toThrow('twice')

  vi.advanceTimersByTime(59 * 60_000)
  // Ten helpers at 300 seconds each make 3000. The tenth closes the request, although the level-up
  // itself still runs: 7200 - 3000 leaves its end at 4200 seconds, and only 3600 have passed.
  expect(until - circle().until).toBe(3000)
  expect(waiting()).toEqual([])
})

it('a request for help ends when its level-up is complete', () => {
  const ann = start()
  ask(ann, 'ReqLegionJoin', { target_legion_id: legionsOf(ann.realm)[0]!.id })
  // With 400 seconds to go, the level-up would still run after the five minutes below. One helper
  // brings it down to 100 seconds from the start, so it completes in time, and its request has to
  // go with it.
  ann.run(() => Object.assign(ann.state.circle as object, { until: ann.now + 400 }))
  ask(ann, 'ReqLegionAssistCreate', { assist_type: 1 })
  vi.advanceTimersByTime(5 * 60_000)
  expect(ann.state.circle).toMatchObject({ level: 2, until: 0 })
  expect(legionOf(ann.realm, ann.uid)!.helps.filter(({ uid }) => uid === ann.uid)).toEqual([])
})

it('an inhabitant applies to a new legion, and his summons count from when he joins', () => {
  const ann = start()
  // Item 2 is diamonds. They are put straight into the player's items, and are enough for the
  // price of 500.
  ann.run(() => Object.assign((ann.state.items as { counts: object }).counts, { 2: 1000 }))
  ask(ann, 'ReqLegionCreate', { name: '新的团' })
  const own = () => legionOf(ann.realm, ann.uid)!
  vi.advanceTimersByTime(2 * 60_000)
  const { uid } = own().joins[0]!
  expect(isInhabitant(uid)).toBe(true)
  // The inhabitant waits for an answer like any player, and the same requests accept, promote and
  // kick him.
  ask(ann, 'ReqLegionJoinApprove', { allow: 1, uids: [uid] })
  ask(ann, 'ReqLegionPromote', { target_uid: uid, position: Position.elder })
  expect(positionIn(own(), uid)).toBe(Position.elder)

  // After five days, he has added his share.
  vi.advanceTimersByTime(5 * 86400_000)
  // The founder summons nothing in this test, so the points in the tally are those of the
  // inhabitant.
  const sum = Object.values(tallyOf(ann.realm, own()).days).reduce((all, points) => all + points, 0)
  expect(sum).toBeGreaterThan(500)
  ask(ann, 'ReqLegionKick', { target_uid: uid })
  expect(legionOf(ann.realm, uid)).toBeUndefined()
})

/** Two players in a legion of their own, the founder first. */
function startTogether() {
  const ann = start()
  // Both players have to be in the same world, or they couldn't see each other's legion. Each of
  // them needs the feature unlocked for himself.
  const bob = enter(ann.world, 'bob')
  bob.run(() => unlock.commands!['unlock id: one function, or all']!(bob))
  ann.run(() => Object.assign((ann.state.items as { counts: object }).counts, { 2: 1000 }))
  ask(ann, 'ReqLegionCreate', { name: '小小团' })
  ask(bob, 'ReqLegionJoin', { target_legion_id: legionIdOf(ann) })
  ask(ann, 'ReqLegionJoinApprove', { allow: 1, uids: [bob.uid] })
  // Checks the setup, so that a failure in joining shows up here and not in the middle of a test
  // that builds on it.
  expect(legionIdOf(bob)).toBe(legionIdOf(ann))
  return [ann, bob] as const
}

it('a legion keeps what a member has summoned right before he leaves', () => {
  const [ann, bob] = startTogether()
  // The seven points are still with Bob when he quits in the same instant. Leaving has to hand
  // them over first, or the tally would stay empty.
  bob.run(() => countForLegion(bob, 7))
  ask(bob, 'ReqLegionQuit', {})
  expect(Object.values(tallyOf(ann.realm, legionOf(ann.realm, ann.uid)!).days)).toEqual([7])
})

/** The gold in letters about chests. The first chest holds 5000, the second one 10,000. */
const letters = (player: Player) =>
  (player.state.mail as { mails: Mail[] }).mails
    .filter(({ mail_tid }) => mail_tid === 3401)
    .map(({ attachment }) => attachment.find(({ clazz, id }) => clazz === 1 && id === 1)!.num)

it('however a member leaves, he gets the chests that are open, and each chest only once a day', () => {
  const [ann, bob] = startTogether()
  const cat = enter(ann.world, 'cat')
  cat.run(() => unlock.commands!['unlock id: one function, or all']!(cat))
  cat.run(() => Object.assign((cat.state.items as { counts: object }).counts, { 2: 1000 }))
  ask(cat, 'ReqLegionCreate', { name: '第三人' })
  // Both ids are kept now, because Ann's legion is gone after the merger and `legionIdOf` then
  // gives the other one.
  const [ours, other] = [legionIdOf(ann), legionIdOf(cat)]
  const join = (player: Player, leader: Player) => {
    ask(player, 'ReqLegionJoin', { target_legion_id: legionIdOf(leader) })
    ask(leader, 'ReqLegionJoinApprove', { allow: 1, uids: [player.uid] })
  }

  bob.run(() => countForLegion(bob, 1600))
  // Bob takes the first chest by hand, so when he is kicked only the 10,000 gold of the second is
  // still due to him.
  ask(bob, 'ReqLegionReward', { id: 1 })
  ask(ann, 'ReqLegionKick', { target_uid: bob.uid })
  expect(letters(bob)).toEqual([10_000])
  // The same chests are open when he comes back, and in the next legion.
  join(bob, ann)
  // The legion that asks is the one that dissolves, and its members move to the one that approves.
  ask(ann, 'ReqLegionMerge', { target_legion_id: other })
  ask(cat, 'ReqLegionMergeApprove', { allow: 1, target_legion_id: ours })
  expect([legionIdOf(ann), legionIdOf(bob)]).toEqual([other, other])
  // Ann has opened nothing, so her letter holds both chests, 5000 + 10,000. Bob has had both by
  // now, and his list of letters doesn't grow.
  expect([letters(ann), letters(bob)]).toEqual([[15_000], [10_000]])

  // The last pieces of all members count, even if the owner himself ends the legion a moment later.
  ask(ann, 'ReqLegionQuit', {})
  bob.run(() => countForLegion(bob, 1600))
  // Cat is paid for 1600 points that Bob has counted just before and not yet handed over. They
  // have to reach the legion before its chests are paid out and it ends.
  ask(cat, 'ReqLegionDismiss', {})
  expect([ann, bob, cat].map(letters)).toEqual([[15_000], [10_000], [15_000]])
  // The change of day also sends letters for unopened chests. Nobody gets a second one, as what
  // was paid on leaving is remembered.
  vi.advanceTimersByTime(86400_000)
  expect([ann, bob, cat].map(letters)).toEqual([[15_000], [10_000], [15_000]])
})

it('a member who changes his legion while he is away gets the chests that his old one opened on his last day', () => {
  const [ann, bob] = startTogether()
  const [first] = legionsOf(ann.realm)
  // 600 points open the first chest and not the second, which is why a single letter of 5000 is
  // expected at the end.
  bob.run(() => countForLegion(bob, 600))
  vi.advanceTimersByTime(60_000)
  // Bob is away during both the change of day and the merger. His own data still names the old
  // legion when he returns, and he must be paid by what that one had reached.
  ann.world.leave(bob)
  vi.advanceTimersByTime(86400_000)
  // The other legion had opened more chests that day.
  ann.realm.run(() => merge(ann.realm, first!, legionOf(ann.realm, ann.uid)!))
  expect(letters(enter(ann.world, 'bob'))).toEqual([5000])
})

it('a member who is sent away takes his request for help to the next legion', () => {
  const [ann, bob] = startTogether()
  const helps = () => legionOf(bob.realm, bob.uid)!.helps.filter(({ uid }) => uid === bob.uid)
  // Two hours leave enough time for the request to move along and still find all its helpers.
  bob.run(() => Object.assign(bob.state.circle as object, { until: bob.now + 7200 }))
  ask(bob, 'ReqLegionAssistCreate', { assist_type: 1 })
  ask(ann, 'ReqLegionAssistAssist', { assist_id: helps()[0]!.id })
  ask(ann, 'ReqLegionKick', { target_uid: bob.uid })
  // The request leaves the old legion together with its owner, so that nobody there can go on
  // helping a stranger.
  expect(legionOf(ann.realm, ann.uid)!.helps).toEqual([])
  ask(bob, 'ReqLegionJoin', { target_legion_id: legionsOf(ann.realm)[0]!.id })
  // No time has passed since he joined, so the only helper is Ann, carried over from the old
  // legion.
  expect(helps()).toMatchObject([{ kind: 1, helpers: [ann.uid] }])
  vi.advanceTimersByTime(3600_000)
  // Of 7200 seconds, 3600 have passed and ten helpers have taken 3000, which leaves 600. Ann
  // counts as one of the ten: the limit holds across both legions, and doesn't start again in the
  // new one.
  expect((bob.state.circle as { until: number }).until - bob.now).toBe(3600 - 10 * 300)
})

it('applicants who wait get in once the legion is open to them and has room', () => {
  const [ann, bob] = startTogether()
  const { realm, world } = ann
  const legion = () => legionOf(realm, ann.uid)!
  const [low, high, last] = ['low', 'high', 'last'].map(account => enter(world, account))
  for (const player of [low!, high!, last!]) {
    player.run(() => unlock.commands!['unlock id: one function, or all']!(player))
    player.run(() => {
      // Level 1 is below the limit of 10 that is set later, so this applicant is passed over
      // although he was the first to ask.
      player.role.level = player === low ? 1 : 20
    })
    ask(player, 'ReqLegionJoin', { target_legion_id: legion().id })
  }
  // One place is left.
  const others = Array.from({ length: legionRow(1).member - 3 }, () => ({ uid: bob.uid, position: 0 }))
  ann.run(() => opened(realm, legion()).members.push(...others))
  ask(ann, 'ReqLegionJoinCondition', { auto: 1, join_level_limit: 10 })
  // Does what is due in the realm without moving the clock. The applicants are let in here, in the
  // order in which they asked.
  realm.catchUp()
  expect([low, high, last].map(player => legionIdOf(player!))).toEqual([0, legion().id, 0])
  // The free place goes to the one who still waits. The player who was kicked doesn't slip back
  // in, as his request was used up when he joined.
  ask(ann, 'ReqLegionKick', { target_uid: high!.uid })
  realm.catchUp()
  expect([low, high, last].map(player => legionIdOf(player!))).toEqual([0, 0, legion().id])
})

it("if the file of a legion's owner is lost, a member becomes the owner", () => {
  const [ann, bob] = startTogether()
  // Taken before the spy replaces it. Called through the world, `has` would lead the mock back to
  // itself.
  const { has } = ann.world
  vi.spyOn(ann.world, 'has').mockImplementation(uid => uid !== ann.uid && has.call(ann.world, uid))
  bob.realm.catchUp()
  // Ann is the owner, and the world now denies that she exists. Bob is the only other member, so
  // the legion falls to him.
  expect(positionIn(legionOf(bob.realm, bob.uid)!, bob.uid)).toBe(Position.owner)
})

it("an inhabitant's legion accepts a small one, whose members all become plain members", () => {
  const [ann, bob] = startTogether()
  const [first] = legionsOf(ann.realm)
  // Sent by the owner of the small legion. The leaders of the other one are inhabitants, who agree
  // by themselves within the ten minutes.
  ask(ann, 'ReqLegionMerge', { target_legion_id: first!.id })
  vi.advanceTimersByTime(10 * 60_000)
  for (const player of [ann, bob]) {
    // Two records have to agree: the id that the player keeps, and the list of members that the
    // legion keeps.
    expect(membership(player).id).toBe(first!.id)
    expect(positionIn(legionOf(ann.realm, player.uid)!, player.uid)).toBe(Position.member)
  }
  // The eight legions of the start are left. The small one has been removed, not just emptied.
  expect(legionsOf(ann.realm)).toHaveLength(8)
})

it('accepting an applicant or a merger is refused if he or that legion is gone', () => {
  const ann = start()
  const bob = enter(ann.world, 'bob')
  bob.run(() => unlock.commands!['unlock id: one function, or all']!(bob))
  for (const [player, name] of [
    [ann, '留下的团'],
    [bob, '短命的团'],
  ] as const) {
    player.run(() => Object.assign((player.state.items as { counts: object }).counts, { 2: 1000 }))
    ask(player, 'ReqLegionCreate', { name })
  }
  // Read before the legion is dismissed, as Bob's own id is 0 afterwards.
  const target_legion_id = legionIdOf(bob)
  ask(bob, 'ReqLegionMerge', { target_legion_id: legionIdOf(ann) })
  ask(bob, 'ReqLegionDismiss', {})
  expect(() => ask(ann, 'ReqLegionMergeApprove', { allow: 1, target_legion_id })).toThrow('3406')

  // Dismissing a legion bars Bob from joining another for a while. 25 hours are enough to get past
  // that.
  vi.advanceTimersByTime(25 * 3600_000)
  ask(bob, 'ReqLegionJoin', { target_legion_id: legionIdOf(ann) })
  // This legion admits him at once, so he belongs to others by the time Ann accepts the request
  // that he made to her.
  ask(bob, 'ReqLegionJoin', { target_legion_id: legionsOf(ann.realm)[0]!.id })
  const approve = () => ask(ann, 'ReqLegionJoinApprove', { allow: 1, uids: [bob.uid] })
  expect(approve).toThrow('3406')
})

it('at most ten legions can be asked at a time, to join or to merge, and requests expire after three days', () => {
  const ann = start()
  const bob = enter(ann.world, 'bob')
  bob.run(() => unlock.commands!['unlock id: one function, or all']!(bob))
  const { realm } = ann
  // Adds a legion directly, without a price and without the rule that a player can have only one.
  // This way Ann can own all eleven that the test needs. The player's own membership isn't
  // touched.
  const found = (name: string, player = ann) => {
    const id = newLegionId(realm)
    addLegion(realm, newLegion({ id, name, members: [{ uid: player.uid, position: Position.owner }] }))
    return id
  }
  const ids: number[] = []
  ann.run(() => ids.push(...Array.from({ length: 11 }, (_, index) => found(`第${index}团`))))
  const [first, last] = [ids[0]!, ids[10]!]
  const waiting = (list: 'joins' | 'merges') => legionsOf(realm).filter(legion => legion[list].length).length
  const later = () => {
    // Setting the clock fires no timers, so what is due after three days has to be started by
    // hand.
    vi.setSystemTime(Date.now() + 3 * 86400_000)
    realm.catchUp()
  }

  const join = (target_legion_id: number) => ask(bob, 'ReqLegionJoin', { target_legion_id })
  for (const id of ids.slice(0, 10)) join(id)
  expect(() => join(last)).toThrow('3412')
  // Asking the first legion again isn't refused at the limit, since it is one of the ten already.
  // The count stays at 10.
  join(first)
  expect(waiting('joins')).toBe(10)
  later()
  join(last)
  // Looks for Bob alone instead of an empty list, as inhabitants may have applied to this legion,
  // too.
  expect(
    legionsOf(realm)
      .find(({ id }) => id === first)!
      .joins.map(({ uid }) => uid),
  ).not.toContain(bob.uid)

  bob.run(() => {
    // Only the leader of a legion can ask for a merger. `found` has written just the legion's
    // side, so Bob's own record is set to match.
    membership(bob).id = found('鲍勃团', bob)
  })
  const merge = (target_legion_id: number) => ask(bob, 'ReqLegionMerge', { target_legion_id })
  for (const id of ids.slice(0, 10)) merge(id)
  expect(() => merge(last)).toThrow('3413')
  later()
  expect(waiting('merges')).toBe(0)
  merge(last)
})

it('all leaders see what one of them has decided, and a rejected applicant is told', async () => {
  const [ann, bob, cat] = [await hero('owner'), await hero('elder'), await hero('refused')]
  await ann.ask('ReqLegionCreate', { name: '两位团长' }, 'RespLegionCreate')
  const target_legion_id = mine(ann).my_legion!.legion_id
  const join = (client: TestClient) => client.ask('ReqLegionJoin', { target_legion_id }, 'RespLegionJoin')
  const answer = (client: TestClient, allow: number, uid: number) =>
    client.ask('ReqLegionJoinApprove', { allow, uids: [uid] }, 'RespLegionJoinList')
  await join(bob)
  await answer(ann, 1, bob.uid)
  await ann.ask('ReqLegionPromote', { target_uid: bob.uid, position: 1 }, 'RespLegionMembers')
  await join(cat)
  // The elder sees the request as well, which makes the empty list that he gets next, without
  // asking, a real change.
  expect((await bob.ask('ReqLegionJoinList', {}, 'RespLegionJoinList')).reqs).toHaveLength(1)
  await answer(ann, 0, cat.uid)
  expect((await bob.next('RespLegionJoinList')).reqs).toEqual([])
  expect((await cat.next('RespMails')).mails[0]).toMatchObject({
    mail_tid: 3402,
    params: [{ param_value: '两位团长' }],
  })
  const dan = await hero('rival')
  await dan.ask('ReqLegionCreate', { name: '另一位团长' }, 'RespLegionCreate')
  // A rejection doesn't keep him from applying again. He now waits at two legions at once, and as
  // soon as one accepts him, the leaders of the other see his request vanish.
  await join(cat)
  await cat.ask('ReqLegionJoin', { target_legion_id: mine(dan).my_legion!.legion_id }, 'RespLegionJoin')
  await answer(dan, 1, cat.uid)
  for (const leader of [ann, bob]) expect((await leader.next('RespLegionJoinList')).reqs).toEqual([])
  await bob.ask('ReqLegionJoinCondition', { auto: 1, join_level_limit: 10 }, 'RespLegionJoinList')
  // The elder changed the condition, and the owner hears the new values unasked.
  expect(await ann.next('RespLegionJoinList')).toMatchObject({ auto_join: 1, join_level_limit: 10 })
})

/** A folder, and a function that opens a new world with the data in it. */
function inFolder() {
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  onTestFinished(() => rmSync(data, { recursive: true, force: true }))
  // Each call reads the same folder, so a new world finds what the last one has saved. Close one
  // before opening the next, or two worlds work on the same files.
  return { data, open: () => new World(features, new Files(data), true) }
}

function foundIn(world: World, ...accounts: string[]) {
  const [founder, ...others] = accounts.map(account => enter(world, account))
  // The first account becomes the founder. The others get in without approval, because the legion
  // is opened to everyone from level 1 before they ask.
  for (const player of [founder!, ...others])
    for (const gmCmd of ['unlock', 'level 20', 'item 1 2 5000']) ask(player, 'ReqGmCmd', { gmCmd })
  ask(founder!, 'ReqLegionCreate', { name: '两人团' })
  if (others.length) ask(founder!, 'ReqLegionJoinCondition', { auto: 1, join_level_limit: 1 })
  for (const player of others) ask(player, 'ReqLegionJoin', { target_legion_id: legionIdOf(founder!) })
  return [founder!, ...others]
}

it('a legion works without a member whose file is damaged, and he follows it once the file is repaired', () => {
  // The damaged file is reported as an error, which is expected here and would only clutter the
  // output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { data, open } = inFolder()
  let world = open()
  const [ann, bob] = foundIn(world, 'ann', 'bob')
  expect(legionIdOf(bob!)).toBe(legionIdOf(ann!))
  world.close()
  const file = join(data, 'players', `${bob!.uid}.jsonl`)
  const good = readFileSync(file, 'utf8')
  // Keeps the first line and breaks off in the middle of the second, as if a write had been cut
  // short.
  writeFileSync(file, `${good.split('\n')[0]}\n{"role":`)

  world = open()
  const heard: { members: unknown[] }[] = []
  const send = (name: MessageName, _: number, body: Uint8Array) => {
    if (name === 'RespLegionMembers') heard.push(decode(name, body))
  }
  ask(enter(world, 'ann', { send, close: () => {} }), 'ReqLegionMembers', {})
  // Only Ann is listed. Bob can't be shown without his file, yet he keeps his place in the legion,
  // or the merger below couldn't take him along.
  expect(heard.map(({ members }) => members.length)).toEqual([1])
  const { realm } = world.find(ann!.uid)!
  const [first] = legionsOf(realm)
  realm.run(() => merge(realm, first!, legionOf(realm, ann!.uid)!))
  world.close()

  // The restored file dates from before the merger and names the old legion. On login, the list of
  // members overrules it.
  writeFileSync(file, good)
  world = open()
  expect(legionIdOf(enter(world, 'bob'))).toBe(first!.id)
  world.close()
})

it('if the list of legions was lost, no new legion gets an old id, and with it the old chat and level', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { data, open } = inFolder()
  let world = open()
  const [ann] = foundIn(world, 'ann')
  // Gives the old legion some experience, which would show up in Ben's tally if his legion got the
  // same id.
  ask(ann!, 'ReqGmCmd', { gmCmd: 'pieces 90' })
  world.close()
  writeFileSync(join(data, 'servers', '1', 'legions.json'), '')

  world = open()
  const ben = foundIn(world, 'ben')[0]!
  // `ann` is the player from the closed world, so she still has the id from before the loss.
  expect(legionIdOf(ben)).not.toBe(legionIdOf(ann!))
  expect(tallyOf(ben.realm, legionOf(ben.realm, ben.uid)!)).toEqual({ exp: 0, days: {} })
  world.close()
})
