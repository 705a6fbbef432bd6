import { Wanderers } from '../../../common/looks/Wanderers'
import { GData } from '../../../core/GData'
import type { Component } from '../../../engine/ui'
import { UnitFairy } from './UnitFairy'

const columns = [60, 160, 260, 360, 460, 560]
const rows = [0, 1, 2, 3, 4]
/** Where the lawn begins, and the distance of the last row from its end, in design pixels. */
const [first, margin] = [275, 40]

/** Animates the fairies in the garden. */
export class FairyAnimHelper {
  private readonly fairies
  /** Ids and ranks of the visible fairies. */
  private shown = ''

  constructor(private readonly ground: Component) {
    this.fairies = new Wanderers([], 'startFiaryRandomMove', () => new UnitFairy(ground))
  }

  /** Shows the current fairies. If they are the same as before, they just walk on. */
  refresh() {
    const { gatherers } = GData.myFairyActDataPool
    const company = gatherers.map(({ msg }) => `${msg.id} ${msg.rank}`).join()
    if (company === this.shown) return
    this.shown = company
    // The length of the lawn depends on the screen.
    const gap = (this.ground.height - margin - first) / (rows.length - 1)
    this.fairies.points = columns.flatMap(x => rows.map(row => ({ x, y: first + row * gap })))
    this.fairies.show(gatherers)
    this.fairies.appear(0.8)
  }

  onRemoved() {
    this.shown = ''
    this.fairies.leave()
  }
}
