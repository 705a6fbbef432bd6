import { GuideForcePanelUI } from '#gen/ui/Guide'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { Component } from '../../engine/ui'
import { GPlatform } from '../../platform/GPlatform'
import type { Row } from '../../tables'
import { GuideShowType, GuideType } from './GuideConst'
import { type Box, canFollow, cornerOf, findControl, holeAt, sideOfHand } from './guidePlace'

/** Milliseconds between checks whether the player can still follow. */
const watchMs = 100

/**
 * The visible part of a guide: the talking spirit, or a hand that points at a control. It disappears when the player
 * can't follow it. A forced guide then waits, so that the player is never locked in.
 */
export class GuideForcePanel extends GuideForcePanelUI {
  /** Undefined once the guide has ended. */
  private guide?: Row<'Guide'>
  private target?: Component
  private panelName = ''
  /** Last position of the control. */
  private place = ''

  override onCreate() {
    for (const [name, holder] of [
      ['yingdaoguangquan', this.nd_finger],
      ['zhiyin', this.nd_zhiyin],
    ] as const)
      GModule.addDisposeSpineAnim('Guide', GAnim.playSpineAnimLoop(name, holder))
    this.nd_mask.on('tap', this.onMaskTap, this)
    this.btn_close.on('tap', this.skip, this)
    this.lbl_guide.visible = this.lbl_guidedone.visible = GPlatform.isdebuguser
  }

  /** Id of the current guide, if any. */
  get gid() {
    return this.guide?.id
  }

  private get isForced() {
    return this.guide?.graph_type === GuideType.GUIDE_FORCE
  }

  refresh(id: number) {
    this.letGo()
    const guide = GData.aaa.sGuideDataPool.getLine(id)!
    const { performance, bgcolor, chat } = guide
    GLog.logD(`显示引导:${id}`)
    this.guide = guide
    GData.myGuideDataPool.gid = id
    GData.myGuideDataPool.showingForceGuide = this.isForced
    this.reflashGuideDone()
    this.lbl_guide.setVar('value', id).flushVars()
    this.btn_close.visible = guide.guide_type === 1
    this.c1.page = performance
    this.nd_mask.visible = this.isForced || performance === GuideShowType.CHAT
    this.nd_mask.setBgColor(bgcolor)
    this.nd_mask.setHole()
    this.img_guidemask.visible = false
    GTime.loop(watchMs, this, this.watch, null, true)
    if (performance === GuideShowType.CHAT) this.nd_chat.setInfo(chat, () => this.onGuideDone())
    else this.showTarget(guide)
  }

  reflashGuideDone() {
    this.lbl_guidedone.setVar('value', GData.myGuideDataPool.guidedoneList.join(',')).flushVars()
  }

  private showTarget({ target_panel, performance }: Row<'Guide'>) {
    this.panelName = target_panel.split('#')[1] ?? ''
    this.target = findControl(target_panel)
    if (!this.target) return this.removeFromParent()
    // The panel already has a dark mask behind it.
    if (GView.isDimming(this.panelName)) this.nd_mask.setBgColor(0)
    this.target.on(performance === GuideShowType.FINGER ? 'tap' : 'down', this.onGuideDone, this)
    if (!this.isForced) GStage.stage.on('tap', this.onGuideDone, this)
    this.point()
  }

  /** Follows the control, which may move while its menu opens. */
  private point() {
    const { guide, target } = this
    if (!guide || !target) return
    const start = target.pointIn(this)
    const end = target.pointIn(this, target.width, target.height)
    const box: Box = { ...start, width: end.x - start.x, height: end.y - start.y }
    const place = Object.values(box).map(Math.round).join()
    if (place === this.place) return
    this.place = place
    const isFinger = guide.performance === GuideShowType.FINGER
    const [x = box.width / 2, y = box.height / 2] = guide.finger_xy
    const hand = isFinger ? this.nd_finger : this.nd_zhiyin
    hand.setPosition(box.x + x, box.y + y)
    if (isFinger) hand.setScale(sideOfHand(hand.x, this.width), sideOfHand(hand.y, this.height))
    if (!this.isForced) return
    const hole = holeAt(box, guide.graph_wh)
    const corner = isFinger ? cornerOf(target, hole) : 0
    this.nd_mask.setHole(hole, corner)
    const ring = this.img_guidemask
    ring.visible = isFinger
    ring.width = hole.width
    ring.height = hole.height
    ring.element.style.borderRadius = `${corner}px`
    ring.setPosition(hole.x, hole.y)
  }

  private watch() {
    const { guide, target } = this
    if (!guide) return
    if (!canFollow(guide) || (target && findControl(guide.target_panel) !== target)) this.removeFromParent()
    else this.point()
  }

  private onMaskTap() {
    if (this.guide?.performance === GuideShowType.CHAT) this.nd_chat.nextChat()
  }

  onGuideDone() {
    this.end()
  }

  private skip() {
    this.end(true)
  }

  private end(isSkipped = false) {
    const { gid, panelName } = this
    if (!gid) return
    this.letGo()
    GEvent.dispatch('EVENT_GUIDE_DONE', { gid, panelName, isSkipped })
  }

  /** Every way of removing it ends here, a change of scene included. */
  override removeFromParent() {
    const { gid, isForced } = this
    const pool = GData.myGuideDataPool
    // If the player has left, his guides are gone too.
    if (gid && isForced && pool.showingForceGuide) pool.addGuideTodo(gid)
    this.letGo()
    super.removeFromParent()
  }

  private letGo() {
    this.target?.off('tap', this.onGuideDone, this).off('down', this.onGuideDone, this)
    GStage.stage.off('tap', this.onGuideDone, this)
    GTime.clear(this, this.watch)
    this.nd_chat.stop()
    this.guide = this.target = undefined
    this.place = ''
    GData.myGuideDataPool.showingForceGuide = false
  }
}
