/*
 * Plays the land feature with three heroes in one world, without a network: requests go straight
 * to their handlers, and the messages sent back are decoded into a list for each hero. Before each
 * test, `join` builds a new world with Ann and lets Ben and Cid enter it. `visit` opens another
 * hero's land, which has to happen before stealing there, and `pass` moves time on. Tests then
 * read the latest message of a kind, or the names of those heard since the list was last emptied.
 */
import { beforeEach, expect, it } from 'vitest'
import { type Draft, decode, type MessageName, type Messages, type RequestName } from '../../src/proto'
import { ResType, wildBerries } from '../../src/tables'
import { features } from '../features'
import { countOf } from '../items'
import type { Player } from '../player'
import { Refusal } from '../refusal'
import { loadTables } from '../tables'
import { enter, newPlayer } from '../testing'

// Runs while the module loads, because the worlds built before each test read the tables.
loadTables()

/** A player, with the messages that he has received. */
class Hero {
  readonly heard: { name: MessageName; message: object }[] = []
  /**
   * Set by `join` after construction, as entering a world already needs this hero's `take` for the
   * line.
   */
  player!: Player

  /**
   * An arrow function, because it is handed over as a bare callback and still has to find `this`.
   * `void` drops the new length that `push` returns.
   */
  take = (name: MessageName, _: number, body: Uint8Array) =>
    void this.heard.push({ name, message: decode(name, body) })

  /**
   * Reading the names empties the list. Anything needed from `latest` has to be read before, as it
   * finds nothing older afterwards.
   */
  get names() {
    return this.heard.splice(0).map(({ name }) => name)
  }

  /**
   * Fails with a TypeError if no such message has come since the list was last emptied.
   */
  latest<N extends MessageName>(name: N): Messages[N] {
    return this.heard.findLast(other => other.name === name)!.message as Messages[N]
  }

  /**
   * The message isn't encoded on the way, so a field that is left out reaches the handler as
   * undefined and not as 0. That is why some requests below spell out their zeros.
   */
  ask<N extends RequestName>(name: N, message?: Draft<Messages[N]>) {
    this.player.run(() => this.player.world.requests[name]!(this.player, { ...message } as Messages[N]))
  }

  command(text: string) {
    this.ask('ReqGmCmd', { gmCmd: text })
  }

  /**
   * Returns the code of a refusal, or undefined if the act went through. Other errors are thrown
   * on, so that a real fault still fails the test.
   */
  refusal(act: () => void): number | undefined {
    try {
      act()
    } catch (error) {
      if (error instanceof Refusal) return error.code
      throw error
    }
  }

  land(uid = this.player.uid) {
    this.ask('ReqLandResPanel', { uid })
    return this.latest('RespLandResPanel').res
  }

  send(land_id: number, worker_num = 1) {
    this.ask('ReqLandGather', { land_id, worker_num })
  }
}

/**
 * All three are undefined until `beforeEach` has run, hence the `!` wherever they are used.
 */
let [ann, ben, cid]: Hero[] = []

function join(account: string, level: number, first?: Player) {
  const hero = new Hero()
  const line = { send: hero.take, close: () => {} }
  // Without `first`, the new player serves to provide a world with all features, which the account
  // then enters. With `first`, the account joins that player's world.
  hero.player = first ? enter(first.world, account, line) : newPlayer(...features)
  if (!first) hero.player = enter(hero.player.world, account, line)
  // With a fixed seed, the same resources grow in each run.
  hero.command('seed 1')
  hero.command(`level ${level}`)
  hero.command('unlock')
  return hero
}

/** Moves the clocks of the server and of all players. */
function pass(seconds: number) {
  const { realm } = ann!.player
  const later = realm.now + seconds
  // Catching up has a loop of its own at the end, so that nobody is brought up to date while the
  // clock of another player or of the realm is still behind.
  for (const { player } of [ann!, ben!, cid!])
    player.run(() => {
      player.state.ahead += seconds
    })
  realm.run(() => realm.setClock(later))
  for (const { player } of [ann!, ben!, cid!]) player.catchUp()
}

/** The places of the owner's land, as the thief sees them. */
const visit = (thief: Hero, owner: Hero) => {
  // Only players from a list can be visited.
  thief.ask('ReqLandList', { refresh: 0 })
  return thief.land(owner.player.uid)
}

beforeEach(() => {
  // Ann comes first, without a world to join, so each test starts in a new one. The others need
  // her player to find it.
  ann = join('ann', 35)
  ben = join('ben', 35, ann.player)
  cid = join('cid', 35, ann.player)
})

