import { GAnim } from '../../core/GAnim'
import { GTime } from '../../core/GTime'
import { SimpleTool } from '../../core/SimpleTool'
import { SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'
import type { WalkingLook } from './WalkingLook'

/** Milliseconds from one walk about to the next. */
const pause = 6000

/** Somebody who stands about, and now and then goes elsewhere. */
export abstract class Wanderer<Info> {
  abstract readonly skinApt: WalkingLook
  /** Whom it shows; nothing while its place is empty. */
  unitInfo?: Info
  /** The point where it stands, or walks to; -1 for none. */
  curPosIdx = -1
  isMoving = false

  constructor(private readonly ground: Component) {}

  /** Of the light in which it appears. */
  protected abstract get quality(): number

  setInfo(info: Info) {
    const { rootNode } = this.skinApt
    this.unitInfo = info
    this.skinApt.setScale(0.7)
    if (!rootNode.parent) this.ground.addChild(rootNode)
  }

  leave() {
    this.unitInfo = undefined
    this.curPosIdx = -1
    this.isMoving = false
    this.skinApt.removeSelf()
  }

  /** Wherever it was going, it stands here now. */
  appear(x: number, y: number, speed: number) {
    const { skinApt } = this
    this.isMoving = false
    skinApt.setPosition(x, y)
    skinApt.playIdle()
    skinApt.rootNode.depth = y
    GAnim.playSpineAnimOnce(`dizuochuxian${this.quality}`, skinApt.rootNode, 0, 0, null, speed)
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

/** All who wander about on a ground, each at a point of its own. */
export class Wanderers<Info, Unit extends Wanderer<Info> = Wanderer<Info>> {
  private readonly units: Unit[] = []

  constructor(
    public points: readonly { x: number; y: number }[],
    /** Another name for each ground. */
    private readonly timer: string,
    private readonly create: () => Unit,
  ) {}

  get active() {
    return this.units.filter(unit => unit.unitInfo)
  }

  /** By place; an empty one shows nobody. */
  show(infos: readonly (Info | undefined)[]) {
    for (let place = 0; place < Math.max(infos.length, this.units.length); place++) {
      this.units[place] ??= this.create()
      const info = infos[place]
      if (info) this.units[place]!.setInfo(info)
      else this.units[place]!.leave()
    }
  }

  /** Everybody appears at a new point; every few seconds some go elsewhere. */
  appear(speed: number) {
    const places = SimpleTool.randomArrayIdx(this.points, this.active.length)
    for (const unit of this.active) {
      unit.curPosIdx = places.pop()!
      const { x, y } = this.points[unit.curPosIdx]!
      unit.appear(x, y, speed)
    }
    // Who asks his device for little motion sees them stand.
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    if (!isCalm && !GTime.hasTimer(this.timer)) GTime.addTimerEvent(this.timer, pause, this, this.walkAbout)
  }

  /** Nobody looks any more. */
  leave() {
    GTime.removeTimerEvent(this.timer)
    for (const unit of this.units) unit.leave()
  }

  /** Some of those who stand go elsewhere. */
  private walkAbout() {
    const idle = this.active.filter(unit => !unit.isMoving)
    const more = Math.floor(idle.length / 4)
    const count = 3 + (more && SimpleTool.random(1, more))
    for (const unit of SimpleTool.randomArray(idle, Math.min(count, idle.length))) {
      const taken = this.units.map(({ curPosIdx }) => curPosIdx)
      const free = [...this.points.keys()].filter(point => !taken.includes(point))
      unit.curPosIdx = SimpleTool.randomOne(free)!
      const { x, y } = this.points[unit.curPosIdx]!
      unit.moveToBySpeed(x, y)
    }
  }
}
