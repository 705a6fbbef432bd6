/*
 * Prepares a page on which a test can open modules by hand and put a single item icon on the scene
 * layer, with the pools and the mail panels registered beforehand.
 */
import './common'
import { IconItemUI } from '#gen/ui/Common'
import { GData } from '../../src/core/GData'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { ads } from '../../src/features/ads/feature'
import { mail } from '../../src/features/mail/feature'
import { role } from '../../src/features/role/feature'
import type { MyItemData } from '../../src/tables'

/** Shows one icon on the stage, with this item. */
function showIcon(item: MyItemData) {
  const scene = GStage.getLayer('scene')
  for (const icon of scene.children) icon.removeFromParent()
  scene.addChild(IconItemUI.create()).setInfo(item)
}

const page = { GModule, showIcon }
export type TipsPage = typeof page

// If two features had a pool under the same key, the later one here would win.
GData.addPools({ ...ads.pools, ...mail.pools, ...role.pools })
GModule.addPanels(mail.panels!)
Object.assign(window, page)
