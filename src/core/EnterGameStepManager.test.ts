/*
 * Runs the step queues of the one shared manager with stubbed module calls and panel look-ups. A
 * stubbed call answers with its event before it returns, so a step has either ended or handed over
 * its close handler by the time the next line runs. Queue state carries over from test to test, so
 * tests that open panels also close the last one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { EnterGameStepManager, OpenType } from './EnterGameStepManager'
import { GEvent } from './GEvent'
import { GModule } from './GModule'
import { GView } from './GView'
import { Handler } from './Handler'
import type { PanelBase } from './PanelBase'

const steps = EnterGameStepManager.instance
const opened: string[] = []
let close: Handler | undefined

beforeEach(() => {
  opened.length = 0
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(GModule, 'has').mockImplementation(name => name !== 'Wing')
  // Stubs a module that opens its panel at once. The panel "Missing" is not registered.
  vi.spyOn(GModule, 'call').mockImplementation((moduleName, funName, ...args) => {
    opened.push(String(args[0]))
    if (moduleName === 'Chat') GEvent.dispatch('MODULE_LOAD_FAILED', moduleName)
    else GEvent.dispatch('MODULE_CALL_DONE', { moduleName, funName, args })
  })
  vi.spyOn(GView, 'getUI').mockImplementation(name => {
    if (name === 'Missing') return
    const setPreCloseCallBack = (handler: Handler) => {
      // The manager passes the step's end handler here, so running `close` acts as the panel
      // closing.
      close = handler
    }
    return { layer: {}, setPreCloseCallBack } as unknown as PanelBase
  })
})

const panel = (panelName: string, moduleName = 'Mail') => ({ moduleName, funcName: 'openPanel', panelName })

test('a panel waits until the previous one has closed', () => {
  for (const name of ['A', 'Missing', 'B']) steps.setOpenPanelStep(panel(name))
  expect(opened).toEqual(['A'])
  close?.run()
  expect(opened).toEqual(['A', 'Missing', 'B'])
  close?.run()
  expect(steps.isHaveWaitPanel()).toBe(false)
})

test('a missing module or a failed load blocks nothing', () => {
  // "Wing" is not there, so its step ends before any call and leaves no trace in `opened`.
  steps.setOpenPanelStep(panel('WingPanel', 'Wing'))
  steps.setOpenPanelStep(panel('ChatPanel', 'Chat'))
  steps.setOpenPanelStep(panel('A'))
  expect(opened).toEqual(['ChatPanel', 'A'])
  // Ends the step of A. Otherwise the shared AUTO queue would stay busy and hold back later steps.
  close?.run()
})

test('scene steps wait for the scene, and the step marked as last stays last', () => {
  const say = (text: string) =>
    Handler.create(null, (done: Handler) => {
      opened.push(text)
      done.run()
    })
  // Added first, yet "first" is inserted in front of it, as the queue's tail is marked as last.
  steps.setEventStep(say('last'), OpenType.SCENE, true)
  steps.setEventStep(say('first'), OpenType.SCENE)
  steps.setEventStep(say('after a fight'), OpenType.BATTLESCENE_BACK)
  expect(opened).toEqual([])
  steps.checkSceneStep()
  expect(opened).toEqual(['after a fight', 'first', 'last'])
})
