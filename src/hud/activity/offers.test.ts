/*
 * Checks when an offer may open by itself over the home screen. The stage, modules and views are
 * replaced by spies that read a few variables, so a test changes the screen by setting those. Time
 * moves only through the engine's clock, which pass and tapOn advance in small steps.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { celebrations } from '../../common/rewards/celebrations'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GView } from '../../core/GView'
import type { ModuleBase } from '../../core/ModuleBase'
import type { PanelBase } from '../../core/PanelBase'
import type { SFLayer } from '../../core/SFLayer'
import { clock } from '../../engine/clock'
import { openOffer } from './offers'

/** Names of the open panels, the top one last. */
let open: string[]
/**
 * While false, getModule gives undefined, as if the offer's module were still loading.
 */
let isLoaded: boolean
/**
 * Keeps each panel that was opened, in order, even after a test closes it by emptying open.
 */
let opened: string[]
/**
 * Clock time of the last tap. GView.rest is measured from it, so negative infinity stands for a
 * player who has not tapped at all.
 */
let touchedAt: number

beforeEach(() => {
  startPlayer({ Guide: { 11: { graph_type: 1 } } })
  open = []
  opened = []
  isLoaded = false
  touchedAt = Number.NEGATIVE_INFINITY
  // Nothing in these pools holds an offer back: the summoning rests and no lesson is shown or
  // waiting.
  const pools = {
    myMoFaZhenDataPool: { summons: { step: 'resting' } },
    myGuideDataPool: { showingForceGuide: false, guideTodoList: [] },
  }
  Object.assign(GData, pools)
  vi.spyOn(GStage, 'getCurScene').mockReturnValue({
    sceneName: 'MainHUD',
    mainPanelName: '',
    clearLayers: [],
  })
  // The same list serves for any layer, so an open panel counts wherever the code looks for it.
  vi.spyOn(GStage, 'getLayer').mockImplementation(
    () => ({ panels: open.map(name => ({ name })) }) as unknown as SFLayer,
  )
  vi.spyOn(GModule, 'has').mockReturnValue(true)
  vi.spyOn(GModule, 'getModule').mockImplementation(() => (isLoaded ? ({} as ModuleBase) : undefined))
  vi.spyOn(GModule, 'call').mockReturnValue()
  vi.spyOn(GModule, 'openPanel').mockImplementation((_, panel) => {
    open.push(panel)
    opened.push(panel)
  })
  vi.spyOn(GView, 'isShowUI').mockImplementation(name => name === 'MainHUDPanel' || open.includes(name))
  vi.spyOn(GView, 'rest', 'get').mockImplementation(() => clock.now - touchedAt)
  vi.spyOn(GView, 'isMenuOpen', 'get').mockReturnValue(false)
  vi.spyOn(GView, 'hasUI').mockReturnValue(true)
  vi.spyOn(GView, 'getUI').mockImplementation(
    name => ({ layer: open.includes(name) }) as unknown as PanelBase,
  )
})

/**
 * Lets two seconds go by in 20 steps of 100 ms, so that waiting code gets many chances to look
 * again.
 */
const pass = () => {
  for (let ms = 0; ms < 2000; ms += 100) clock.advance(100)
}

test('offers wait until the home screen is free, and open one after the other', () => {
  const fight = {}
  const note = vi.fn()
  // Three things stand in the way: this panel, the held celebrations and the module that is not
  // loaded. The test removes them one at a time.
  open = ['GetPathPanel']
  celebrations.hold(fight)
  openOffer('ActNewGiftPanel', note)
  openOffer('ActLimitPanel')
  // Asks for an offer that is already waiting; it must not open twice.
  openOffer('ActNewGiftPanel')
  pass()
  open = []
  pass()
  celebrations.release(fight)
  pass()
  // The screen is free by now, but the module is still missing. The callback must not run before
  // its offer opens.
  expect([opened, note.mock.calls.length]).toEqual([[], 0])
  isLoaded = true
  pass()
  expect([opened, note.mock.calls.length]).toEqual([['ActNewGiftPanel'], 1])
  // Closing the first offer makes room for the second, which has waited since the start.
  open = []
  pass()
  expect(opened).toEqual(['ActNewGiftPanel', 'ActLimitPanel'])
})

test('a lesson that begins while an offer loads cancels it', () => {
  openOffer('ActLimitPanel')
  pass()
  Object.assign(GData.myGuideDataPool, { guideTodoList: [11] })
  isLoaded = true
  // The module is ready, but the lesson is in the way. The offer is dropped for good, as the next
  // pass without a lesson shows.
  pass()
  Object.assign(GData.myGuideDataPool, { guideTodoList: [] })
  pass()
  expect(opened).toEqual([])
})

test('an offer takes no tap that was meant for the home screen, and waits for a pause between taps', () => {
  isLoaded = true
  // Taps once at the start of each second, so the rest between taps does not exceed 1000 ms.
  const tapOn = (seconds: number) => {
    for (let ms = 0; ms < seconds * 1000; ms += 100) {
      if (!(ms % 1000)) touchedAt = clock.now
      clock.advance(100)
    }
  }
  openOffer('ActLimitPanel')
  tapOn(10)
  expect(opened).toEqual([])
  // Two seconds without a tap are pause enough.
  pass()
  expect(opened).toEqual(['ActLimitPanel'])
  open = []
  openOffer('ActNewGiftPanel')
  // The taps go on without a longer pause, yet the offer opens: the wait has a limit, which lies
  // above 10 seconds and within 40.
  tapOn(40)
  expect(opened).toEqual(['ActLimitPanel', 'ActNewGiftPanel'])
})
