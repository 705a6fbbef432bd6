/*
 * Covers the life of quests: counting, claiming, chains, rounds of events, and additions on a new
 * day. The first three tests use a real server, and log in again to see what was saved. The others
 * build a player from a few chosen features and read or replace his saved list directly. There,
 * `player.run` executes each step as a rule, and calling `clock.due` starts a new day without
 * moving the time.
 */
import { afterAll, expect, it } from 'vitest'
import type { Mail, Quest } from '#gen/proto'
import type { Messages } from '../../src/proto'
import { clock } from '../clock'
import type { Feature, Quests } from '../feature'
import { toGain } from '../items'
import { tables } from '../tables'
import { newPlayer, startTestServer, TestClient } from '../testing'
import { mail } from './mail'
import { finishQuests, progress, quest as questFeature, unfetchedOf } from './quest'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * The latest message holds just the quests that changed, except after a login, when it holds the
 * player's current ones.
 */
const questsOf = (client: TestClient) => client.latest('RespQuest').quests
const isMain = ({ id }: { id: number }) => id > 2000 && id < 3000
const quest = (place: number, count: number, rewarded = 0) => ({ id: 2000 + place, count, rewarded })

it('a finished quest pays once, opens functions, and leads to the next quest', async () => {
  const ann = await TestClient.login(server.url, 'quests')
  const claim = async (place: number) =>
    (await ann.ask('ReqQuestGetReward', { id: 2000 + place }, 'RespQuest')).quests
  expect(questsOf(ann)).toContainEqual(quest(1, 0))
  await expect(claim(1)).rejects.toThrow('refused')
  // Quest 3 isn't in the list yet, while quest 1 is there but unfinished.
  await expect(claim(3)).rejects.toThrow('refused')

  await ann.command('progress summon 9')
  // Nine summons count as 1, since a count stops at the quest's target.
  expect(questsOf(ann)).toEqual([quest(1, 1)])
  const sand = ann.count(4)
  expect(await claim(1)).toEqual([quest(1, 1, 1), quest(2, 4)])
  expect(ann.count(4)).toBeGreaterThan(sand)
  await expect(claim(1)).rejects.toThrow('refused')

  // The welcome mail is worth a level. Claiming it counts for its quest, even if that comes later.
  await ann.ask('ReqMailAttachment', { mail_id: 0 }, 'RespMails')
  await ann.command('progress equipWorn')
  // Quest 3 comes with a count of 1, although the progress was made before it appeared.
  expect(await claim(2)).toEqual([quest(2, 5, 1), quest(3, 1)])
  expect(await claim(3)).toEqual([quest(3, 1, 1), quest(4, 2)])
  await claim(4)
  await ann.command('progress summon 5')
  await claim(5)
  // Claiming quest 5 opens function 3, which the client learns from this message.
  expect(ann.latest('RespUnlock')).toEqual({ is_new: 1, unlocked: [3] })
  const back = await TestClient.login(server.url, 'quests')
  expect(questsOf(back).filter(isMain)).toEqual([quest(6, 0)])
})

it('quests follow the player’s state, but never lose progress', async () => {
  const ann = await TestClient.login(server.url, 'stages')
  await ann.command('stage 11')
  const [five, ten, fifteen] = questsOf(ann)
  // At stage 11 ten stages are passed. The first quest stops at its target of 5, and the third
  // still lacks 5.
  expect([five!.count, ten!.count, fifteen!.count]).toEqual([5, 10, 10])
  // Going back to stage 1 must not lower the counts, so the quest for ten stages can still be
  // claimed.
  await ann.command('stage 1')
  const paid = await ann.ask('ReqQuestGetReward', { id: ten!.id }, 'RespQuest')
  expect(paid.quests).toEqual([{ ...ten, rewarded: 1 }])
})

it('abilities of passed stages can be bought once', async () => {
  const ann = await TestClient.login(server.url, 'abilities')
  const learn = (id: number) => ann.ask('ReqBuyStageActivation', { id }, 'RespBuyStageActivation')
  await ann.command('item 1 1 5000')
  await expect(learn(1)).rejects.toThrow('refused')
  await ann.command('stage 9')
  const power = ann.latest('RespBattle').battle
  await learn(1)
  // The ability cost 2000 of the 5000. The rest is too little for the second one.
  expect(ann.count(1)).toBe(3000)
  await expect(learn(1)).rejects.toThrow('refused')
  await expect(learn(2)).rejects.toThrow('Not enough')
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  const back = await TestClient.login(server.url, 'abilities')
  expect(back.latest('RespStageActivation').bought_id).toEqual([1])
})

