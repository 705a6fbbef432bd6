/*
 * Plays stages, chapter rewards, the stage gift and wild bosses as a client of a test server, and
 * compares the replies with the state that the client received last. The tests share the server,
 * but each logs in with an account of its own, so their progress stays apart. Debug commands bring
 * a hero to the point that a test needs, and requests then go through the same rules as a
 * player's.
 */
import { afterAll, expect, it } from 'vitest'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

/** A hero who wins every fight, with all functions unlocked. */
async function strongOne(account: string) {
  const hero = await TestClient.login(server.url, account)
  for (const command of ['unlock', 'level 40', 'attr 1 1000000', 'attr 2 1000000'])
    await hero.command(command)
  return hero
}

const Coin = { gold: 1, diamond: 2, stageGift: 12 }

it('only the current stage can be fought, and it pays once', async () => {
  const ann = await TestClient.login(server.url, 'stages')
  const challenge = (id: number, group = 1) => ann.ask('ReqChallengeFight', { group, id }, 'RespFight')
  await expect(challenge(1)).rejects.toThrow('locked')
  await ann.command('unlock')
  await expect(challenge(2)).rejects.toThrow('not the current one')
  await expect(challenge(1, 3)).rejects.toThrow('not the current one')

  const gold = ann.count(Coin.gold)
  const { result, rounds, units } = await challenge(1)
  expect([result!.win, units[0]!.player!.uid]).toEqual([1, ann.latest('RespRole').uid])
  expect(rounds.length).toBeGreaterThan(1)
  // The gold shown in the result must equal what the bag gained.
  const paid = result!.items.find(({ id }) => id === Coin.gold)!.num
  expect(ann.count(Coin.gold) - gold).toBe(paid)
  expect(ann.latest('RespStage').stageId).toBe(2)
  expect(ann.latest('RespChallenge').data).toMatchObject([
    { group: 1, id: 2 },
    { group: 2, id: 1 },
  ])
  await expect(challenge(1)).rejects.toThrow('not the current one')

  // This hero has no raised attributes and loses here. A defeat pays nothing and keeps stage 30
  // current, so the gold gained is still that of the first win.
  await ann.command('stage 30')
  expect((await challenge(30)).result).toMatchObject({ win: 0, items: [] })
  expect([ann.latest('RespStage').stageId, ann.count(Coin.gold) - gold]).toEqual([30, paid])
})

it('a finished chapter has one reward to claim, and after the last stage there is nothing to fight', async () => {
  const ben = await strongOne('chapters')
  const claim = () => ben.ask('ReqChallengeChapterReward', { group: 1, chapter: 1 }, 'RespItemGain')
  // Stage 10 is now the current one but not yet won, so chapter 1 is unfinished until the fight
  // below.
  await ben.command('stage 10')
  await expect(claim()).rejects.toThrow('no reward')
  await ben.ask('ReqChallengeFight', { group: 1, id: 10 }, 'RespFight')
  expect(ben.latest('RespChallenge').data[0]!.chapter_rewards).toEqual([1])
  const diamonds = ben.count(Coin.diamond)
  await claim()
  expect(ben.count(Coin.diamond)).toBeGreaterThan(diamonds)
  await expect(claim()).rejects.toThrow('no reward')

  // Takes the last row with a `battle_id` below this bound as the final stage of group 1, so the
  // test doesn't depend on a fixed stage number.
  const highFights = 2000
  const { cid: id, chapter } = tables.sChallengeDataPool
    .getLines()
    .findLast(({ battle_id }) => battle_id < highFights)!
  await ben.command(`stage ${id}`)
  await ben.ask('ReqChallengeFight', { group: 1, id }, 'RespFight')
  // Winning moves the current id one past the final stage, and that id must then be refused. Only
  // the last chapter has a reward waiting: chapter 1 was claimed, and jumping ahead by command
  // adds none for the chapters between.
  expect(ben.latest('RespChallenge').data[0]).toMatchObject({ id: id + 1, chapter_rewards: [chapter] })
  await expect(ben.ask('ReqChallengeFight', { group: 1, id: id + 1 }, 'RespFight')).rejects.toThrow('current')
})

it('the stage gift pays the extra rewards of all passed stages at once, and later ones after each fight', async () => {
  const cat = await strongOne('gifts')
  await cat.command('stage 14')
  const buy = () => cat.ask('ReqStorePay', { id: 2401 }, 'RespStoreBuy')
  await buy()
  const gained = cat.latest('RespItemGain').items.filter(({ id }) => id === Coin.stageGift)
  // With stage 14 current, 13 stages are passed, and their extra rewards arrive as a single entry
  // of 22.
  expect(gained.map(({ num }) => num)).toEqual([22])
  expect(cat.latest('RespChallenge').data[0]!.gift_bought).toBe(1)
  await expect(buy()).rejects.toThrow('refused')
  const gifts = async (id: number) =>
    (await cat.ask('ReqChallengeFight', { group: 1, id }, 'RespFight')).result!.sp.length
  // The awaits run from left to right, which matters as only the current stage can be fought.
  // Stage 15 alone has an extra reward, which brings the count from 22 to 23.
  expect([await gifts(14), await gifts(15), await gifts(16)]).toEqual([0, 1, 0])
  expect(cat.count(Coin.stageGift)).toBe(23)
})

it('wild bosses open in order, and each sweep of a beaten one costs more', async () => {
  const dan = await strongOne('bosses')
  const fight = (boss_id: number, sweep = 0) => dan.ask('ReqBossFight', { boss_id, sweep }, 'RespFight')
  await expect(fight(2)).rejects.toThrow('179')
  await expect(fight(1, 1)).rejects.toThrow('not beaten')
  expect((await fight(1)).result!.win).toBe(1)
  // Boss 2 is next in order now that boss 1 is beaten, so the lowered level is what gets it
  // refused.
  await dan.command('level 1')
  await expect(fight(2)).rejects.toThrow('level')

  const prices: number[] = []
  for (let sweep = 0; sweep < 5; sweep++) {
    // Runs before the diamonds are counted, so that what it adds doesn't distort the measured
    // price.
    await dan.command('item 1 2 1000')
    const before = dan.count(Coin.diamond)
    const { rounds, result } = await fight(1, 1)
    // A sweep returns no rounds, yet counts as a win and brings items.
    expect([rounds.length, result!.win, result!.items.length > 0]).toEqual([0, 1, true])
    prices.push(before - dan.count(Coin.diamond))
  }
  // The first sweep is free and the fifth costs 100. A sixth on the same day is refused.
  expect(prices).toEqual([0, 20, 40, 60, 100])
  expect(dan.latest('RespBossInfo')).toMatchObject({ boss_id: 2, today_sweep_num: 5 })
  await expect(fight(1, 1)).rejects.toThrow('180')

  // Sets the clock a day ahead. The next login of the same account must then find the day's sweeps
  // back at 0.
  await dan.command(`timemock ${Math.floor(Date.now() / 1000) + 24 * 3600}`)
  const back = await TestClient.login(server.url, 'bosses')
  expect(back.latest('RespBossInfo').today_sweep_num).toBe(0)
})
