import type { Player } from './player'

/**
 * Midnight comes to all players in the same moment. Each has his turn then, and others are answered in between. Who asks
 * for something before his turn is brought up to date first: see `Player.answer`.
 */
export class Turns {
  private readonly waiting = new Set<Player>()
  isBusy = false

  add(player: Player) {
    this.waiting.add(player)
    if (!this.isBusy) this.next()
  }

  /** He has been brought up to date already, or is gone. */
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
