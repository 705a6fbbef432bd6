/*
 * Checks that the attributes worked out from the shared tables before an upgrade are what the
 * server adds afterwards. Each entry of `steps` gets a hero of his own, prepared by debug
 * commands. The expectation is read from his state, then the request goes out, and the difference
 * between two `ReqQueryRole` answers must match. The last test needs no hero and compares results
 * of `servitorStats` directly.
 */
import { afterAll, expect, it } from 'vitest'
import type { RequestName } from '../src/proto'
import {
  enchantRow,
  fairyGains,
  type MyAttrData,
  servitorStats,
  skinAttributes,
  sumAttributes,
  timesAttributes,
  wingGains,
} from '../src/tables'
import { tables } from './tables'
import { startTestServer, TestClient } from './testing'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * Negates the old values and adds the new ones, so an attribute that stays the same ends at 0, and
 * one that goes from 30 to 45 gives 15.
 */
const change = (now: readonly MyAttrData[], next: readonly MyAttrData[]) =>
  sumAttributes(next, timesAttributes(now, -1))
/**
 * `toEqual` compares arrays by position, so both sides are sorted by id. Zeros are dropped, as
 * they only stand for attributes without a change.
 */
const listed = (attributes: readonly MyAttrData[]) =>
  attributes.filter(({ value }) => value).toSorted((a, b) => a.id - b.id)

interface Step {
  /** Debug commands that prepare the step. */
  before: string[]
  request: RequestName
  fields?: (hero: TestClient) => object
  /** The attributes that the client announces before the step. */
  told: (hero: TestClient) => readonly MyAttrData[]
}

const skin = 5
const knight = (rank: number) => tables.sRoleRankDataPool.getLine(rank)!
const firstFairy = (hero: TestClient) => hero.latest('RespFairy').fairy_bag[0]!
const ofFairy = (hero: TestClient) => {
  const { tid, level, rank } = firstFairy(hero)
  return fairyGains(tables.sFairyDataPool.getLine(tid)!, { level, rank })
}
const firstServitor = (hero: TestClient) => hero.all('RespServitor')[0]!.servitors[0]!

const steps: Record<string, Step> = {
  'another skin of the wings': {
    before: [`item 16 ${skin} 1`],
    request: 'ReqWingChangeSkin',
    fields: () => ({ skin }),
    told: () => skinAttributes(skin, 1),
  },
  'an enchantment': {
    before: ['item 1 8 999', 'seed 1'],
    request: 'ReqWingInject',
    fields: () => ({ index: 2 }),
    told: () => enchantRow(2, 1)!.attr,
  },
  'a rank of the wings': {
    before: ['wing 10 40', 'item 1 7 999'],
    request: 'ReqWingUpgrade',
    told: hero => wingGains(hero.latest('RespWing')),
  },
  'a level of a fairy': {
    before: ['fairy 7 25', 'item 1 18 999'],
    request: 'ReqFairyLevelup',
    fields: hero => ({ id: firstFairy(hero).id }),
    told: ofFairy,
  },
  'a rank of a fairy': {
    before: ['fairy 7 51', 'item 1 17 999'],
    request: 'ReqFairyUpgrade',
    fields: hero => ({ id: firstFairy(hero).id, cost_fairy: [] }),
    told: ofFairy,
  },
  'a level of a servitor': {
    before: ['item 1 13 1'],
    request: 'ReqServitorExpUp',
    fields: hero => ({ pid: firstServitor(hero).pid, items: [{ id: 13, num: 1 }] }),
    // The gain is the difference between the same servitor at level 2 and as he is now. The one
    // item 13 that pays for it comes from `before`.
    told(hero) {
      const servitor = firstServitor(hero)
      return change(servitorStats(servitor), servitorStats({ ...servitor, level: 2 }))
    },
  },
  'a rank of knighthood and its title': {
    before: ['level 14', 'progress summon 200', 'progress fightArena 8'],
    request: 'ReqKnightUpgrade',
    fields: () => ({ cur_level: 1 }),
    // The attributes of rank 2 replace those of rank 1, hence a difference, while its title is
    // added in full.
    told: () =>
      sumAttributes(
        change(knight(1).attr, knight(2).attr),
        tables.sTitleDataPool.getLine(knight(2).title)!.attr,
      ),
  },
}

it.each(Object.entries(steps))('%s brings what was told', async (name, { before, request, fields, told }) => {
  const hero = await TestClient.login(server.url, name)
  for (const command of ['unlock', 'item 1 1 999999', ...before]) await hero.command(command)
  const { uid } = hero.latest('RespRole')
  const attributes = async () =>
    (await hero.ask('ReqQueryRole', { uid }, 'RespQueryRole')).attrs.map(({ idx, val }) => ({
      id: idx,
      value: val,
    }))
  // Both values must be taken before the request: `told` reads messages that the hero has
  // received, and could otherwise start from the upgraded state.
  const [now, expected] = [await attributes(), told(hero)]
  hero.send(request, fields?.(hero) ?? {})
  expect(listed(change(now, await attributes()))).toEqual(listed(expected))
})

it('a guest has only as many talents as his rank allows, the rare ones first', () => {
  const [strong, golden] = [10, 51]
  const servitor = { conf_id: 1, level: 1, rank: 1, talents: [strong, golden], sp_id: 0 }
  const guest = { ...servitor, share_info: { owner: 'Ann' } }
  // Rank 1 leaves a guest one talent, and 51 stays although it is listed second. The next check
  // shows that without `share_info` the other talent counts too.
  expect(servitorStats(guest)).toEqual(servitorStats({ ...servitor, talents: [golden] }))
  expect(servitorStats(guest)).not.toEqual(servitorStats(servitor))
})
