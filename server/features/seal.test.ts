/*
 * Tests the seal trial from the client's side, through real logins, requests and debug commands
 * against one test server. The tests share that server and its clock, so each logs in with
 * accounts of its own and calls `enter` to set the time before it relies on the period. Expected
 * amounts come partly from the tables and partly from fixed numbers, which have to follow any
 * change of the game's data.
 */
import { afterAll, expect, it } from 'vitest'
import { configItems, FYYWEvent, ResType } from '../../src/tables'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const { SlotEventRandomBox: chest, SlotEventGuess: dice } = FYYWEvent
const { SlotEventStore: trader, SlotEventQuestion: quiz, SlotEventEmpty: empty } = FYYWEvent
const [marks, charms] = [ResType.SHIJIANZHENGMING, 29]
/**
 * The offset is fixed, so the result doesn't depend on the time zone of the machine. `Date.parse`
 * gives milliseconds, the command takes seconds.
 */
const time = (text: string) => `servertime ${Date.parse(`${text}+08:00`) / 1000}`

/** Sets the server's clock to a period of two weeks that ends on 2040-01-15, a Sunday. */
async function enter(account: string, sid: number, strength = 10 ** 6) {
  const player = await TestClient.login(server.url, account, sid)
  await player.command(time('2040-01-04T12:00'))
  await player.command('unlock')
  // A strength of 0 leaves the attributes of a new player as they are, for tests that need a lost
  // fight.
  for (const id of strength ? [1, 2, 3, 4] : []) await player.command(`attr ${id} ${strength}`)
  return player
}

/** Also waits for `RespSealMonster`, the last message of the answer. */
async function fight(player: TestClient, slot: number) {
  const { result } = await player.ask('ReqSealFight', { slot }, 'RespFight')
  await player.next('RespSealMonster')
  return result!
}
async function beatFloor(player: TestClient) {
  // The king, slot 0, has to come last: he is refused while a minion stands.
  for (const slot of [1, 2, 3, 4, 0]) await fight(player, slot)
}
const goOn = (player: TestClient) => player.ask('ReqSealNextLevel', {}, 'RespSealNextLevel')
async function meet(player: TestClient, slot: number, ...param: number[]) {
  // Remembers where the answer begins, so that prizes and messages of earlier steps aren't taken
  // for this one's.
  const before = player.received.length
  await player.ask('ReqSealEvent', { slot, param }, 'RespSealMonster')
  const answers = player.received.slice(before)
  const prize = answers.find(({ name }) => name === 'RespItemGain')?.message
  return { result: player.latest('RespSealEvent').param, prize, names: answers.map(({ name }) => name) }
}
const info = (player: TestClient) => player.latest('RespSealInfo')
/** The places of the floor, as the client knows them. */
function places(player: TestClient) {
  // Messages may carry all places or just the changed ones. Later entries replace earlier ones in
  // the map, which leaves the newest state of each slot.
  const all = new Map(
    player.all('RespSealMonster').flatMap(({ slots }) => slots.map(place => [place.slot, place])),
  )
  return [0, 1, 2, 3, 4].map(slot => all.get(slot)!)
}

it('each minion makes the hero stronger; after all minions comes the king, then the next floor', async () => {
  const early = await TestClient.login(server.url, 'early')
  await expect(fight(early, 1)).rejects.toThrow('refused with 5')
  const ann = await enter('knight', 1)
  // Event 0 is a living enemy.
  expect(places(ann).map(({ event }) => event)).toEqual([0, 0, 0, 0, 0])
  await expect(fight(ann, 0), 'guarded').rejects.toThrow('refused')
  await expect(goOn(ann)).rejects.toThrow('refused')
  const before = ann.received.length
  expect((await fight(ann, 1)).items).toEqual([{ clazz: 1, id: marks, num: 3 }])
  const names = ann.received.slice(before).map(({ name }) => name)
  const told = ['RespSealInfo', 'RespSealFight', 'RespFight', 'RespSealMonster']
  expect(names.filter(name => told.includes(name))).toEqual(told)
  expect(names.indexOf('RespCoin'), 'else the floor is drawn too early').toBeLessThan(
    names.indexOf('RespFight'),
  )
  expect(ann.latest('RespSealFight').attr).toEqual(info(ann).attr[0])
  await expect(fight(ann, 1), 'twice').rejects.toThrow('refused')

  for (const slot of [2, 3, 4, 0]) await fight(ann, slot)
  expect(ann.latest('RespSealFight').attr, 'the king leaves none').toBeFalsy()
  // Each of the four minions adds 100 to a randomly drawn attribute. Only the sum is predictable,
  // as the same attribute may be drawn repeatedly.
  expect(info(ann).attr.reduce((sum, { val }) => sum + val, 0)).toBe(400)
  const { items_total } = await goOn(ann)
  expect(items_total).toHaveLength(tables.sDevilDataPool.getLine(1)!.reward.length)
  expect(info(ann)).toMatchObject({ level: 2, level_best: 2, today_level: 1 })
  expect(places(ann).map(({ event }) => event)).toEqual([0, 0, 0, 0, 0])
})

