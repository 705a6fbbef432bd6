/*
 * Checks local settings, the reset of player pools, and the loading of tables during the start-up.
 * `GData` is static, so pools added by one test are still there in the next. Browser storage and
 * `fetch` are replaced per test and restored afterwards. Loading gives no promise to await, so
 * those tests watch for the restart offer or the completion event instead.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GData, type PlayerPools } from './GData'
import { GEvent } from './GEvent'
import { GLoading } from './GLoading'
import { GLog } from './GLog'
import { GRes } from './GRes'

GLog.LOG_ENABLE = false

/** An in-memory `localStorage`. */
function storage() {
  const texts = new Map<string, string>()
  return {
    texts,
    // A missing key gives null, as in the browser, which lets `getLocalData` use its fallback.
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, value: string) => texts.set(key, value),
    clear: () => texts.clear(),
  }
}

const addPools = (pools: object) => GData.addPools(pools as Partial<PlayerPools>)

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
})

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('a setting belongs to the player or to the device', () => {
  const device = storage()
  vi.stubGlobal('localStorage', device)
  const player = { uid: 1001, init() {} }
  addPools({ myUserInfoPool: player })
  GData.setLocalData('SETTING_HUAZHI', '1')
  GData.setLocalData('language', '0', false)
  // The player's uid is appended to the key: "SETTING_HUAZHI" and 1001 give "SETTING_HUAZHI1001".
  // Device settings keep the bare key.
  expect([...device.texts.keys()]).toEqual(['SETTING_HUAZHI1001', 'language'])
  expect(GData.getLocalData('SETTING_HUAZHI', '2')).toBe('1')
  // The uid is read at each access, so the lookup now uses "SETTING_HUAZHI1002", finds nothing and
  // returns the fallback.
  player.uid = 1002
  expect(GData.getLocalData('SETTING_HUAZHI', '2')).toBe('2')
  GData.clearAllLocalData()
  expect(GData.getLocalData('language', '-1', false)).toBe('-1')
})

test('where storage is blocked, settings last until the page closes', () => {
  const blocked = () => {
    throw new Error('SecurityError')
  }
  vi.stubGlobal('localStorage', { getItem: blocked, setItem: blocked, clear: blocked })
  GData.setLocalData('language', '1', false)
  // Every storage call throws here, so the value can only come from memory.
  expect(GData.getLocalData('language', '-1', false)).toBe('1')
  GData.clearAllLocalData()
  expect(GData.getLocalData('language', '-1', false)).toBe('-1')
})

test('pools are reset in their fixed order, all others after them, at each call', () => {
  const resets: string[] = []
  const pool = (name: string) => ({ init: () => resets.push(name) })
  const settings = pool('settings')
  // Added out of order on purpose. "new" has no place in the fixed order, so it comes last.
  addPools({ myNewDataPool: pool('new'), myTreasureDataPool: pool('treasure'), mySettingDataPool: settings })
  addPools({ mySettingInfoPool: settings, myFairyDataPool: pool('fairy') })
  GData.initDynamicData()
  // The same object is registered under two names and is reset once for each. The user pool added
  // earlier is reset too, but its `init` records nothing.
  expect(resets).toEqual(['settings', 'fairy', 'settings', 'treasure', 'new'])
  expect(GData).toHaveProperty('mySettingDataPool', settings)
  GData.initDynamicData()
  // Two calls with five recorded resets each.
  expect(resets).toHaveLength(10)
})

/**
 * The masked words sit under their own key in a second file, from which they are copied into the
 * main document before the tables are set up.
 */
const files = {
  'config/gamedata.json': { 'Notice.json': { 1: { id: 1, _notice: '欢迎' } }, language: {} },
  'config/MaskWords.json': { 'MaskWords.json': { 1: { mask_word: '坏' } } },
}

test.each(Object.keys(files))('the start-up does not go on without %s', async missing => {
  const restart = vi.spyOn(GLoading, 'offerRestart').mockReturnValue()
  const goOn = vi.fn()
  GEvent.on('CORE_INIT_STEP_COMPLETE', null, goOn)
  vi.stubGlobal('fetch', async (file: keyof typeof files) =>
    file === missing ? new Response('', { status: 404 }) : Response.json(files[file]),
  )
  GData.init()
  // Wait for the offer before checking `goOn`. Right after `init` it would be uncalled in any
  // case, as loading has not finished.
  await vi.waitFor(() => expect(restart).toHaveBeenCalledOnce())
  expect(goOn).not.toHaveBeenCalled()
  // Restoring mocks does not take listeners off the bus.
  GEvent.removeAll('CORE_INIT_STEP_COMPLETE')
  // Each round lacks a different file, so neither table may carry over.
  GRes.unLoadRes(['config/gamedata', 'config/MaskWords'])
})

test('the start-up goes on once the tables have loaded', async () => {
  const init = () =>
    new Promise<void>(resolve => {
      const done = () => {
        GEvent.off('CORE_INIT_STEP_COMPLETE', null, done)
        resolve()
      }
      // Listens before the loading starts, and `done` removes itself so that no listener outlives
      // the test.
      GEvent.on('CORE_INIT_STEP_COMPLETE', null, done)
      GData.init()
    })
  vi.stubGlobal('fetch', async (file: keyof typeof files) => Response.json(files[file]))
  await init()
  // The field `_notice` of the file is read as `notice`.
  expect(GData.aaa.sNoticeDataPool.getLine('1')).toMatchObject({ notice: '欢迎' })
  expect(GData.sMaskWordsDataPool.getLine('1')).toEqual({ mask_word: '坏' })
})