it('berries take a minute, and each harvest is paid once', () => {
  const [berries, ...others] = ann!.land()
  expect(berries).toMatchObject({ res_id: wildBerries, status: 1 })
  expect(others.every(({ status, res_id }) => status === 1 && res_id > wildBerries)).toBe(true)
  // Forgets the messages of entering and opening the land, so that the names below are those
  // caused by sending the farmer.
  ann!.heard.length = 0
  ann!.send(berries!.land_id)
  expect(ann!.names).toEqual(['RespLandRes', 'RespLandInfo', 'RespLandReward'])
  // The only farmer is picking berries, so a second place is refused.
  expect(ann!.refusal(() => ann!.send(others[0]!.land_id))).toBe(3505)
  pass(60)
  // 0 means that a harvest is ready to be collected, and -1 further down that there is none.
  expect(ann!.latest('RespLandReward').next_finish_second).toBe(0)
  const gold = countOf(ann!.player, ResType.GOLD)
  ann!.ask('ReqLandReward')
  // The second request isn't refused, but it pays nothing: the gold rises by 1000 once.
  ann!.ask('ReqLandReward')
  expect(countOf(ann!.player, ResType.GOLD)).toBe(gold + 1000)
  expect(ann!.latest('RespLandReward').next_finish_second).toBe(-1)
  expect(ann!.latest('RespLandInfo').worker_remain).toBe(1)
  // The owner is told about new resources even if his map is closed.
  expect(ann!.land()[0]!.status).toBe(0)
  ann!.heard.length = 0
  pass(600)
  expect(ann!.latest('RespLandRes').res).toMatchObject({ land_id: berries!.land_id, status: 1 })
})

it('only one player can work on a place, and others are told why they cannot', () => {
  // Skips the first place, which holds the berries.
  const [, place] = visit(ben!, ann!)
  visit(cid!, ann!)
  expect(place!.owner!.uid).toBe(ann!.player.uid)
  ben!.send(place!.land_id)
  expect(cid!.refusal(() => cid!.send(place!.land_id))).toBe(3501)
  // Everybody has been told, each from his own point of view.
  const seen = [ann!, ben!, cid!].map(hero => hero.latest('RespLandRes').res!)
  // Each of them gets the same place with his own name left out: Ann sees no owner, Ben no worker,
  // and Cid sees both names.
  expect(seen.map(({ owner, worker }) => [owner?.name, worker?.name])).toEqual([
    [undefined, ben!.player.role.name],
    [ann!.player.role.name, undefined],
    [ann!.player.role.name, ben!.player.role.name],
  ])
  expect(ben!.refusal(() => ben!.send(place!.land_id + 1))).toBe(3505)
  ben!.command('item 1 11 1000')
  ben!.ask('ReqLandBuyWorker')
  // The extra farmer changes the reason for the refusal: 3505 came from having nobody idle, and
  // now another rule stops him with 172.
  expect(ben!.refusal(() => ben!.send(place!.land_id + 1))).toBe(172)
})

it('a visitor of a land sees its new resources', () => {
  visit(ben!, ann!)
  // Everything heard from here on has to be news about a place, as the lines below read a resource
  // from each message.
  ben!.heard.length = 0
  ann!.command('item 1 2 100')
  ann!.ask('ReqLandSpawn')
  const told = ben!.heard.map(({ message }) => (message as Messages['RespLandRes']).res!.res_id)
  // Compares the order too: the visitor hears of the places in the order in which the owner's land
  // lists them.
  expect(told).toEqual(ann!.land().map(({ res_id }) => res_id))
})

