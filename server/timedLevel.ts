import { configGroups, counted, type MyItemData } from '../src/tables'
import { take } from './items'
import type { Player } from './player'
import { refuse, within } from './refusal'

/** How far something has been raised. */
export interface Raised {
  level: number
  /** Steps paid towards the next level. */
  exp: number
  /** When the next level is there, in seconds; 0 while nothing is on its way. */
  until: number
}

interface Rules {
  /** The part of the player's state that holds it, whatever else is in there. */
  state(player: Player): Raised
  /** What the next level takes: the price of a step, the steps, and then the wait in seconds. */
  row(level: number): { cost: readonly MyItemData[]; schedule: number; time: number } | null
  /** The wait as it is for this player. */
  wait?(player: Player, seconds: number): number
  /** Tells the client. */
  send(player: Player): void
}

/** The item that shortens every wait, and by how many seconds. */
const hourglass = () => configGroups('hourglass')[0] as [item: number, seconds: number]

/** Nobody asks for more at once. */
const most = 10 ** 6

/** What is raised step by step for a price, and then takes its time: the summoning circle, the treasure house. */
export class TimedLevel {
  constructor(private readonly rules: Rules) {}

  /** Pays a step. After the last one, the next call begins the wait. */
  raise(player: Player) {
    const state = this.rules.state(player)
    if (state.until) refuse('The next level is on its way')
    if (!this.rules.row(state.level + 1)) refuse('There is no higher level')
    const { cost, schedule, time } = this.rules.row(state.level)!
    if (state.exp < schedule) {
      take(player, cost[0]!)
      state.exp++
    } else state.until = player.now + (this.rules.wait?.(player, time) ?? time)
    this.rules.send(player)
  }

  /** Uses up hourglasses, but none that the wait does not need: some of it has passed since the player chose. */
  speedUp(player: Player, item: number, count: number) {
    const [itemid, seconds] = hourglass()
    if (item !== itemid) refuse(`Item ${item} shortens nothing`)
    const left = this.rules.state(player).until - player.now
    if (left <= 0) refuse('Nothing to shorten')
    const used = Math.min(within(count, 1, most), Math.ceil(left / seconds))
    take(player, counted(itemid, used))
    this.shorten(player, used * seconds)
  }

  /** For what an ad or a helper takes off. Refused when nothing is on its way, so that nobody pays for it. */
  shorten(player: Player, seconds: number) {
    const state = this.rules.state(player)
    if (!state.until) refuse('Nothing to shorten')
    state.until -= seconds
    if (state.until <= player.now) this.due(player)
    else this.rules.send(player)
  }

  /** For the feature's `nextAt`. */
  nextAt(player: Player) {
    return this.rules.state(player).until || undefined
  }

  /** For the feature's `due`: the next level is there. */
  due(player: Player) {
    Object.assign(this.rules.state(player), { level: this.rules.state(player).level + 1, exp: 0, until: 0 })
    this.rules.send(player)
  }
}
