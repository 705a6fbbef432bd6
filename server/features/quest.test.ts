import { afterAll, expect, it } from 'vitest'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [first, second, third] = [2001, 2002, 2003]
const questsOf = (client: TestClient) => client.latest('RespQuest').quests

it('pays a finished quest once, opens what it leads to, and goes on to the next', async () => {
  const ann = await TestClient.login(server.url, 'quests')
  expect(questsOf(ann)).toContainEqual({ id: first, count: 0, rewarded: 0 })
  const claim = (id: number) => ann.ask('ReqQuestGetReward', { id }, 'RespQuest')
  await expect(claim(first)).rejects.toThrow('refused')
  await expect(claim(third)).rejects.toThrow('refused')

  await ann.command('progress summon 9')
  expect(questsOf(ann)).toEqual([{ id: first, count: 1, rewarded: 0 }])
  const sand = ann.count(4)
  expect((await claim(first)).quests).toEqual([
    { id: first, count: 1, rewarded: 1 },
    { id: second, count: 2, rewarded: 0 },
  ])
  expect(ann.count(4)).toBeGreaterThan(sand)
  await expect(claim(first)).rejects.toThrow('refused')

  // Worn already by a new hero.
  await claim(second)
  await ann.command('progress summon 5')
  await claim(third)
  expect(ann.latest('RespUnlock')).toEqual({ is_new: 1, unlocked: [3] })
  const back = await TestClient.login(server.url, 'quests')
  expect(questsOf(back).filter(({ id }) => id > 2000)).toEqual([{ id: 2004, count: 0, rewarded: 0 }])
})

it('follows the player’s state, which never takes back what was reached', async () => {
  const ann = await TestClient.login(server.url, 'stages')
  await ann.command('stage 11')
  const [five, ten, fifteen] = questsOf(ann)
  expect([five!.count, ten!.count, fifteen!.count]).toEqual([5, 10, 10])
  await ann.command('stage 1')
  const paid = await ann.ask('ReqQuestGetReward', { id: ten!.id }, 'RespQuest')
  expect(paid.quests).toEqual([{ ...ten, rewarded: 1 }])
})

it('teaches abilities of passed stages for their price, once', async () => {
  const ann = await TestClient.login(server.url, 'abilities')
  const learn = (id: number) => ann.ask('ReqBuyStageActivation', { id }, 'RespBuyStageActivation')
  await ann.command('item 1 1 5000')
  await expect(learn(1)).rejects.toThrow('refused')
  await ann.command('stage 9')
  const power = ann.latest('RespBattle').battle
  await learn(1)
  expect(ann.count(1)).toBe(3000)
  await expect(learn(1)).rejects.toThrow('refused')
  await expect(learn(2)).rejects.toThrow('Not enough')
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  const back = await TestClient.login(server.url, 'abilities')
  expect(back.latest('RespStageActivation').bought_id).toEqual([1])
})
