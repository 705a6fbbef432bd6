import { Wanderers } from '../../../common/looks/Wanderers'
import { GData } from '../../../core/GData'
import type { Component } from '../../../engine/ui'
import { UnitFairy } from './UnitFairy'

const columns = [60, 160, 260, 360, 460, 560]
const rows = [0, 1, 2, 3, 4]
/** Where the lawn begins, and how far from its end the last ones stand. */
const [first, margin] = [275, 40]

/** The life in the garden. */
export class FairyAnimHelper {
  private readonly fairies
  /** Who is there, and in which rank. */
  private shown = ''

  constructor(private readonly ground: Component) {
    this.fairies = new Wanderers([], 'startFiaryRandomMove', () => new UnitFairy(ground))
  }

  /** Everybody appears; while the same ones are there, they go on with what they do. */
  refresh() {
    const { gatherers } = GData.myFairyActDataPool
    const company = gatherers.map(({ msg }) => `${msg.id} ${msg.rank}`).join()
    if (company === this.shown) return
    this.shown = company
    // The lawn is as long as the screen allows.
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
