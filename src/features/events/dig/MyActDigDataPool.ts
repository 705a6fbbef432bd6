import type { RespDigDig, RespDigLevel } from '#gen/proto'
import { GData } from '../../../core/GData'
import type { MyItemData, Row } from '../../../tables'
import { EventPool } from '../template/EventPool'

/** Number of visible layers, and how many of them are above the current one. */
const shown = 6
const above = 3

/** The server's data about the dig. */
export class MyActDigDataPool extends EventPool {
  /** The player's current layer; 0 before the server has sent it. */
  curLevel = 0
  /** Indexes of the items that this layer still holds. */
  openRewardSlot: number[] = []
  /** Index of the item that the last dig has found. */
  rewardSlot = 0

  constructor() {
    super('dig')
  }

  override init() {
    super.init()
    this.curLevel = 0
    this.openRewardSlot = []
    this.rewardSlot = 0
  }

  onRespDigLevel({ level, slots }: RespDigLevel) {
    this.curLevel = level
    this.openRewardSlot = slots
  }

  onRespDigDig({ level, reward_slot, slots }: RespDigDig) {
    this.curLevel = level
    this.rewardSlot = reward_slot
    this.openRewardSlot = slots
  }

  /** The items that the layer still holds. A player who goes on to the next layer loses them. */
  get leftItems(): MyItemData[] {
    const row = GData.aaa.sCavingDataPool.getLine(this.curLevel)
    const items = row ? [...row.show_box, ...row.reward] : []
    return items.filter((_, place) => this.openRewardSlot.includes(place))
  }

  /** The current layer and those around it. */
  getDigShowList(): Row<'Caving'>[] {
    const rows = GData.aaa.sCavingDataPool.getLines()
    const first = Math.min(Math.max(0, this.curLevel - 1 - above), Math.max(0, rows.length - shown))
    return rows.slice(first, first + shown)
  }
}
