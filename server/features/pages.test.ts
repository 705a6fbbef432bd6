/*
 * Checks that the server's attribute bonuses agree with what the client's own data classes
 * compute. Each case grows a new hero through commands and requests, then replays the messages the
 * client received into the matching pool. What the pool lists must equal the difference between
 * the hero's attributes before and after.
 */
import { afterAll, expect, it } from 'vitest'
import { MyFuShiDataPool } from '../../src/features/fuShi/MyFuShiDataPool'
import { MyGemDataPool } from '../../src/features/gem/MyGemDataPool'
import { MyTreasureDataPool } from '../../src/features/treasure/MyTreasureDataPool'
import { type MyAttrData, sumAttributes, timesAttributes } from '../../src/tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

const [runes, treasure, gems] = [new MyFuShiDataPool(), new MyTreasureDataPool(), new MyGemDataPool()]

interface Growth {
  pool: object & { init(): void }
  grow(ann: TestClient): Promise<unknown>
  /** The attributes that the feature's screens list. */
  listed(): MyAttrData[]
}

/**
 * The key serves as test title and as account name, so each case has a hero of its own.
 */
const features: Record<string, Growth> = {
  runes: {
    pool: runes,
    async grow(ann) {
      for (const rune of [1, 2, 3, 4]) await ann.command(`rune ${rune} ${4 + rune}`)
      await ann.command('item 1 61 100')
      await ann.ask('ReqRuneLevelUp', { rune_id: 1 }, 'RespRuneCombo')
    },
    listed: () => sumAttributes(runes.getAttrs(), runes.getBondAttrs()),
  },

  treasure: {
    pool: treasure,
    async grow(ann) {
      await ann.command('house 8')
      for (const [index, tid] of [101, 102, 103, 104, 105, 106].entries()) {
        await ann.command(`find ${tid}`)
        // Has to be read before the next `find`, whose answer would replace the latest one.
        const { artifact_id } = ann.latest('RespTreasureFind').artifact!
        await ann.ask('ReqTreasureArtifactPutin', { artifact_id, slot: index % 2 }, 'RespTreasureArtifact')
      }
      await ann.command('treasures')
      for (const id of [1, 3]) await ann.ask('ReqTreasureBookActive', { id }, 'RespTreasureBook')
    },
    listed: () => treasure.TreasureAttrTotal,
  },

  gems: {
    pool: gems,
    async grow(ann) {
      await ann.command('gem 1 2')
      // Puts the gems 12 slots apart: the first into slot 0, a second into slot 12.
      const info = ann.latest('RespGem').gems.map(({ id }, index) => ({ slot: 12 * index, gem: id }))
      await ann.ask('ReqGemSchemeModify', { id: 1, info }, 'RespGemScheme')
    },
    listed: () => gems.getGemAttrs(),
  },
}

it.each(Object.entries(features))('makes the hero as strong as the pages of %s say', async (name, growth) => {
  const ann = await TestClient.login(server.url, name)
  const attributes = () => ann.latest('RespRoleAttr').attr.map(({ idx, val }) => ({ id: idx, value: val }))
  await ann.command('unlock')
  // Taken after the unlock, so that anything unlocking adds doesn't count as growth.
  const before = attributes()
  await growth.grow(ann)
  // The answer to any command arrives after all messages that the growth has caused.
  await ann.command('seed 1')

  growth.pool.init()
  // Replays in order of arrival, login included. Messages for which the pool has no `on…` method
  // are skipped.
  for (const { name, message } of ann.received)
    Reflect.get(growth.pool, `on${name}`)?.call(growth.pool, message)
  // Adding the old values times -1 leaves the gain: 100 before and 130 after give 30. Unchanged
  // attributes become 0 and are dropped.
  const gained = sumAttributes(attributes(), timesAttributes(before, -1)).filter(({ value }) => value)
  const sorted = (attributes: MyAttrData[]) => attributes.toSorted((a, b) => a.id - b.id)
  // Without this, a growth that had no effect would pass, as two empty lists are equal.
  expect(gained.length).toBeGreaterThan(0)
  expect(sorted(growth.listed())).toEqual(sorted(gained))
})
