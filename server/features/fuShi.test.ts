/*
 * The tests cover three sides of runes: raising them with pieces, equipping them in slots, and
 * receiving one twice. The first two talk to a server as a client and compare its messages with
 * values computed from the tables. The last one needs no connection and works on a player object
 * with just two features.
 */
import { afterAll, expect, it } from 'vitest'
import { giveQuietly } from '../items'
import { tables } from '../tables'
import { lifeIn, newPlayer, startTestServer, TestClient } from '../testing'
import { fuShi } from './fuShi'
import { gem } from './gem'

const server = await startTestServer()
afterAll(() => server.close())

const [emberPieces, cloudPieces] = [61, 64]
const hp = (ann: TestClient) => ann.latest('RespRoleAttr').attr.find(({ idx }) => idx === 1)!.val
/**
 * A rune gives its base life plus a fixed amount for each level, so level 1 already includes one
 * such amount.
 */
const lifeOf = (rune: number, level: number) => {
  const { attr, attr_level } = tables.sRuneDataPool.getLine(rune)!
  return lifeIn(attr) + level * lifeIn(attr_level)
}
const bond = (ann: TestClient, group: number) =>
  ann.latest('RespRuneCombo').runes.find(other => other.group === group)!.level

it("pieces raise a rune's level, and a bond's level depends on all of its runes", async () => {
  const ann = await TestClient.login(server.url, 'runes')
  const raise = (rune_id: number) => ann.ask('ReqRuneLevelUp', { rune_id }, 'RespRuneCombo')
  await expect(raise(1)).rejects.toThrow('refused with 5')
  await ann.command('unlock')
  // The first level costs 30 pieces. With 36, rune 1 is raised and 6 remain, one short of the 7
  // for the next level; 29 are one short for rune 4.
  await ann.command(`item 1 ${emberPieces} 36`)
  await ann.command(`item 1 ${cloudPieces} 29`)
  const before = hp(ann)
  await raise(1)
  expect([ann.count(emberPieces), ann.latest('RespRune').runes]).toMatchObject([6, [{ id: 1, level: 1 }]])
  expect(hp(ann)).toBe(before + lifeOf(1, 1))
  await expect(raise(1), 'the next level costs 7').rejects.toThrow('refused with 161')
  await expect(raise(4)).rejects.toThrow('refused with 161')
  expect(bond(ann, 2)).toBe(0)
  await ann.command('item 4 4 1')
  expect(bond(ann, 2), 'embers and clouds').toBe(1)
  // A bond needs the required level from each of its runes, so rune 1 alone at level 6 changes
  // nothing until rune 4 follows.
  await ann.command('rune 1 6')
  expect(bond(ann, 2)).toBe(1)
  await ann.command('rune 4 6')
  expect(bond(ann, 2)).toBe(2)
  // Rune 4 is owned by now, so both copies turn into pieces, 30 each.
  await ann.command('item 4 4 2')
  expect(ann.count(cloudPieces), 'pieces in place of a second one').toBe(29 + 60)
  await ann.command('rune 1 30')
  await expect(raise(1)).rejects.toThrow('no higher')
})

it('a rune can be equipped in one open slot, if the player owns it', async () => {
  const ann = await TestClient.login(server.url, 'worn')
  const wear = async (rune_id: number, slot: number) =>
    (await ann.ask('ReqRuneEquip', { rune_id, slot }, 'RespEquipedRune')).rune_id
  // At this level slots 0 and 1 are open, and slot 2 is still refused.
  await ann.command('level 28')
  await ann.command('rune 1 3')
  await ann.command('rune 2 1')
  await expect(wear(3, 0)).rejects.toThrow('not owned')
  await expect(wear(1, 2)).rejects.toThrow('refused with 144')
  await expect(wear(1, 4)).rejects.toThrow('out of bounds')
  expect(await wear(1, 0)).toEqual([1, 0, 0, 0])
  // Equipping a rune in a second slot moves it: slot 0 becomes empty.
  expect(await wear(1, 1)).toEqual([0, 1, 0, 0])
  expect(await wear(2, 1)).toEqual([0, 2, 0, 0])
  // Id 0 stands for no rune, so it skips the check for ownership and clears the slot.
  expect(await wear(0, 1)).toEqual([0, 0, 0, 0])
  await wear(1, 0)
  const { offline_data } = await ann.ask('ReqQueryRole', { uid: ann.latest('RespRole').uid }, 'RespQueryRole')
  // The params are pairs of id and level, slot by slot. Rune 2 is no longer equipped, but its life
  // still counts, because owned runes add their attributes either way.
  expect(offline_data.find(({ offline_type }) => offline_type === 11)).toMatchObject({
    params: [1, 3, 0, 0, 0, 0, 0, 0],
    attr_base: expect.arrayContaining([
      expect.objectContaining({ idx: 1, val: lifeOf(1, 3) + lifeOf(2, 1) }),
    ]),
  })
})

it('if a gift contains a rune or drawing twice, the player gets its worth for the second one', () => {
  const player = newPlayer(fuShi, gem)
  const [rune, drawing, pieces, shards] = [
    { itemclazz: 4, itemid: 1, count: 1 },
    { itemclazz: 12, itemid: 2, count: 1 },
    { clazz: 1, id: emberPieces, num: 30 },
    { clazz: 1, id: 27, num: 60 },
  ]
  let gained: object[] = []
  player.run(() => {
    // The first rune must be recorded as owned before the second is examined, though both are in
    // one gift. The first two entries are the things themselves, and the last two their
    // replacements.
    gained = giveQuietly(player, [rune, drawing, rune, drawing])
  })
  expect(gained.slice(2)).toEqual([pieces, shards])
})
