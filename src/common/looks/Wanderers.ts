import { GAnim } from '../../core/GAnim'
import { GTime } from '../../core/GTime'
import { SimpleTool } from '../../core/SimpleTool'
import { SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'
import type { WalkingLook } from './WalkingLook'

/** Milliseconds between walks. */
const pause = 6000

/** A figure that stands around, and sometimes walks to another point. */
export abstract class Wanderer<Info> {
  abstract readonly skinApt: WalkingLook
  /** The unit that it shows; undefined while its place is empty. */
  unitInfo?: Info
  /** Index of the point where it stands or walks to, -1 for none. */
  curPosIdx = -1
  isMoving = false

  constructor(private readonly ground: Component) {}

  /** Quality that colours the light effect of its appearance. */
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

  /** Places it at once, and ends its walk. */
  appear(x: number, y: number, speed: number) {
    const { skinApt } = this
    this.isMoving = false
    skinApt.setPosition(x, y)
    skinApt.playIdle()
    skinApt.rootNode.depth = y
    GAnim.playSpineAnimOnce(`dizuochuxian${this.quality}`, skinApt.rootNode, 0, 0, null, speed)
  }

  /** Design pixels per second. */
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

/** All wanderers of an area, each at a point of its own. */
export class Wanderers<Info, Unit extends Wanderer<Info> = Wanderer<Info>> {
  private readonly units: Unit[] = []

  constructor(
    public points: readonly { x: number; y: number }[],
    /** Timer name, unique for each area. */
    private readonly timer: string,
    private readonly create: () => Unit,
  ) {}

  get active() {
    return this.units.filter(unit => unit.unitInfo)
  }

  /** Units by place. An undefined entry leaves its place empty. */
  show(infos: readonly (Info | undefined)[]) {
    for (let place = 0; place < Math.max(infos.length, this.units.length); place++) {
      this.units[place] ??= this.create()
      const info = infos[place]
      if (info) this.units[place]!.setInfo(info)
      else this.units[place]!.leave()
    }
  }

  /** Places everybody at a new point. From then on, some of them walk elsewhere every few seconds. */
  appear(speed: number) {
    const places = SimpleTool.randomArrayIdx(this.points, this.active.length)
    for (const unit of this.active) {
      unit.curPosIdx = places.pop()!
      const { x, y } = this.points[unit.curPosIdx]!
      unit.appear(x, y, speed)
    }
    // With reduced motion they stand still.
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    if (!isCalm && !GTime.hasTimer(this.timer)) GTime.addTimerEvent(this.timer, pause, this, this.walkAbout)
  }

  /** Stops the walks when the screen closes. */
  leave() {
    GTime.removeTimerEvent(this.timer)
    for (const unit of this.units) unit.leave()
  }

  /** Sends some of the standing ones elsewhere. */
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
