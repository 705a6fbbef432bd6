/** Loads the game's tables and the module Common without a server. Both are ready after an import of this file. */
import { common } from '../../src/common/feature'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { GView } from '../../src/core/GView'
import { SceneManager } from '../../src/core/SceneManager'
import { clock } from '../../src/engine/clock'
import { ads } from '../../src/features/ads/feature'
import { role } from '../../src/features/role/feature'
import { guide } from '../../src/hud/guide/feature'

GStage.init(new SceneManager())
GView.init()
clock.start()
GData.addPools({ ...common.pools, ...ads.pools, ...role.pools, ...guide.pools })
GModule.addFiles(common.modules!)
await new Promise<void>(resolve => {
  // The tables come first, then the module.
  const onStep = () => (GModule.getModule('Common') ? resolve() : GModule.call('Common'))
  GEvent.on('CORE_INIT_STEP_COMPLETE', null, onStep)
  GData.init()
})
GData.initDynamicData()
