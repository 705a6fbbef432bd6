/*
 * Checks how table pools convert rows, order keys and read texts in the current language. The
 * pools are shared by all tests, so each test loads its own document, and the tables and the
 * language flag are reset afterwards.
 */
import { afterEach, expect, it } from 'vitest'
import { SLanguageDataPool, StaticDataManager, setLanguageSource } from '.'

const pools = StaticDataManager.instance
let source = true
setLanguageSource({
  isSource: () => source,
  getTranslated: (...key) => SLanguageDataPool.instance.getLine(key.join('#'))?.desc ?? 'unkown',
})
afterEach(() => {
  source = true
  StaticDataManager.init({})
})

it('converts a row once, when it is first read', () => {
  StaticDataManager.init({ 'Item.json': { 7: { id: 7, _name: '金币', getway: '1|2' }, 8: null } })
  const raw = pools.sItemDataPool.getData()['7'] as object
  expect(raw).toEqual({ id: 7, _name: '金币', getway: '1|2' })

  const row = pools.sItemDataPool.getLine(7)!
  const { getway } = row
  expect(getway).toEqual([1, 2])
  expect(pools.sItemDataPool.getLine('7')).toBe(row)
  // Conversion changes the stored row in place, so the raw object now holds the parsed values too.
  expect(row).toBe(raw)
  expect(row.getway).toBe(getway)
  // A null row, a missing key and an inherited property name all give null.
  for (const key of [8, 9, 'constructor']) expect(pools.sItemDataPool.getLine(key)).toBeNull()
  expect(pools.sItemDataPool.getLines()).toEqual([row])
})

it('lists integer keys in ascending order, then the others in document order', () => {
  // JavaScript puts only plain non-negative integers first; "01" and "-1" count as ordinary names.
  StaticDataManager.init(JSON.parse('{"Config.json":{"10":{},"2":{},"1_3":{},"01":{},"1":{},"-1":{}}}'))
  expect(Object.keys(pools.sConfigDataPool.getData())).toEqual(['1', '2', '10', '1_3', '01', '-1'])
})

it('reads texts in the current language, by row id', () => {
  StaticDataManager.init({
    'RuneTrammels.json': { '1_2': { id: 5, _name: '风之羁绊', _desc: '' } },
    'Vip.json': { 0: { id: 0, _desc: '甲|乙' } },
  })
  const bond = pools.sRuneTrammelsDataPool.getLine('1_2')!
  const vip = pools.sVipDataPool.getLine(0)!
  expect([bond.name, vip.desc]).toEqual(['风之羁绊', ['甲', '乙']])

  source = false
  // The text key has the row's id 5, not its table key 1_2.
  SLanguageDataPool.instance.init({ 'RuneTrammels#name#5': { desc: '風之羈絆' } })
  expect([bond.name, vip.desc]).toEqual(['風之羈絆', ['unkown']])
  SLanguageDataPool.instance.init({})
  expect(bond.name).toBe('unkown')
})
