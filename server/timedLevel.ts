import { configGroups, counted, type MyItemData } from '../src/tables'
import { take } from './items'
import type { Player } from './player'
import { refuse, within } from './refusal'

/** A level, with the progress towards the next one. */
export interface Raised {
  level: number
  /** Steps paid towards the next level. */
  exp: number
  /** When the next level is reached, in seconds; 0 while no upgrade is running. */
  until: number
}

interface Rules {
  /** The part of the player's state that contains the level. */
  state(player: Player): Raised
  /** The cost of the next level: the price of a step, the number of steps, and the wait after them in seconds. */
  row(level: number): { cost: readonly MyItemData[]; schedule: number; time: number } | null
  /** Adjusts the wait for this player. */
  wait?(player: Player, seconds: number): number
  /** Sends the new state to the client. */
  send(player: Player): void
}

/** The item that shortens waits, and the number of seconds that it saves. */
const hourglass = () => configGroups('hourglass')[0] as [item: number, seconds: number]

/** Upper limit for the items in one request. */
const most = 10 ** 6

/**
 * A level that is raised in paid steps, followed by a wait, such as that of the summoning circle or the treasure house.
 */
export class TimedLevel {
  constructor(private readonly rules: Rules) {}

  /** Pays a step. Once all steps are paid, the next call begins the wait. */
  raise(player: Player) {
    const state = this.rules.state(player)
    if (state.until) refuse('The wait for the next level has already begun')
    if (!this.rules.row(state.level + 1)) refuse('There is no higher level')
    const { cost, schedule, time } = this.rules.row(state.level)!
    if (state.exp < schedule) {
      take(player, cost[0]!)
      state.exp++
    } else state.until = player.now + (this.rules.wait?.(player, time) ?? time)
    this.rules.send(player)
  }

  /** Uses hourglasses, but never more than the wait needs: some of it has passed since the player chose the number. */
  speedUp(player: Player, item: number, count: number) {
    const [itemid, seconds] = hourglass()
    if (item !== itemid) refuse(`Item ${item} can't shorten a wait`)
    const left = this.rules.state(player).until - player.now
    if (left <= 0) refuse('No wait to shorten')
    const used = Math.min(within(count, 1, most), Math.ceil(left / seconds))
    take(player, counted(itemid, used))
    this.shorten(player, used * seconds)
  }

  /** Shortens the wait, for an ad or a helper. Refuses if there is none, so that nobody pays for nothing. */
  shorten(player: Player, seconds: number) {
    const state = this.rules.state(player)
    if (!state.until) refuse('No wait to shorten')
    state.until -= seconds
    if (state.until <= player.now) this.due(player)
    else this.rules.send(player)
  }

  /** For the feature's `nextAt`. */
  nextAt(player: Player) {
    return this.rules.state(player).until || undefined
  }

  /** For the feature's `due`: reaches the next level. */
  due(player: Player) {
    Object.assign(this.rules.state(player), { level: this.rules.state(player).level + 1, exp: 0, until: 0 })
    this.rules.send(player)
  }
}
