/*
 * Carries a gem from the bag or the board until the player drops it. `take` marks or hides the gem
 * at its source, and `drop` turns the final position into a cell and dispatches 'EVENT_ADD_GEM',
 * on which `GemPanel` changes the board. `setInfo` must have supplied the board before.
 */
import { GemDragCompUI } from '#gen/ui/Gem'
import { GEvent } from '../../core/GEvent'
import { boardSize } from '../../tables'
import { GemComp } from './GemComp'
import { cellSize, type GemFillComp } from './GemFillComp'
import type { GemLargeComp } from './GemLargeComp'

/** The gem that the player is dragging. */
export class GemDragComp extends GemDragCompUI {
  private board!: GemFillComp
  /**
   * Set only while the gem comes from the bag.
   */
  private tile?: GemComp

  override onCreate() {
    this.nd_drag.visible = false
    this.nd_drag.on('dragend', this.drop, this)
  }

  setInfo(board: GemFillComp) {
    this.board = board
  }

  /** Starts dragging from the gem's current place on the screen. */
  take(view: GemComp | GemLargeComp) {
    this.nd_drag.setInfo(view.gem)
    this.nd_drag.visible = true
    this.nd_drag.moveTo(view)
    if (view instanceof GemComp) {
      this.tile = view
      view.setUsing(true)
    } else this.board.lift(view.gem.id)
    this.nd_drag.startDrag()
  }

  /** Snaps the gem's top left corner to the nearest cell. */
  private drop() {
    // Half a cell is added so that rounding down finds the nearest cell: a corner at 100 gives 138
    // / 76, column 1, and one at 120 gives 156 / 76, column 2.
    const { x, y } = this.nd_drag.pointIn(this.board, cellSize / 2, cellSize / 2)
    const [column, row] = [Math.floor(x / cellSize), Math.floor(y / cellSize)]
    // Tests the corner's cell only, not the gem's other cells.
    const isOnBoard = Math.min(column, row) >= 0 && Math.max(column, row) < boardSize
    this.tile?.setUsing(false)
    // Otherwise the next gem lifted from the board would reset this tile again.
    this.tile = undefined
    this.nd_drag.visible = false
    GEvent.dispatch('EVENT_ADD_GEM', {
      pos: isOnBoard ? row * boardSize + column : -1,
      id: this.nd_drag.gem.id,
    })
  }
}
