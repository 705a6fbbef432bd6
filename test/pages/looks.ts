/*
 * Lets a test build layered looks on the stage and read what they show. A test adds a look, waits
 * with `arrived` until the named figures have loaded, and then compares the list from `figuresOf`.
 */
import * as ui from '#gen/ui/Common'
import type { LayeredLook } from '../../src/common/looks/LayeredLook'
import { PvpUnitSkinAdapter } from '../../src/common/looks/PvpUnitSkinAdapter'
import { ShiMoSkinAdapter } from '../../src/common/looks/ShiMoSkinAdapter'
import type { AnimationNode } from '../../src/core/AnimationNode'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { GStage } from '../../src/core/GStage'
import { loadAnimation } from '../../src/engine/anim'
import '../../tools/gallery/startCommon'

function add<Look extends LayeredLook>(look: Look): Look {
  GStage.stage.addChild(look.rootNode).setPosition(375, 600)
  return look
}

/** The figures of a look from back to front, each with its current action. */
const figuresOf = (look: LayeredLook) =>
  (look.rootNode.children.at(-1)!.children as AnimationNode[])
    .sort((a, b) => a.depth - b.depth)
    .map(({ path, element }) => `${path.split('/').at(-1)} ${element.dataset.action}`)

/** Resolves when these figures have loaded and appeared in all looks. */
async function arrived(names: string[]) {
  // The timeout after this lets the looks react first, as callbacks of finished promises run
  // before the next timer.
  await Promise.all(names.map(name => loadAnimation(`unit/${name}`)))
  await new Promise(resolve => setTimeout(resolve))
}

const page = { ui, GData, GEvent, PvpUnitSkinAdapter, ShiMoSkinAdapter, add, figuresOf, arrived }
export type LooksPage = typeof page
// These sit together under the name `page`, not directly on window.
Object.assign(window, { page })
