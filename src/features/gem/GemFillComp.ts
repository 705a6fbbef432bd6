import type { GemSlot } from '#gen/proto'
import { GemFillCompUI } from '#gen/ui/Gem'
import { GData } from '../../core/GData'
import { boardSize } from '../../tables'
import { moveGem } from './board'

/** Size of a cell. */
export const cellSize = 76

/** The board of the scheme in use. What the player does shows at once; the server's answer counts. */
export class GemFillComp extends GemFillCompUI {
  private slots: GemSlot[] = []
  /** The gem that the player has lifted off the board: its cells are free until he lets go. */
  private lifted = 0
  private canLift = false

  /** Shows the board as the server has it. A gem in hand stays there. */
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

  /** Takes a gem off the board for as long as the player holds it; 0 when he holds none. */
  lift(gem: number) {
    this.lifted = gem
    this.draw()
  }

  /** Lays a gem with its corner on a cell, or takes it away with -1. Whether the board is another one now. */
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

  /** Before it is told what lies there, the board may still hold gems of the last player. */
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
