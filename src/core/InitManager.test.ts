/*
 * Drives the whole start-up with spies that raise the completion event at once, so consecutive
 * steps run nested within one call. The platform step is left open, which splits the run in two
 * and lets the test look at the state in between.
 */
import { expect, test, vi } from 'vitest'
import { clock } from '../engine/clock'
import { GCore } from './GCore'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GLanguage } from './GLanguage'
import { GLog } from './GLog'
import { GModule } from './GModule'
import { GStage } from './GStage'
import { GView } from './GView'
import { InitManager } from './InitManager'

// Step 2 calls `GSound.init`, so the stub needs that method.
vi.mock('./GSound', () => ({ GSound: { init() {} } }))
GLog.LOG_ENABLE = false

test('the eight steps run in order, each once the last one has completed', () => {
  const framework = vi.spyOn(GLog, 'logFramework').mockImplementation(() => {})
  const complete = () => GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  vi.spyOn(GStage, 'init').mockImplementation(complete)
  vi.spyOn(GModule, 'init').mockImplementation(() => {})
  vi.spyOn(GView, 'init').mockImplementation(() => {})
  vi.spyOn(GData, 'init').mockImplementation(complete)
  vi.spyOn(GLanguage, 'init').mockImplementation(complete)
  const call = vi.spyOn(GModule, 'call').mockImplementation(name => name !== 'Login' && complete())
  const service = { init: vi.fn() }
  const startPlatform = vi.fn()
  const track = vi.fn()
  const ready = vi.fn()
  GEvent.on('CORE_INIT_COMPLETE', null, ready)

  new InitManager({
    startPlatform,
    report: { ...service, track },
    webLog: service,
    net: service,
    redPoint: service,
  }).start()
  expect(GStage.init).not.toHaveBeenCalled()
  clock.advance(11)
  // The counter starts at 1 and steps 1 and 2 have raised it to 3; the platform mock completes
  // nothing, so the run waits there.
  expect([GCore.getInitStep(), startPlatform.mock.calls.length]).toEqual([3, 1])
  expect(track).not.toHaveBeenCalled()

  complete()
  expect(call.mock.calls).toEqual([['Loading'], ['Common'], ['Login']])
  // `report` copies the same `init` mock, so the four services share one count.
  expect(service.init).toHaveBeenCalledTimes(4)
  expect(track.mock.calls.map(([event]) => event)).toEqual(['start_loading', 'finish_loading'])
  expect(framework.mock.calls.flat().map(line => line.slice(0, 6))).toEqual([
    ...[1, 2, 3, 4, 5, 6, 7, 8].map(step => `Step ${step}`),
    '游戏启动',
    '框架初始化完',
  ])
  // The listener was removed when the game started, so a late event leaves the counter at 1 + 8 =
  // 9.
  complete()
  expect(GCore.getInitStep()).toBe(9)
  expect(ready).toHaveBeenCalledOnce()
})
