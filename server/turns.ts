import type { Player } from './player'

/**
 * Midnight comes for all players at once. They are updated one after the other, so that requests are answered in
 * between. A player who sends a request is updated before it: see `Player.answer`.
 */
export class Turns {
  private readonly waiting = new Set<Player>()
  isBusy = false

  add(player: Player) {
    this.waiting.add(player)
    if (!this.isBusy) this.next()
  }

  /** The player has been updated already, or is away. */
  drop(player: Player) {
    this.waiting.delete(player)
  }

  private readonly next = () => {
    const [player] = this.waiting
    this.isBusy = !!player
    if (!player) return
    this.waiting.delete(player)
    setImmediate(this.next)
    player.proceed()
  }
}
