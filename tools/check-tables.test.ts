/*
 * Runs the table checks on small tables in a temporary folder and compares the messages with the
 * expected ones. Tests write files with `put`, read them back through `readTables` and look at the
 * converted document or at what a check reports. `check` stands in for the generated pictures and
 * panels, so none have to exist. `checkCode` and `checkGoals` also take code files, by the path
 * that `put` returns.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Goal } from '../src/tables/goals'
import { checkCode, checkGoals, checkTables } from './check-tables'
import { documentOf, readTables } from './generate/tableSource'

let folder: string
// Tests reuse names such as Task.json, and `readTables` takes in what lies in the folder, so each
// test needs a fresh one.
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tables-'))
})
afterEach(() => rmSync(folder, { recursive: true }))

function put(file: string, content: object | string) {
  const path = join(folder, file)
  mkdirSync(dirname(path), { recursive: true })
  writeFileSync(path, typeof content === 'string' ? content : JSON.stringify(content))
  return path
}

/** Checks the tables in the folder. Returns the messages without the folder's name. */
async function check() {
  // Whatever a row refers to outside the tables exists here, unless it is called `nowhere`.
  const lines = checkTables(await readTables(folder), (_, name) => name !== 'nowhere')
  return lines.map(line => line.replaceAll(`${folder}/`, ''))
}

const item = { name: '金币', desc: '', icon: 'coins', quality: 0 }

it('joins files, packs lists, and fills in missing fields', async () => {
  put('Task/main.json', { 3: { desc: '升级', count: 1, typp: 2, reward: [[1, 1, 5]], click: ['a', 'b'] } })
  put('Task/daily.ts', 'export default { 4: { desc: "召唤", count: 2, typp: 1, reward: "1#1#5|1#2#6" } }')
  const rows = documentOf(await readTables(folder))['Task.json'] as Record<string, object>
  expect(rows[3]).toMatchObject({ id: 3, _desc: '升级', reward: '1#1#5', click: 'a|b', guide_id: -1 })
  // A row may be a bare value instead of an object; here it lands in `parameter`. Inner lists are
  // joined by `#`, the outer one by `|`.
  put('Config.json', { 9: [[1, 2, 50], [3]] })
  expect(documentOf(await readTables(folder))['Config.json']).toEqual({
    9: { id: 9, parameter: '1#2#50|3', parameter1: '' },
  })
  expect(rows[4]).toMatchObject({ id: 4, reward: '1#1#5|1#2#6' })
})

it('names file, row and field of each mistake', async () => {
  put('Item.json', {
    1: item,
    2: { ...item, icon: 'nowhere', getway: [9] },
    3: { ...item, quality: '5', colour: 1, red_check: ['x'] },
    4: { desc: '', icon: 'coins', quality: 0 },
  })
  put('Itemz.json', {})
  put('Description/a.json', { 1: { title: '', notice: '' } })
  put('Description/b.json', { 1: { title: '', notice: '' } })
  put('LegionReward.json', {
    1: {
      reward_exp: 5,
      reward: [
        [1, 1, 5],
        [1, 2, 5],
        [1, 3, 5],
      ],
    },
  })
  // Way 5 opens with Unlock 3, which needs quest 2, yet quest 1 already sends the player there:
  // hence `still locked`.
  put('Getway.json', { 5: { name: '冒险', unlockld: 3 } })
  put('Unlock.json', { 3: { name: '冒险', task: 2 } })
  const quest = { desc: '', count: 1, typp: 2 }
  put('Task.json', { 1: { ...quest, order: 1, getway: [5] }, 2: { ...quest, order: 2 } })
  put('TerritoryPersonnel.json', { 1: { cost: [[1, 1, 5]] }, 3: { cost: [[8, 1, 5]] } })
  // The order counts too: mistakes from reading come first, then those of each table, with a gap
  // in the keys after the fields, and the item checks last.
  expect(await check()).toEqual([
    'Description/b.json: row 1: is in Description/a.json too',
    'Item.json: row 3: colour: the table has no such field',
    'Item.json: row 3: quality: "5" is not a number',
    'Item.json: row 3: red_check: ["x"] is not a list of numbers',
    'Item.json: row 4: name: is missing',
    'Itemz.json: there is no table Itemz',
    'Item.json: row 2: icon: there is no ui://IconItemBig/nowhere',
    'Item.json: row 2: getway: there is no Getway 9',
    'Task.json: row 1: getway: 冒险 is still locked',
    'Task.json: row 2: count: was asked for before',
    'TerritoryPersonnel.json: row 3: cost: a price of class 8: only items of class 1 are counted',
    'TerritoryPersonnel.json: row 3: key: there is no row 2 before it',
    'Item.json: row 4: id: no reward and no shop gives it',
    'Item.json: row 2: id: nothing asks for it',
    'Item.json: row 4: id: nothing asks for it',
  ])
})

it('a fault that affects several files is reported once', async () => {
  put('Item.json', '{ "1": }')
  put('shared.mjs', 'throw new Error("no strength")')
  for (const table of ['Rune', 'Wings']) put(`${table}.ts`, 'import "./shared.mjs"\nexport default {}')
  const message = await readTables(folder).catch((error: Error) => error.message)
  // Without the `m` flag, `$` is the end of the whole message, so a further line for Wings.ts
  // would fail the test.
  expect(message).toMatch(/^\S+Item\.json: .*\n\S+Rune\.ts: no strength$/)
})

it('finds rows that the code names but the tables lack', async () => {
  put('Config.json', { 9: { parameter: [[1, 2, 3]] } })
  // Both spellings are found, number and quoted text, whatever stands before the pool's name. Row
  // 9 exists, so only 54 is reported.
  const code = put('a.ts', 'aaa.sConfigDataPool.getLine(9); pools.sConfigDataPool.getLine("54")')
  expect(checkCode(await readTables(folder), [code])).toEqual([`${code}: there is no Config 54`])
})

it('finds quests whose goal no rule counts', async () => {
  const asks = (condition: number) => ({ desc: '', count: 1, typp: 2, condition })
  put('Task.json', { 1: asks(Goal.summon), 2: asks(Goal.level), 3: asks(Goal.sell), 4: asks(Goal.share) })
  // Share row 1 names quest 4, which exempts it although no rule counts `share`.
  put('Share.json', { 1: 4 })
  const rule = put('a.ts', "progress(player, 'summon')\nreached.level = ({ role }) => role.level")
  const lines = checkGoals(await readTables(folder), [rule])
  // `checkGoals` walks through all of `Goal`, so a single line also means that no two goals have
  // the same number.
  expect(lines).toEqual([`${folder}/Task.json: row 3: condition: no rule of the server counts "sell"`])
})
