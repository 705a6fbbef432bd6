/*
 * Flies a temporary picture of a piece from the open summoning panel to an equipment slot in one
 * second, then removes it and tells the caller.
 */
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { SFTween } from '../../core/SFTween'
import type { Component } from '../../engine/ui'
import { Picture } from '../../engine/ui'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { MainHUDPanel } from './MainHUDPanel'

const flightMs = 1000

/** Animates a summoned piece from the circle to its slot. Returns false when the circle is not visible. */
export function flyIntoSlot(piece: MyEquipData, slot: Component, onEnd: () => void): boolean {
  const start = GView.getUI('MoFaZhenPanel', false)?.baseui.getChild('img_equipicon')
  const info = GData.myBagInfoPool.getEquipStaticInfo(piece)
  // Nothing has been added yet, and `onEnd` will not be called, so the caller has to go on by
  // itself.
  if (!start || !info) return false
  const picture = MainHUDPanel.instance.baseui.addChild(new Picture())
  picture.touchable = false
  picture.width = slot.width
  picture.height = slot.height
  picture.url = `ui://IconEquip/${info.icon}`
  // Stage coordinates are common to both ends, which lie in different panels.
  const from = start.toStage()
  const to = slot.toStage()
  picture.setPosition(from.x, from.y)
  SFTween.To(picture, { x: to.x, y: to.y }, flightMs).OnComplete(() => {
    picture.dispose()
    onEnd()
  })
  return true
}
