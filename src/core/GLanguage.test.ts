/*
 * Runs GLanguage against a stubbed browser: local storage, the device's language and the fetched
 * files are fakes, while GRes and GEvent are real. The set-up gives a logged-in player without a
 * saved choice and both files of zh_tw; a test changes `stored` or `files` before it starts a
 * load. The language is static state, so the clean-up has to bring it back to ZH_CN. Loading zh_tw
 * ends asynchronously, so tests wait for an event, a callback or a call before they check.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLanguage, LanguageType } from './GLanguage'
import { GLog } from './GLog'
import { GModule } from './GModule'
import { GRes } from './GRes'

const screens = vi.hoisted(() => ({ setPackageTexts: vi.fn() }))
// Mocks are hoisted above the imports, so the replacement must come from `vi.hoisted`. The rest of
// the module stays real.
vi.mock('../engine/ui', async original => ({ ...(await original<object>()), ...screens }))

GLog.LOG_ENABLE = false
let stored: string | null
const kept = vi.fn()

let files: Record<string, object>

beforeEach(() => {
  stored = null
  files = {
    'config/language/Language_zh_tw.json': { 'Item#name#1': { desc: '劍' } },
    'config/language/zh_tw.json': { 购买: '購買' },
  }
  vi.stubGlobal('localStorage', { getItem: () => stored, setItem: kept })
  Object.assign(GData, { myUserInfoPool: { isLogin: true } })
  vi.stubGlobal('navigator', { language: 'en-GB' })
  vi.stubGlobal('fetch', async (file: string) =>
    files[file] ? Response.json(files[file]) : new Response('', { status: 404 }),
  )
  // Types 1 and 2 map to `LanguageType` 0 and 1. Type 3 leaves the choice to the device, where
  // en-GB gives ZH_TW because it isn't zh-cn.
  GData.aaa.sPlatformDataPool.init({
    cn: { id: 'cn', language_type: 1 },
    tw: { id: 'tw', language_type: 2 },
    any: { id: 'any', language_type: 3 },
  })
})

afterEach(() => {
  GRes.unLoadRes(['config/language/Language_zh_tw', 'config/language/zh_tw'])
  // Has to run before the stubs and mocks are reset: going back from ZH_TW writes to storage and
  // calls `setPackageTexts`, which would otherwise count in the next test.
  GLanguage.setLanguageType(LanguageType.ZH_CN)
  vi.unstubAllGlobals()
  vi.clearAllMocks()
})

/** Chooses the language as the start-up does, and waits for the end of the step. */
const start = (platform: string) =>
  new Promise<void>(resolve => {
    const done = () => {
      GEvent.off('CORE_INIT_STEP_COMPLETE', null, done)
      resolve()
    }
    // For ZH_CN the event is dispatched inside `init`, so a listener added afterwards would never
    // be called.
    GEvent.on('CORE_INIT_STEP_COMPLETE', null, done)
    GLanguage.platform.operation_plat = platform
    GLanguage.init()
  })

test.each([
  ['tw', null, LanguageType.ZH_TW],
  ['cn', null, LanguageType.ZH_CN],
  ['unknown', null, LanguageType.ZH_CN],
  ['any', null, LanguageType.ZH_TW],
  ['cn', '1', LanguageType.ZH_TW],
  ['tw', '2', LanguageType.ZH_CN],
])('platform %s with the choice %s starts in %s', async (platform, choice, type) => {
  stored = choice
  await start(platform)
  expect(GLanguage.curLangType).toBe(type)
  // The enum value doubles as the number of calls: 0 for the source language, 1 for ZH_TW.
  expect(screens.setPackageTexts).toHaveBeenCalledTimes(type)
})

test('with a missing file, the client stays in its source language', async () => {
  delete files['config/language/zh_tw.json']
  await start('tw')
  expect(GLanguage.curLangType).toBe(LanguageType.ZH_CN)
  expect(screens.setPackageTexts).not.toHaveBeenCalled()
})

test('a change during the game rebuilds all screens', async () => {
  const call = vi.spyOn(GModule, 'call').mockImplementation(() => {})
  GLanguage.setLanguageType(LanguageType.ZH_CN)
  expect(call).not.toHaveBeenCalled()
  GLanguage.setLanguageType(LanguageType.ZH_TW)
  // MainHUD comes last, and only because the set-up has `isLogin` true.
  await vi.waitFor(() => expect(call.mock.calls.flat()).toEqual(['Common', 'Guide', 'MainHUD']))
  expect(kept.mock.calls).toEqual([['language', '1']])
  expect(GLanguage.getTranslated('Item', 'name', 1)).toBe('劍')
  expect(GLanguage.getTranslated('Item', 'name', 2)).toBe('unkown')
})

test('a change whose files fail to load is not saved', async () => {
  // The table texts still load, but a language is taken only with both files.
  delete files['config/language/zh_tw.json']
  const onFailure = vi.fn()
  GLanguage.setLanguageType(LanguageType.ZH_TW, onFailure)
  await vi.waitFor(() => expect(onFailure).toHaveBeenCalledOnce())
  expect([GLanguage.curLangType, kept.mock.calls]).toEqual([LanguageType.ZH_CN, []])
})

test('the later of two changes wins, also while files are loading', async () => {
  const call = vi.spyOn(GModule, 'call').mockImplementation(() => {})
  GLanguage.setLanguageType(LanguageType.ZH_TW)
  // ZH_CN is still current, so this call only withdraws the request and returns.
  GLanguage.setLanguageType(LanguageType.ZH_CN)
  await vi.waitFor(() => expect(GRes.getRes('config/language/zh_tw')).toBeTruthy())
  // The file can be present before the load's callback has run, so one more turn keeps the check
  // from passing too early.
  await new Promise(resolve => setTimeout(resolve))
  expect([GLanguage.curLangType, call.mock.calls]).toEqual([LanguageType.ZH_CN, []])
})

test('masked words are found and replaced anywhere in a text', () => {
  // The empty word must be dropped, as every text includes it. The dot in `a.b` is a plain
  // character, so `axb` doesn't match.
  GData.sMaskWordsDataPool.init({ 1: { mask_word: '坏' }, 2: { mask_word: '' }, 3: { mask_word: 'a.b' } })
  expect([GLanguage.isMaskWords('很坏'), GLanguage.isMaskWords('axb')]).toEqual([true, false])
  expect(GLanguage.replaceMaskWords('坏人坏事 a.b')).toBe('***人***事 ***')
  expect(GLanguage.delectMaskWords('坏人坏事')).toBe('人事')
})
