import type { RespStone } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { MyItemData } from '../../tables'

/** Raw stones, and the points for opening them. */
export class MyYuanShiDataPool implements PlayerPool {
  stoneInfo?: RespStone

  init() {
    this.stoneInfo = undefined
  }

  onRespStone(message: RespStone) {
    this.stoneInfo = message
  }

  private get kinds() {
    return GData.aaa.sRoughDataPool.getLines()
  }

  /** The item for a kind of stone. Kinds count from 0 here. */
  getStoneItemByIdx(index: number): MyItemData {
    return this.kinds[index]!.cost[0]!
  }

  /** How many stones of a kind the player has. */
  countOf(index: number): number {
    return GData.myUserInfoPool.getRes(this.getStoneItemByIdx(index).itemid).count
  }

  getAllStoneNum(): number {
    return this.kinds.reduce((sum, _, index) => sum + this.countOf(index), 0)
  }

  /** The next reward for points; null before the server has sent them. */
  get prize() {
    const { score = 0, score_level = 0 } = this.stoneInfo ?? {}
    const row = GData.aaa.sRoughIntegralDataPool.getLine(score_level)
    if (!row) return null
    return { score, full: row.integral, missing: Math.max(0, row.integral - score), item: row.reward[0]! }
  }
}
