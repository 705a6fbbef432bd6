import '../engine/styles/index.css'
import { GData } from '../core/GData'
import { GModule } from '../core/GModule'
import { InitManager } from '../core/InitManager'
import { clock } from '../engine/clock'
import { GRedPoint } from '../hud/GRedPoint'
import { DataCenter } from '../net/DataCenter'
import { GNet } from '../net/GNet'
import { features } from './features'

for (const { modules, pools, hub, redPoints } of features) {
  if (modules) GModule.addFiles(modules)
  if (pools) GData.addPools(pools)
  if (hub) DataCenter.add(hub)
  if (redPoints) GRedPoint.add(redPoints)
}

clock.start()
new InitManager({ platform, report, webLog, net: GNet, redPoint: GRedPoint }).start()
