import type { RespDigDig, RespDigLevel } from '#gen/proto'
import { GData } from '../../../core/GData'
import type { MyItemData, Row } from '../../../tables'
import { EventPool } from '../template/EventPool'

/** So many layers are shown at once, with so many above the current one. */
const shown = 6
const above = 3

/** The dig, as the server has told it. */
export class MyActDigDataPool extends EventPool {
  /** The layer in which the player digs; 0 before the server has said. */
  curLevel = 0
  /** Places of that layer, from 0, that still hold something. */
  openRewardSlot: number[] = []
  /** What the last dig has reached. */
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

  /** What the layer still holds: whoever goes on to the next one loses it. */
  get leftItems(): MyItemData[] {
    const row = GData.aaa.sCavingDataPool.getLine(this.curLevel)
    const items = row ? [...row.show_box, ...row.reward] : []
    return items.filter((_, place) => this.openRewardSlot.includes(place))
  }

  /** The current layer with those around it. */
  getDigShowList(): Row<'Caving'>[] {
    const rows = GData.aaa.sCavingDataPool.getLines()
    const first = Math.min(Math.max(0, this.curLevel - 1 - above), Math.max(0, rows.length - shown))
    return rows.slice(first, first + shown)
  }
}