it('an absent owner can be robbed three times, and his land is never empty', () => {
  ann!.land()
  const neighbours = () => {
    ann!.ask('ReqLandList', { refresh: 0 })
    return ann!.latest('RespLandList').neighbor.map(({ player }) => player!.uid)
  }
  expect(neighbours()).toContain(ben!.player.uid)
  for (let theft = 0; theft < 3; theft++) {
    const free = visit(ben!, ann!).find(({ status }) => status === 1)!
    ben!.send(free.land_id)
    // Four hours are enough for the work to end, so the farmer is free for the next theft.
    pass(4 * 3600)
  }
  const places = ben!.land(ann!.player.uid)
  expect(places.every(({ status }) => status === 1)).toBe(true)
  // Places are free and the farmer is idle, so what stops the fourth theft is the limit of three.
  expect(ben!.refusal(() => ben!.send(places[0]!.land_id))).toBe(3503)
  const events = (hero: Hero) => {
    hero.ask('ReqLandMyRecord')
    return hero.latest('RespLandMyRecord').records.map(({ land_event }) => land_event)
  }
  // Both sides keep a record of the same three thefts, each under its own event number.
  expect(events(ann!)).toEqual([102, 102, 102])
  expect(events(ben!)).toEqual([103, 103, 103])
  expect(neighbours(), 'he is a rival now').not.toContain(ben!.player.uid)
  expect(ann!.latest('RespLandList').hostile[0]!.player!.uid).toBe(ben!.player.uid)
  // Ann opens her land again, which ends her absence. The theft that follows would throw if it
  // were still refused.
  const free = ann!.land().find(({ status }) => status === 1)!
  ben!.send(free.land_id)

  // Her list was open at midnight, so she can still visit the lands on it.
  pass(86400)
  expect(ann!.refusal(() => ann!.land(ben!.player.uid))).toBeUndefined()
})

it('a thief who is driven off comes home with nothing', () => {
  const [, place] = visit(ben!, ann!)
  // Later, she may be too strong for his list.
  visit(cid!, ann!)
  // Raised after the visits, so that Ben already has her land on his list. At 60 against 35, she
  // wins the fight.
  ann!.command('level 60')
  ben!.send(place!.land_id)
  ann!.heard.length = 0
  ann!.ask('ReqLandFight', { land_id: place!.land_id })
  // Has to come before the names are read, as that empties the list.
  expect(ann!.latest('RespFight').result!.win).toBe(1)
  expect(ann!.names).toEqual(['RespLandRes', 'RespFight'])
  expect(ben!.latest('RespLandInfo').worker_remain).toBe(1)
  expect(ben!.latest('RespLandReward').next_finish_second).toBe(-1)
  // Long enough for the harvest to have ripened if the farmer had stayed, so the missing gain is
  // due to the fight.
  pass(4 * 3600)
  ben!.ask('ReqLandReward')
  expect(ben!.names).not.toContain('RespItemGain')
  // This thief is stronger: he stays, and the owner can't fight him again.
  const [free] = cid!.land(ann!.player.uid).filter(({ status }) => status === 1)
  cid!.command('level 80')
  cid!.send(free!.land_id)
  const fight = () => ann!.ask('ReqLandFight', { land_id: free!.land_id })
  fight()
  expect(ann!.latest('RespFight').result!.win).toBe(0)
  // The thief is still there, but after a lost fight the owner gets no second try.
  expect(ann!.refusal(fight)).toBe(3504)
})

it('an owner who returns after some hours finds a weaker inhabitant stealing', () => {
  ann!.land()
  pass(3 * 3600)
  // None of the three heroes has sent a farmer, so any worker found here is an inhabitant.
  const thief = ann!.land().find(({ worker }) => worker)!
  expect(thief.worker!.battle).toBeLessThan(ann!.player.role.power)
  // Half an hour later the thief has gone, and the place that he emptied has grown again.
  pass(1800)
  expect(ann!.land().every(({ status, worker }) => status === 1 && !worker)).toBe(true)
})

it('the steward sends idle farmers until they are tired', () => {
  const free = ann!.land().map(({ land_id }) => land_id)
  const batch = () => ann!.ask('ReqLandGatherBatch', { gather_land: free })
  const lands = () => {
    ann!.ask('ReqLandList', { refresh: 2 })
    return ann!.latest('RespLandList').neighbor.map(({ player }) => player!.uid)
  }
  // Without the steward, neither the batch nor its list of lands is available.
  expect([ann!.refusal(batch), ann!.refusal(lands)]).toEqual([7, 7])
  ann!.ask('ReqLandAutoTrial')
  // The steward gets new lands once a minute. Requests in between return the same ones.
  const [first, second] = [lands(), lands()]
  expect(second).toEqual(first)
  pass(60)
  expect(lands()).not.toEqual(first)
  // The trial can be started just once.
  expect(ann!.refusal(() => ann!.ask('ReqLandAutoTrial'))).toBe(7)
  ann!.ask('ReqStorePay', { id: 2105, ad: 0, use_item: 0 })
  batch()
  expect(ann!.latest('RespLandInfo').worker_remain).toBe(0)
  let hours = 0
  // Goes in quarters of an hour until weariness reaches 200. The bound of 24 hours ends the loop
  // if that never happens, and the check for less than 12 then fails.
  for (; ann!.latest('RespLandInfo').worker_process < 200 && hours < 24; hours += 0.25) {
    pass(900)
    // The batch may be refused in some rounds, for example while nobody is idle. Such a refusal is
    // ignored, but other errors still come through.
    ann!.refusal(batch)
  }
  expect(hours).toBeGreaterThan(8)
  expect(hours).toBeLessThan(12)

  // The player is told when they have rested.
  const areTired = () => ann!.latest('RespLandInfo').worker_process >= 200
  for (let minutes = 0; areTired() && minutes < 300; minutes += 5) {
    pass(300)
    // Notes what the messages so far say before the land is opened. If opening it changed the
    // answer, the player would have been told too late.
    const heard = areTired()
    ann!.land()
    expect(areTired()).toBe(heard)
  }
  expect(areTired()).toBe(false)
})

