/*
 * Turns movement orders for the hero into animation: trips to a find and back home both run
 * through one walking routine, which sets his facing, starts the walk and moves the root node. The
 * callback passed along decides whether he idles or digs on arrival.
 */
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { SkinActionType, SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'

/** Where he waits for what the compass says. */
const home = { x: 375, y: 330 }
/** He digs beside the place. */
const reach = 66

/** The hero on the map. He goes to what was found, and digs. */
export class Hunter extends PvpUnitSkinAdapter {
  constructor(private readonly ground: Component) {
    super()
    ground.addChild(this.rootNode)
    this.setScale(0.6)
    this.setPosition(home.x, home.y)
  }

  show() {
    this.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
  }

  comeBack() {
    const { x, y } = this.rootNode
    if (Math.abs(x - home.x) + Math.abs(y - home.y) > 1) this.walk(home.x, home.y, 600)
  }

  goTo(place: Component, milliseconds: number) {
    const { x, y } = place.pointIn(this.ground)
    // He stops short of the place, on the side nearer home. For x = 500 the offset is -66, so he
    // halts at 434 and faces right.
    const side = x > home.x ? -reach : reach
    this.walk(x + side, y + 4, milliseconds, () => {
      this.setOrientation(side < 0 ? SkinDir.RIGHT : SkinDir.LEFT)
      this.playAtk()
    })
  }

  private walk(x: number, y: number, milliseconds: number, onEnd = () => this.playIdle()) {
    const from = this.rootNode.x
    if (Math.abs(x - from) > 1) this.setOrientation(x < from ? SkinDir.LEFT : SkinDir.RIGHT)
    this.act(SkinActionType.WALK, this.orientation)
    this.rootNode.walkTo(x, y, milliseconds, onEnd)
  }
}
