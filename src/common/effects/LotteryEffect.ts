import { GEvent } from '../../core/GEvent'
import { GTime } from '../../core/GTime'
import { celebrations } from '../rewards/celebrations'

/** Receives the lit slots, possibly with duplicates. Undefined or -1 means that the wheel has finished. */
type WheelDrawer = (lit?: number[] | -1) => void

const timer = 'LotteryEffect'
const fastestMs = 50
const slowestMs = 500
/** The wheel slows down this many steps before its first stop. */
const lastStretch = 5

let slots = 0
let laps = 0
let draw: WheelDrawer | undefined
/** Whether the end is still to be reported. */
let isOn = false
let targets: number[] = []
/** Lit slots. The last one moves, the others have stopped. */
let lit: number[] = []
let steps = 0
let firstStop = 0
let interval = 0

/**
 * The light that runs round a lottery wheel and stops on the prize. There is one wheel at a time. While it turns,
 * rewards and a fight that it has triggered wait.
 */
export const LotteryEffect = {
  init(slotCount: number, lapCount: number, caller: unknown, drawer: WheelDrawer) {
    LotteryEffect.dispose()
    slots = slotCount
    laps = lapCount
    draw = drawer.bind(caller)
  },

  start(won: number[]) {
    GTime.clearAll(LotteryEffect)
    isOn = true
    targets = [...new Set(won)].filter(slot => slot >= 0 && slot < slots)
    lit = [0]
    steps = 0
    firstStop = laps * slots + (targets[0] ?? 0)
    interval = fastestMs
    celebrations.hold(LotteryEffect)
    GTime.addTimerEvent(timer, interval, LotteryEffect, step)
  },

  skipAnim() {
    GEvent.dispatch('EVENT_LOTTERY_EFFECT_END')
    GTime.removeTimerEvent(timer)
    celebrations.release(LotteryEffect)
  },

  stop(disposes = false) {
    if (disposes) LotteryEffect.dispose()
  },

  dispose() {
    LotteryEffect.skipAnim()
    GTime.clearAll(LotteryEffect)
    const last = isOn ? draw : undefined
    isOn = false
    draw = undefined
    last?.()
  },
}

function step() {
  draw?.([...lit])
  const left = firstStop - steps
  if (left > lastStretch) return advance()
  if (!targets.length) return finish()
  // The remaining targets follow almost at once.
  interval = left < 0 ? 1 : Math.min(interval + fastestMs, slowestMs)
  GTime.addTimerEvent(timer, interval, LotteryEffect, step)
  if (lit.at(-1) !== targets[0]) return advance()
  lit.push(targets.shift()!)
  if (targets.length > 1) advance()
}

function advance() {
  lit.push((lit.pop()! + 1) % slots)
  steps++
}

function finish() {
  LotteryEffect.skipAnim()
  GTime.once(1000, LotteryEffect, () => {
    isOn = false
    draw?.(-1)
  })
}