it('farmers only get tired by the work that they have done, also if it is cut short', () => {
  const place = (hero: Hero) =>
    hero.land().find(({ res_id, status }) => res_id > wildBerries && status === 1)!
  const weariness = (hero: Hero) => hero.latest('RespLandInfo').worker_process
  const { land_id } = place(ann!)
  const recall = () => ann!.ask('ReqLandGatherCancel', { land_id })
  ann!.send(land_id)
  // The weariness of the whole job is added when the farmer leaves, and calling him back returns
  // the part not worked.
  const whole = weariness(ann!)
  expect(whole).toBeGreaterThan(20)
  recall()
  expect(weariness(ann!)).toBe(0)
  // Repeated, so that even a small remainder from each recall would add up and show.
  for (let time = 0; time < 20; time++) {
    ann!.send(land_id)
    recall()
  }
  expect(weariness(ann!)).toBe(0)

  // Half an hour of work adds 25 points of weariness, of which 15 have worn off.
  ann!.send(land_id)
  pass(1800)
  recall()
  // 25 - 15 = 10, and the range leaves room for slightly less.
  expect(weariness(ann!)).toBeGreaterThanOrEqual(9)
  expect(weariness(ann!)).toBeLessThanOrEqual(10)

  const [, stolen] = visit(ben!, ann!)
  ann!.command('level 60')
  ben!.send(stolen!.land_id)
  expect(weariness(ben!)).toBeGreaterThan(20)
  ann!.ask('ReqLandFight', { land_id: stolen!.land_id })
  // No time has passed since he was sent, so being driven off returns the whole weariness, just as
  // a recall does.
  expect(weariness(ben!)).toBe(0)
})

it('only harvests from the lands of others advance the treasure caves', () => {
  const progress = () => ann!.latest('RespLandCave').caves[0]?.progess
  ann!.ask('ReqStorePay', { id: 1211, ad: 0, use_item: 0 })
  const [berries] = ann!.land()
  ann!.send(berries!.land_id)
  pass(60)
  // The harvest of her own berries is finished, but the cave hasn't moved.
  expect(progress()).toBe(0)
  ann!.send(visit(ann!, ben!).find(({ status }) => status === 1)!.land_id)
  pass(4 * 3600)
  expect(progress()).toBe(1)
  const take = () => ann!.ask('ReqLandCaveReward', { cave_id: 1 })
  // One harvest isn't enough to claim the reward. The command below supplies the missing progress.
  expect(ann!.refusal(take)).toBe(7)
  ann!.command('dig 100')
  const diamonds = countOf(ann!.player, ResType.DIAMOND)
  take()
  // As with harvests, a second claim is accepted without paying again, so the gain is 1200 and not
  // 2400.
  take()
  expect(countOf(ann!.player, ResType.DIAMOND)).toBe(diamonds + 1200)
})

it('a refused request restores only the players that it has touched', () => {
  const { land_id } = visit(ben!, ann!)[0]!
  ann!.send(land_id)
  // Her farmers have finished, but nobody has looked at the land since. Ben's request is the first, so it touches her
  // state.
  const { realm } = ann!.player
  // Moves only the clock of the realm. `pass` would also let the players catch up, and Ann's
  // harvest would be settled before Ben's request.
  realm.run(() => realm.setClock(realm.now + 60))
  const others = [ann!, cid!].map(({ player }) => player.kept.state)
  // Nine farmers are more than Ben has, so the request is refused after it has looked at Ann's
  // land.
  expect(ben!.refusal(() => ben!.send(land_id, 9))).toBeDefined()
  // Compares the objects themselves and not their contents. Ann's state was put back and is
  // another object now, while Cid's was left alone. `shift` takes them in the order in which they
  // were stored.
  expect([ann!, cid!].map(({ player }) => player.kept.state === others.shift())).toEqual([false, true])
})
