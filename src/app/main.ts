/*
 * Starts the client. What the features declare goes into the registries of modules, panels, pools,
 * message handlers and red points first, and the clock and `InitManager` start after that, so
 * start-up finds them filled.
 */
import '../engine/styles/index.css'
import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { GModule } from '../core/GModule'
import { InitManager } from '../core/InitManager'
import { clock } from '../engine/clock'
import { GRedPoint } from '../hud/GRedPoint'
import { commonHub } from '../net/commonHub'
import { DataCenter } from '../net/DataCenter'
import { GNet } from '../net/GNet'
import { GPlatform } from '../platform/GPlatform'
import { redPoints } from '../platform/redPoints'
import { services } from '../platform/services'
import { features } from './features'

Object.assign(redPoints, { check: GRedPoint.check, show: GRedPoint.show })
DataCenter.add(commonHub)
// Inside the loop, `redPoints` is the feature's own field and hides the imported object that was
// filled above.
for (const { modules, panels, pools, hub, redPoints } of features) {
  if (modules) GModule.addFiles(modules)
  if (panels) GModule.addPanels(panels)
  if (pools) GData.addPools(pools)
  if (hub) DataCenter.add(hub)
  if (redPoints) GRedPoint.add(redPoints)
}

// In a published build, the client's own log belongs to the console's details.
if (import.meta.env.PROD && GPlatform.isWeb()) GLog.toHost = text => console.debug(text)

// Not awaited: start-up goes on while this module loads.
if (import.meta.env.DEV) import('./development')

clock.start()
new InitManager({ ...services, net: GNet, redPoint: GRedPoint }).start()