it('gives the quests that features name, with their chains, and restarts them in each round', () => {
  // The event returns this very array, so the test changes what the event offers by editing it.
  const given: Quests[] = []
  const event: Feature = { quests: () => given }
  const player = newPlayer(clock, questFeature, event)
  const counts = () => {
    // An empty rule is enough to make the quests follow the changed offer.
    player.run(() => {})
    const { list } = player.state.quests as { list: { id: number; count: number }[] }
    return Object.fromEntries(list.filter(({ id }) => id > 9000).map(({ id, count }) => [id, count]))
  }
  given.push({ ids: [9111, 14001], round: 1 })
  expect(counts()).toEqual({ 9111: 0, 14001: 0 })
  player.run(() => progress(player, 'summon', 50))
  player.run(() =>
    questFeature.requests!.ReqQuestGetReward!(player, { id: 9111 } as Messages['ReqQuestGetReward']),
  )
  player.run(() => progress(player, 'summon', 7))
  // 9112 came when 9111 was claimed, and counts only the 7 summons since then, not all 57.
  expect(counts()).toEqual({ 9111: 50, 9112: 7, 14001: 0 })
  given[0] = { ids: [9111], round: 2 }
  // The new round resets 9111 and drops its successor 9112. 14001 goes too, as it is no longer
  // named.
  expect(counts()).toEqual({ 9111: 0 })
  given.length = 0
  expect(counts()).toEqual({})
})

it('a chain whose quests are all named counts for each of them, and ends before the new day counts', () => {
  const days = [9101, 9102, 9103]
  let [round, next] = [1, 1]
  const event: Feature = {
    quests: () => [{ ids: days, round }],
    newDay() {
      round = next
    },
  }
  // The event stands before the quests, so on a new day its round changes before the day is
  // counted.
  const player = newPlayer(clock, mail, event, questFeature)
  const counts = () =>
    (player.state.quests as { list: Quest[] }).list.filter(({ id }) => days.includes(id)).map(q => q.count)
  const letters = () => (player.state.mail as { mails: Mail[] }).mails.filter(mail => mail.mail_tid === 3101)
  const claim = (id: number) =>
    player.run(() =>
      questFeature.requests!.ReqQuestGetReward!(player, { id } as Messages['ReqQuestGetReward']),
    )
  const sleep = () => player.run(() => clock.due!(player))

  expect(counts()).toEqual([1, 1, 1])
  sleep()
  claim(9101)
  // 9101 is finished with 1 and stays there, while the other two count the second day.
  expect(counts()).toEqual([1, 2, 2])
  // 9101 is claimed and 9103 is unfinished with 2, which leaves 9102.
  expect(unfetchedOf(player, days)).toEqual([9102])
  next = 2
  sleep()
  // Had the day been counted first, 9103 would have reached 3 in the old round. Instead, the old
  // round ends with 2 and the new one starts with this day.
  expect(counts(), 'the third day belongs to the new round').toEqual([1, 1, 1])
  expect(letters().map(({ attachment }) => attachment)).toEqual([
    tables.sTaskDataPool.getLine(9102)!.reward.map(toGain),
  ])

  // If the feature has claimed the rewards before, no mail is sent.
  next = 3
  // In this round only 9101 is finished. It counts as claimed from here on, so the end of the
  // round finds nothing to mail.
  player.run(() => finishQuests(player, unfetchedOf(player, days)))
  sleep()
  expect(letters()).toHaveLength(1)
})

it('a new day adds quests that are new in the tables, each once', () => {
  const player = newPlayer(clock, questFeature)
  // A function, because the test replaces the whole list later and an old reference would go
  // stale.
  const list = () => (player.state.quests as { list: Quest[] }).list
  const main = () => list().filter(isMain)
  const sleep = () => player.run(() => clock.due!(player))
  const stages = list().filter(quest => !isMain(quest)).length
  // A save from an older version: its main line was shorter and is finished, and it had fewer stages.
  const first = { ...list().find(quest => !isMain(quest))!, rewarded: 1 }
  const end = quest(572, 1, 1)
  player.run(() => Object.assign(player.state.quests!, { list: [first, end] }))
  sleep()
  expect(main()).toEqual([end, quest(573, 0)])
  // All stage quests, of which `first` is one, plus the two of the main line.
  expect(list()).toHaveLength(stages + 2)
  expect(list()).toContainEqual(first)
  sleep()
  expect(list()).toHaveLength(stages + 2)

  // Puts a finished but unclaimed quest into the list in place of any with the same id, and claims
  // it at once.
  const finish = ({ id, count }: { id: number; count: number }) => {
    Object.assign(player.state.quests!, {
      list: [...list().filter(quest => quest.id !== id), { id, count, rewarded: 0 }],
    })
    questFeature.requests!.ReqQuestGetReward!(player, { id } as Messages['ReqQuestGetReward'])
  }
  player.run(() => finish(tables.sTaskDataPool.getLine(2573)!))
  sleep()
  // 2573 left the list when its successor came, and the new day must not bring it back.
  expect(main(), 'he goes on from where he is').toEqual([end, quest(574, 0)])

  const last = tables.sTaskDataPool.getLines().findLast(isMain)!
  player.run(() => {
    Object.assign(player.state.quests!, { list: [] })
    finish(last)
  })
  sleep()
  // The last quest has no successor, so its claimed entry stays. It shows that the line is
  // finished, and the new day doesn't begin it again.
  expect(main(), 'the end of the line is remembered').toEqual([
    { id: last.id, count: last.count, rewarded: 1 },
  ])
})
