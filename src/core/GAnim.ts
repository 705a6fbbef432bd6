import { loadAnimation } from '../engine/anim'
import type { Component } from '../engine/ui'
import { AnimationNode, type ShowOptions } from './AnimationNode'
import { GData } from './GData'
import { GLog } from './GLog'
import type { Handler } from './Handler'

const frameEffects = 'uieffect/'
const spineEffects = 'uieffectspine/'
const frameUnits = 'unit/'
const spineUnits = 'unitspine/'

/** `complete` runs at the end, or after the first pass of a loop. A speed of 2 is twice as fast. */
type Place = [parent: Component, x?: number, y?: number, complete?: Handler | null, speed?: number]

/**
 * Plays effects at a point of a component, and creates the figures of units. Effects that play "once" remove themselves
 * unless the function's name contains `NoRecover`. Everything else stays until it is recovered.
 */
export class GAnim {
  static playUIAnimOnce(name: string, ...place: Place) {
    return showEffect(frameEffects + name, place, { leaves: true })
  }
  static playUIAnimOnceNoRecover(name: string, ...place: Place) {
    return showEffect(frameEffects + name, place)
  }
  /** It never ends, so it takes no callback. */
  static playUIAnimLoop(name: string, parent: Component, x?: number, y?: number) {
    return showEffect(frameEffects + name, [parent, x, y], { loop: true })
  }

  static playSpineAnimOnce(name: string, ...place: Place) {
    return showEffect(spineEffects + name, place, { leaves: true })
  }
  static playSpineAnimActiveOnce(name: string, action: string, ...place: Place) {
    return showEffect(spineEffects + name, place, { leaves: true }, action)
  }
  static playSpineAnimOnceNoRecover(name: string, ...place: Place) {
    return showEffect(spineEffects + name, place)
  }
  static playSpineAnimLoop(name: string, ...place: Place) {
    return showEffect(spineEffects + name, place, { loop: true })
  }
  static playSpineAnimActiveLoop(name: string, action: string, ...place: Place) {
    return showEffect(spineEffects + name, place, { loop: true }, action)
  }
  static playSpineAnimActiveSkinLoop(name: string, action: string, skin: string, ...place: Place) {
    return showEffect(spineEffects + name, place, { loop: true, skin }, action)
  }

  static preLoadAnim(names: string[], complete?: Handler, progress?: Handler) {
    preload(frameEffects, names, complete, progress)
  }
  static preLoadAnimSpine(names: string[], complete?: Handler, progress?: Handler) {
    preload(spineEffects, names, complete, progress)
  }

  /** Creates a figure for the caller to place. `complete` receives it once it has loaded. */
  static getUnitAnimNode(body: string, actions?: string[], loops?: boolean[], complete?: Handler) {
    return makeUnit(frameUnits, body, actions, loops, node => complete?.runWith(node))
  }

  /** Creates a figure, adds it to the parent once it has loaded, and passes it to `complete`. */
  static getUnitAnimSpineNode(
    body: string,
    actions: string[] | undefined,
    loops: boolean[] | undefined,
    parent: Component,
    complete?: Handler,
  ) {
    return makeUnit(spineUnits, body, actions, loops, node => {
      parent.addChild(node)
      complete?.runWith(node)
    })
  }

  static recover(node: AnimationNode) {
    node.release()
  }
  static recoverSpine(node: AnimationNode) {
    node.release()
  }
}

function showEffect(path: string, place: Place, options: ShowOptions = {}, action = 'animation') {
  const [parent, x = 0, y = 0, complete, speed] = place
  const node = parent.addChild(new AnimationNode(path))
  node.setPosition(x, y)
  node.show(action, { ...options, complete, speed })
  return node
}

function preload(folder: string, names: string[], complete?: Handler, progress?: Handler) {
  let done = 0
  const loads = names.map(async name => {
    await loadAnimation(folder + name)
    progress?.runWith([++done, names.length])
  })
  Promise.all(loads).then(() => complete?.run())
}

/** By default the actions are those of the body's row, and only the idle action loops. */
function makeUnit(
  folder: string,
  body: string,
  actions: string[] | undefined,
  loops: boolean[] | undefined,
  onLoaded: (node: AnimationNode) => void,
) {
  const row = GData.aaa.sBodyDataPool.getLine(body)
  const skin = row && row.skin_path !== '-1' ? `${row.skin_path}/` : ''
  if (folder === spineUnits && !skin) GLog.logE(`body表没有配置皮肤${body}`)
  const names = actions ?? row?.body_act ?? []
  const node = new AnimationNode(`${folder}${skin}${body}`)
  node.setActionLoops(names, loops ?? names.map(name => name === 'idle'))
  loadAnimation(node.path).then(() => {
    if (!node.disposed) onLoaded(node)
  })
  return node
}
