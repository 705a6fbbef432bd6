/*
 * Starts the core with the common and guide features but without the rest of the game, and puts
 * its objects on window once everything has loaded. Tests can therefore take their presence on
 * window as the sign that the page is ready.
 */
import { common } from '../../src/common/feature'
import { flightPlaces } from '../../src/common/rewards/flightPlaces'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { GFun } from '../../src/core/GFun'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { GView } from '../../src/core/GView'
import { Handler } from '../../src/core/Handler'
import { SceneManager } from '../../src/core/SceneManager'
import { clock } from '../../src/engine/clock'
import { Component } from '../../src/engine/ui'
import { guide } from '../../src/hud/guide/feature'

/** Pretends that the server gives these items, ten times the id of each. */
function gain(op: number, ids: number[], special: number[] = []) {
  // Ids 2 and 3 become 20 and 30 pieces.
  const items = (ids: number[]) => ids.map(id => ({ clazz: 1, id, num: 10 * id }))
  GEvent.dispatch('EVENT_COMMON_REWARD', { op, items: items(ids), sp: items(special) })
}

const page = { clock, Component, GData, GEvent, GFun, GModule, GStage, GView, Handler, flightPlaces, gain }
export type CommonPage = typeof page

GStage.init(new SceneManager())
GView.init()
clock.start()
GData.addPools({ ...common.pools, ...guide.pools })
GModule.addFiles(common.modules!)
/**
 * Runs after each loading step. The first run requests the module and returns; a later one finds
 * it, stops listening and finishes the setup.
 */
const onStep = () => {
  // The tables load first, then the module.
  if (!GModule.getModule('Common')) return GModule.call('Common')
  GEvent.off('CORE_INIT_STEP_COMPLETE', page, onStep)
  GData.initDynamicData()
  Object.assign(window, page)
}
// Listens before init starts the loading, so that no step is missed.
GEvent.on('CORE_INIT_STEP_COMPLETE', page, onStep)
GData.init()
