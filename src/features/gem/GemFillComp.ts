import type { GemSlot } from '#gen/proto'
import { GemFillCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { boardSize } from '../../tables'
import { moveGem } from './board'

/** Size of a cell in design pixels. */
export const cellSize = 76

/** The board of the current scheme. Shows the player's changes at once, until the server's answer replaces them. */
export class GemFillComp extends GemFillCompUI {
  private slots: GemSlot[] = []
  /**
   * Id of the gem that the player is dragging off the board; 0 for none. It is hidden on the board until he drops it.
   */
  private lifted = 0
  private canLift = false

  /** Shows the server's version of the board. A gem that the player is dragging stays hidden. */
  setInfo() {
    this.slots = []
    for (const { slot, gem } of GData.myGemDataPool.getDefaultFangAn()?.info ?? [])
      this.slots = moveGem(this.slots, gem, slot) ?? this.slots
    this.draw()
  }

  changeState(canLift: boolean) {
    this.canLift = canLift
    this.draw()
  }

  /** Hides a gem on the board while the player is dragging it. 0 shows all gems. */
  lift(gem: number) {
    this.lifted = gem
    this.draw()
  }

  /** Puts the corner of a gem on a cell, or removes the gem with cell -1. Returns whether the board has changed. */
  AddGem(cell: number, gem: number): boolean {
    const slots = moveGem(this.slots, gem, cell)
    this.slots = slots ?? this.slots
    this.lifted = 0
    this.draw()
    return !!slots
  }

  clear() {
    this.slots = []
    this.draw()
  }

  getGemSlots(): GemSlot[] {
    return this.slots
  }

  /** Leaves out unknown gems: until the server has sent the board, it may still hold those of the previous player. */
  private draw() {
    const pool = GData.myGemDataPool
    const known = this.slots.filter(({ gem }) => pool.getGem(gem))
    this.ls_gems.show(known, (view, { slot, gem }) => {
      view.setInfo(pool.getGem(gem)!)
      view.visible = gem !== this.lifted
      view.draggable = this.canLift
      Object.assign(view.element.style, {
        left: `${(slot % boardSize) * cellSize}px`,
        top: `${Math.floor(slot / boardSize) * cellSize}px`,
      })
    })
  }
}
