import type { Servitor } from '#gen/proto'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'

/** A servitor of the team, walking about before the circle. */
export class UnitShiMo {
  readonly skinApt = new ShiMoSkinAdapter(this)
  /** What it stands for; nothing while its place in the team is empty. */
  unitInfo?: Servitor
  /** The point where it stands, or walks to; -1 for none. */
  curPosIdx = -1
  isMoving = false

  constructor(private readonly ground: Component) {
    this.skinApt.setScale(0.7)
  }

  setInfo(servitor: Servitor) {
    this.unitInfo = servitor
    this.skinApt.setSkin(servitor.skin)
    if (!this.skinApt.rootNode.parent) this.ground.addChild(this.skinApt.rootNode)
  }

  leave() {
    this.unitInfo = undefined
    this.curPosIdx = -1
    this.isMoving = false
    this.skinApt.removeSelf()
  }

  /** Wherever it was going, it stands here now. */
  setPosition(x: number, y: number) {
    this.isMoving = false
    this.skinApt.setPosition(x, y)
    this.skinApt.playIdle()
    this.skinApt.rootNode.depth = y
  }

  /** Pixels a second. */
  moveToBySpeed(x: number, y: number, speed = 100) {
    const { rootNode } = this.skinApt
    const distance = Math.hypot(x - rootNode.x, y - rootNode.y)
    this.isMoving = true
    this.skinApt.playWalk(rootNode.x < x ? SkinDir.RIGHT : SkinDir.LEFT)
    rootNode.walkTo(x, y, (distance / speed) * 1000, () => {
      this.isMoving = false
      this.skinApt.playIdle()
    })
  }
}