it('a charm removes a minion, up to a limit per period, and a lost fight costs nothing', async () => {
  const ann = await enter('caster', 2, 0)
  const strike = (slot: number) => ann.ask('ReqSealKill', { slot }, 'RespSealMonster')
  await ann.command('seal 40')
  await ann.command('sealevent 1')
  // The lost fight must leave the minion standing, and it doesn't use up the event set above,
  // which the first charm needs.
  expect((await fight(ann, 2)).win).toBe(0)
  expect(places(ann)[2]!.event).toBe(0)
  await expect(strike(1), 'no charm').rejects.toThrow('refused with 161')
  await ann.command(`item 1 ${charms} 20`)
  await expect(strike(0), 'the king').rejects.toThrow('refused with 149')
  expect((await strike(1)).slots).toEqual([{ slot: 1, event: empty, params: [] }])
  // One of 20 charms is gone. `attr` stays empty because a minion removed by a charm gives no
  // attribute.
  expect([ann.count(charms), info(ann).kill_item_used, info(ann).attr]).toEqual([19, 1, []])
  await expect(strike(1)).rejects.toThrow('refused with 149')
  for (const slot of [2, 3, 4]) await strike(slot)
  // Moving to another floor brings new minions but doesn't reset the used charms: 4 + 3 + 3 = 10
  // are spent now. Ten are left in the bag, so the next refusal comes from the limit and not from
  // a lack of charms.
  for (const floor of [41, 42]) {
    await ann.command(`seal ${floor}`)
    for (const slot of [1, 2, 3]) await strike(slot)
  }
  await expect(strike(4)).rejects.toThrow('refused with 150')
})

it('an event pays once, and is still there after a new login', async () => {
  const ann = await enter('guest', 4)
  const leave = async (slot: number, event: FYYWEvent) => {
    await ann.command(`sealevent ${event}`)
    await fight(ann, slot)
  }
  await leave(1, chest)
  await leave(2, quiz)
  const question = places(ann)[2]!
  ann.close()
  const back = await TestClient.login(server.url, 'guest', 4)
  // The params have to match as well: a new login must not draw another question.
  expect(places(back)[2]).toEqual(question)

  const opened = await meet(back, 1)
  const contents = configItems('sealBox').map(({ itemid, count }) => ({ clazz: 1, id: itemid, num: count }))
  expect(opened.prize).toMatchObject({ op: 84, items: [expect.toBeOneOf(contents)] })
  expect([opened.names[0], opened.names.at(-1)]).toEqual(['RespSealEvent', 'RespSealMonster'])
  await expect(meet(back, 1), 'twice').rejects.toThrow('refused')

  const { right } = tables.sDevilQuestionDataPool.getLine(question.params[0]!)!
  // An invalid answer is refused before the place is cleared, so the right one can still be given
  // afterwards.
  await expect(meet(back, 2, 5)).rejects.toThrow('refused')
  expect(await meet(back, 2, right)).toMatchObject({ result: 1, prize: { items: [{ id: marks, num: 20 }] } })

  // Only right guesses pay the chosen prize. The loop ends once there was a right and a wrong one.
  const guesses = new Set<boolean>()
  for (let floor = 2; guesses.size < 2; floor++) {
    expect(floor, 'they are never right, or never wrong').toBeLessThan(40)
    // A new floor puts a living minion back into slot 1, whose fall leaves the next dice.
    await back.command(`seal ${floor}`)
    await back.command(`sealevent ${dice}`)
    await fight(back, 1)
    await expect(meet(back, 1, 9, 1), 'no such prize').rejects.toThrow('refused')
    const { result, prize } = await meet(back, 1, 2, 1)
    if (result) expect(prize).toMatchObject({ items: [{ id: marks, num: 40 }] })
    else expect(prize).toBeUndefined()
    guesses.add(!!result)
  }
})

