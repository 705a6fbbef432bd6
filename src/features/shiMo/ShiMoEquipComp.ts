/*
 * Draws one place of the team and handles taps on it. `setInfo` is called again for each change
 * and compares the new state with the stored one, to decide which animation to play. A place is
 * filled, locked, newly opened or empty, and a tap leads to a different action in each case.
 */
import type { Servitor } from '#gen/proto'
import { ShiMoEquipCompUI } from '#gen/ui/ShiMo'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { noticeText } from '../../common/notice'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'

interface Place {
  servitor?: Servitor
  /** Whether the summoning circle's level has opened the place. */
  isOpen: boolean
}

/** A place in the team. */
export class ShiMoEquipComp extends ShiMoEquipCompUI {
  private readonly look = new ShiMoSkinAdapter()
  private index = 0
  /**
   * State from the last `setInfo`, undefined before the first one.
   */
  private place?: Place
  /** The lock of an open place, which shakes until the player has tapped it. */
  private lock?: AnimationNode

  override onCreate() {
    this.nd_skin.addChild(this.look.rootNode)
    this.on('tap', this.onPlaceTap, this)
  }

  setInfo(index: number, place: Place) {
    const { servitor, isOpen } = place
    // True only when an empty place gets a servitor. The first drawing and the exchange of one
    // servitor for another play no arrival animation.
    const arrives = !!this.place && !this.place.servitor && !!servitor
    // Has to be read before the lock is cleared below, as `showEmpty` needs it to play the opening
    // animation.
    const wasNew = !!this.lock
    this.index = index
    this.place = place
    this.lock?.release()
    this.lock = undefined
    if (servitor) this.showServitor(servitor, arrives)
    else this.showEmpty(isOpen, wasNew)
  }

  private showServitor(servitor: Servitor, arrives: boolean) {
    const pool = GData.myShiMoDataPool
    const { quality } = GData.aaa.sServitorDataPool.getLine(servitor.conf_id)!
    this.c1.page = 2
    this.c2.page = servitor.share_info ? 1 : 0
    this.img_bg.url = `ui://ShiMo/img_xiaotaizi${quality}`
    this.lbl_level.setVar('value', servitor.level).flushVars()
    this.look.setSkin(servitor.skin)
    this.img_red1.visible = this.img_red2.visible = false
    this.img_red3.visible = pool.checkShiMoRankUp(servitor)
    if (arrives) GAnim.playSpineAnimOnce(`dizuochuxian${quality}`, this.nd_skin, 0, 0, null, 0.6)
  }

  private showEmpty(isOpen: boolean, wasNew: boolean) {
    // A new place keeps the look of a locked one, page 0, but with the shaking lock instead of the
    // still picture.
    const isNew = isOpen && this.isNew
    this.c1.page = isOpen && !isNew ? 1 : 0
    this.img_bg.url = 'ui://ShiMo/img_xiaotaizi0'
    this.img_suo.visible = !isOpen
    this.img_red1.visible = isOpen && !isNew && !!GData.myShiMoDataPool.reserve
    this.img_red2.visible = isNew
    this.img_red3.visible = false
    if (isNew) this.lock = GAnim.playSpineAnimLoop('suo1', this.nd_anim)
    else if (isOpen && wasNew) GAnim.playSpineAnimOnce('suo2', this.nd_anim, 0, 0, null, 0.6)
  }

  /** Whether the player hasn't seen yet that the place is open. */
  private get isNew() {
    // With 2 places seen and 3 open, index 2 is new and index 1 is not. Until the player's notes
    // have arrived, the limit is infinite and nothing counts as new.
    return this.index >= (GData.myShiMoDataPool.seenOpen ?? Number.POSITIVE_INFINITY)
  }

  private onPlaceTap() {
    const { servitor, isOpen } = this.place!
    if (servitor) GView.showUI('ShiMoUsePanel', { param: { data: servitor, idx: 1 } })
    else if (!isOpen) {
      // `index` starts at 0 but the lookup counts places from 1, so index 2 asks for 3.
      const value = GData.myMoFaZhenDataPool.getShiMoUnLockLevel(this.index + 1) ?? ''
      GFun.showMessage(noticeText(notices.slotAtCircleLevel, { value }))
    } else if (this.isNew) {
      // Stores the count of all open places, so one tap marks every new place as seen. This
      // precedes the check and the event, so that they come after the change.
      GData.myShiMoDataPool.seeOpen()
      GRedPoint.check(RedPoint.MODULE_SHIMO_CAOZUO)
      GEvent.dispatch('EVENT_SHIMO_EQUIPPED')
    } else {
      // With no suitable servitor at rest the tap does nothing, which matches the hidden
      // `img_red1`.
      const { reserve } = GData.myShiMoDataPool
      if (reserve) GView.showUI('ShiMoUsePanel', { param: { data: reserve, idx: 0 } })
    }
  }
}
