/**
 * Walks a target along one segment at a time. `setStartInfo` splits the speed into its two axes,
 * and each `onMove` adds a step, rounds it down and reports the position. The end is checked
 * before a step, so the call that returns true moves nothing and drops the segment.
 */
interface Segment {
  fromX: number
  fromY: number
  toX: number
  toY: number
  /** Pixels per unit of the time passed to `onMove`. */
  speed: number
}

interface Walker {
  onMoveStep(x: number, y: number): void
}

/** Moves in a straight line, in whole pixels. The last step may overshoot. */
export class MoveByPoint {
  private target?: Walker
  private way?: Segment
  private x = 0
  private y = 0
  /** Remainder of the rounding. */
  private restX = 0
  private restY = 0
  private speedX = 0
  private speedY = 0
  /**
   * Makes a segment of zero length report its position once before it counts as done.
   */
  private isFirst = true
  private scaleX = 1
  private scaleY = 1

  init({ target }: { target: Walker }) {
    this.target = target
  }

  setStartInfo(way: Segment) {
    const dx = way.toX - way.fromX
    const dy = way.toY - way.fromY
    const distance = Math.hypot(dx, dy)
    Object.assign(this, { way, x: way.fromX, y: way.fromY, restX: 0, restY: 0, isFirst: true })
    // A distance of 0 gives speed 0 instead of NaN. From 0,0 to -6,8 at speed 5 the distance is
    // 10, and the speeds are -3 and 4.
    this.speedX = distance && (way.speed * dx) / distance
    this.speedY = distance && (way.speed * dy) / distance
  }

  /**
   * The scale outlasts a segment, as `setStartInfo` does not reset it.
   */
  setMoveSpeedScale(scaleX = 1, scaleY = 1) {
    this.scaleX = scaleX
    this.scaleY = scaleY
  }

  getMoveSpeedScale() {
    return { scaleX: this.scaleX, scaleY: this.scaleY }
  }

  /** Takes one step. Returns true when none is left. */
  onMove(time: number): boolean {
    if (!this.way || (!this.isFirst && this.checkMoveDone())) {
      this.way = undefined
      return true
    }
    this.isFirst = false
    const x = this.x + this.restX + this.speedX * time * this.scaleX
    const y = this.y + this.restY + this.speedY * time * this.scaleY
    this.x = Math.floor(x)
    this.y = Math.floor(y)
    // The cut-off part goes into the next step; without it, a speed of 0.4 would stay at 0
    // forever. With it, 0.4, 0.8 and 1.2 give 0, 0 and 1.
    this.restX = x - this.x
    this.restY = y - this.y
    this.target?.onMoveStep(this.x, this.y)
    return false
  }

  checkMoveDone(): boolean {
    const { way } = this
    return !way || (isPast(this.x, way.toX, this.speedX) && isPast(this.y, way.toY, this.speedY))
  }
}

/**
 * An axis without distance has speed 0 and already stands at its end, so `<=` holds and it does
 * not delay the other axis.
 */
const isPast = (at: number, end: number, speed: number) => (speed > 0 ? at >= end : at <= end)