it('goods of traders stay in the store, and the daily goods are restocked at midnight', async () => {
  const ann = await enter('customer', 4)
  const store = () => ann.latest('RespSealStore').slots
  // The trader's goods are appended behind the daily ones, so this length is also the slot of his
  // first item.
  const daily = store().length
  const buy = (slot: number, num: number) => ann.ask('ReqSealStoreBuy', { slot, num }, 'RespSealStoreBuy')
  await ann.command(`sealevent ${trader}`)
  const before = ann.received.length
  await fight(ann, 3)
  const names = ann.received.slice(before).map(({ name }) => name)
  expect(names.indexOf('RespSealStore')).toBeLessThan(names.lastIndexOf('RespSealMonster'))
  expect(places(ann)[3]).toMatchObject({ event: trader, params: [daily, daily + 1, daily + 2] })

  await expect(buy(daily, 1), 'too expensive').rejects.toThrow('refused with 161')
  await ann.command(`item 1 ${marks} 5000`)
  const { store_id, stock } = store()[daily]!
  const { price } = tables.sShopDataPool.getLine(store_id)!
  const owned = ann.count(marks)
  for (const num of [0, -1]) await expect(buy(daily, num)).rejects.toThrow('refused')
  await expect(buy(daily, stock + 1)).rejects.toThrow('refused with 151')
  expect((await buy(daily, stock)).data).toEqual({ store_id, stock: 0 })
  // The goods are given after `RespSealStoreBuy`, so the answer alone doesn't mean that the
  // purchase is complete.
  await ann.next('RespItemGain')
  expect(ann.count(marks)).toBe(owned - stock * price[0]!.count)
  // Lowers the stock of a daily item, so that the restocking below has something to restore.
  await buy(0, 2)
  expect((await meet(ann, 3)).prize).toBeUndefined()

  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 86400}`)
  await ann.next('RespDailyReset')
  const limits = store().map(({ store_id }) => tables.sShopDataPool.getLine(store_id)!.limit)
  // Daily goods are back at their limits, while the trader's sold-out item stays at 0.
  expect(store().map(({ stock }) => stock)).toEqual(limits.with(daily, 0))
})

it('after two weeks the trial restarts and mails unclaimed rewards once, but rewards for levels stay', async () => {
  const ann = await enter('veteran', 1)
  await ann.command('seal 6')
  // The king is beaten but `goOn` isn't called, which leaves the floor's reward unclaimed for the
  // mail.
  await beatFloor(ann)
  await ann.command('sealevent 1')
  const quest = (id: number) =>
    ann
      .all('RespQuest')
      .flatMap(({ quests }) => quests)
      .findLast(other => other.id === id)
  // Progress is capped at a quest's target, so the counts can be lower than the floor, 6.
  expect([quest(11001), quest(11101)]).toMatchObject([{ count: 5 }, { count: 2 }])
  const ranking = await ann.ask('ReqSealRank', {}, 'RespSealRank')
  expect(ranking.my_rank).toMatchObject({ score: 6 })
  expect(ranking.rank_list.map(({ score }) => score)).toEqual(
    ranking.rank_list.map(({ score }) => score).sort((a, b) => b - a),
  )

  await ann.command(time('2040-01-16T00:00'))
  // The best floor outlives the period; the current floor, attributes and used charms don't.
  expect(info(ann)).toMatchObject({ level: 1, level_best: 6, attr: [], kill_item_used: 0 })
  expect(places(ann).map(({ event }) => event)).toEqual([0, 0, 0, 0, 0])
  // A second step within the new period shows that nothing is mailed again.
  await ann.command(time('2040-01-16T00:05'))
  const letters = ann.all('RespMails').flatMap(({ mails }) => mails)
  const gift = (template: number) => letters.filter(({ mail_tid }) => mail_tid === template)
  expect(gift(7)).toMatchObject([{ params: [{ param_value: '6' }] }])
  expect(gift(3101)).toHaveLength(1)
  // The first quest has started again and counts floor 1. The second keeps its progress and its
  // unclaimed reward.
  expect([quest(11001), quest(11101)]).toMatchObject([{ count: 1 }, { count: 2, rewarded: 0 }])
})

it('a day is limited to fifty floors, and the last king pays the reward of his floor himself', async () => {
  const ann = await enter('runner', 2, 10 ** 8)
  const top = tables.sDevilDataPool.getLines().length
  await ann.command(`seal ${top}`)
  for (const slot of [1, 2, 3, 4]) await fight(ann, slot)
  expect((await fight(ann, 0)).items).toHaveLength(tables.sDevilDataPool.getLine(top)!.reward.length)
  await expect(goOn(ann)).rejects.toThrow('refused')
  // The command counts the floors below as climbed today, here 49. The next `goOn` makes it 50,
  // and the one after that is refused.
  await ann.command('seal 50')
  await beatFloor(ann)
  await goOn(ann)
  await beatFloor(ann)
  await expect(goOn(ann)).rejects.toThrow('refused with 243')
})
