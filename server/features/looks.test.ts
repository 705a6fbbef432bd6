/*
 * Checks how looks are gained, chosen, shown to others and lost. The first two tests call the
 * features directly on a hero and move his clock with `state.ahead`; the last one goes through a
 * real server and client, to cover what is sent and what persists between logins.
 */
import { expect, it } from 'vitest'
import { give, giveQuietly } from '../items'
import { cardOf, lookOf } from '../people'
import { loadTables, tables } from '../tables'
import { newPlayer, startTestServer, TestClient } from '../testing'
import { attributesOf } from './attributes'
import { clientData } from './clientData'
import { coins } from './coins'
import { equipment } from './equipment'
import { looks } from './looks'
import { role } from './role'

loadTables()

const newHero = () => newPlayer(role, coins, clientData, equipment, looks)
const item = (itemclazz: number, itemid: number) => ({ itemclazz, itemid, count: 1 })
const week = 7 * 24 * 3600

it('a title can be worn until it expires, but its attributes remain', () => {
  const hero = newHero()
  const ask = looks.requests!
  // Returns a function, so that `expect` can call it and catch the refusal.
  const wear = (id: number) => () => hero.run(() => ask.ReqTitle!(hero, { id }))
  expect(wear(21)).toThrow('No title 21')
  const before = attributesOf(hero)[1]!
  const gained = tables.sTitleDataPool.getLine(21)!.attr[0]!.value
  hero.run(() => void giveQuietly(hero, [item(5, 21), item(5, 31)]))
  expect(attributesOf(hero)[1]).toBe(before + gained + tables.sTitleDataPool.getLine(31)!.attr[0]!.value)
  wear(21)()
  expect(wear(0), 'a title is never taken off').toThrow()
  expect(cardOf(hero).title).toBe(21)

  hero.state.ahead = week - 10
  expect(cardOf(hero).title).toBe(21)
  // Title 21 lasts a week. Won again 10 seconds before its end, it now runs until 10 seconds
  // before the end of the second week.
  hero.run(() => give(hero, [item(5, 21)]))
  hero.state.ahead = week + 10
  expect(cardOf(hero).title, 'won again, it runs anew').toBe(21)

  hero.state.ahead = 2 * week + 10
  // The card already shows 0 before catchUp, because the expiry is tested whenever the card is
  // made.
  expect(cardOf(hero).title, 'others see that it is over').toBe(0)
  hero.catchUp()
  // The worn title has been reset to 0. Title 31 is owned but not worn, so it has no influence on
  // nextAt.
  expect(looks.nextAt!(hero)).toBeUndefined()
  expect(wear(21)).toThrow('No title 21')
  expect(attributesOf(hero)[1]).toBeGreaterThan(before + gained)
  wear(31)()
  expect(cardOf(hero).title).toBe(31)
})

it("others see the player's fashion, and the look of earlier equipment if he has chosen one", () => {
  const hero = newHero()
  const show = (slot: number, equip_id: number) => () =>
    hero.run(() => looks.requests!.ReqEquipSkinUse!(hero, { slot, equip_id }))
  // Refused in turn are, among others, a weapon not worn so far, a weapon's look in another slot,
  // and even 0 for a slot that others don't see.
  for (const [slot, id] of [
    [1, 109],
    [2, 101],
    [4, 401],
    [3, 0],
  ] as const)
    expect(show(slot, id)).toThrow()
  hero.run(() => equipment.commands!['dress quality']!(hero, '9'))
  // 101 is no longer worn, but remains among the pieces he once wore. Only the weapon's look
  // changes; armor and shield still follow the equipment.
  show(1, 101)()
  expect(lookOf(hero)).toMatchObject({ weapon: 101, armor: 209, shield: 909, fashion: 0 })
  show(1, 0)()
  hero.run(() => void giveQuietly(hero, [item(6, 103)]))
  hero.run(() => looks.requests!.ReqRoleAvatar!(hero, { id: 103 }))
  expect(lookOf(hero)).toMatchObject({ weapon: 109, fashion: 103 })
})

it("new portraits come with the hero's level, and with the first servitor of a kind", async () => {
  const server = await startTestServer()
  try {
    const ann = await TestClient.login(server.url, 'portraits')
    expect(ann.latest('RespAvatar').avatars).toEqual([1])
    await expect(ann.ask('ReqAvatar', { avatar: 2 }, 'RespRole')).rejects.toThrow('refused')
    await ann.command('level 4')
    // Only new portraits are sent, so 1 is missing here. Level 4 allows 4 / 2 = 2 own portraits,
    // and the companion's follows.
    const [second, companion] = ann.latest('RespAvatar').avatars
    expect([second, tables.sPortraitDataPool.getLine(companion!)!.typp]).toEqual([2, 2])
    expect((await ann.ask('ReqAvatar', { avatar: 2 }, 'RespRole')).avatar).toBe('2')
    // At level 1 he would qualify for the first portrait only, but portraits are only ever added.
    await ann.command('level 1')
    const back = await TestClient.login(server.url, 'portraits')
    expect(back.latest('RespAvatar').avatars, 'what he has, he keeps').toEqual([1, 2, companion])
    expect(back.latest('RespRole').avatar).toBe('2')
  } finally {
    await server.close()
  }
})
