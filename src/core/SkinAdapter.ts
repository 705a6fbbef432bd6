import { Component } from '../engine/ui'

export enum SkinActionType {
  NONE,
  IDLE,
  WALK,
  ATK,
  HURT,
}

/** Clockwise, starting at the bottom. Directions on the left are drawn as those on the right, mirrored. */
export enum SkinDir {
  DOWN = 1,
  RIGHT_DOWN,
  RIGHT,
  RIGHT_UP,
  UP,
  LEFT_UP,
  LEFT,
  LEFT_DOWN,
}

/** A figure made of animated layers. Subclasses load the layers and play actions on them. */
export class SkinAdapter<Owner = unknown> {
  /** The owner sets its position. */
  readonly rootNode = new Component()
  /** Contains the layers. It is mirrored for directions on the left. */
  protected skinRootNode?: Component
  protected status = SkinActionType.NONE
  orientation = SkinDir.RIGHT

  constructor(protected readonly target?: Owner) {
    this.rootNode.name = '皮肤根节点'
  }

  setClickFunc(_callback: () => void, _caller?: unknown) {}
  setSkin(..._look: unknown[]) {}
  loadSkinComplete() {}
  setOffset(_x: number, _y: number) {}
  setOrientation(_facing: SkinDir) {}
  setAlpha(_alpha: number) {}
  setName(..._name: unknown[]) {}
  setTitle(_title: unknown) {}
  setGray(_gray: boolean) {}
  stopAnim() {}
  reset() {}

  removeSelf() {
    this.rootNode.removeFromParent()
  }

  /** The direction to draw, and the horizontal scale that turns it the right way. */
  getDirAndScaleX(facing: SkinDir): [drawn: SkinDir, scaleX: number] {
    return facing > SkinDir.UP ? [10 - facing, -1] : [facing, 1]
  }

  getPosition() {
    return { x: this.rootNode.x, y: this.rootNode.y }
  }

  setPosition(x: number, y: number) {
    this.rootNode.setPosition(x, y)
  }

  playByType(type: SkinActionType, facing = this.orientation) {
    if (type === SkinActionType.IDLE) this.playIdle(facing)
    else if (type === SkinActionType.WALK) this.playWalk(facing)
    else if (type === SkinActionType.ATK) this.playAtk(facing)
    else if (type === SkinActionType.HURT) this.playHurt(facing)
  }

  playIdle(_facing = this.orientation, _speed = 1) {
    this.status = SkinActionType.IDLE
  }
  playWalk(_facing = this.orientation, _speed = 1) {
    this.status = SkinActionType.WALK
  }
  playAtk(_facing = this.orientation, _speed = 1) {
    this.status = SkinActionType.ATK
  }
  playHurt(_facing = this.orientation, _speed = 1) {
    this.status = SkinActionType.HURT
  }
}
