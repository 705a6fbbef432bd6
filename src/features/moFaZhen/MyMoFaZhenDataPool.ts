import type { RespEquipGain, RespSummonGate } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { MsgStructAdapter, type MyEquipData } from '../../net/MsgStructAdapter'

/** The summoning circle, and the summoned pieces that wait for the player's decision. */
export class MyMoFaZhenDataPool implements PlayerPool {
  mofazhenInfo: Partial<RespSummonGate> = {}
  /** What was summoned last, as the server sent it; the piece on show comes first. */
  mofazhenequipInfo: RespEquipGain = { equip: [] }
  newEquipData: MyEquipData[] = []
  /** Auto-summon runs. */
  isAuto = false
  /** The circle shows a summon. */
  isSummonAnim = false
  /** The player has seen how many pieces he may summon at once. */
  isMaxAutoNumOpen = false
  /** How many he has chosen. */
  autoSummonSetting1_summonnum = 1

  init() {
    this.mofazhenInfo = {}
    this.onRespEquipGain({ equip: [] })
    this.isAuto = false
    this.isSummonAnim = false
    this.isMaxAutoNumOpen = false
  }

  onRespSummonGate(message: RespSummonGate) {
    this.mofazhenInfo = message
  }

  onRespEquipGain(message: RespEquipGain) {
    this.mofazhenequipInfo = message
    this.newEquipData = message.equip.map(({ equip }) => MsgStructAdapter.getMyEquipData(equip!))
  }

  /** The circle's row in its table. */
  get row() {
    return rowOf(this.level)!
  }

  /** At the highest level the same. */
  get nextRow() {
    return rowOf(this.level + 1) ?? this.row
  }

  get isHighest() {
    return !rowOf(this.level + 1)
  }

  private get level() {
    return this.mofazhenInfo.level ?? 1
  }

  /** How many pieces have come out of the circle with the last answer. */
  getNewEquipSummonDataLenth() {
    return this.mofazhenequipInfo.equip.filter(({ is_summon }) => is_summon === 1).length
  }

  /** The circle's level from which on so many servitors may stand in the team. */
  getShiMoUnLockLevel(count: number) {
    for (let level = 1; rowOf(level); level++) if (rowOf(level)!.upper === count) return level
  }

  getMoFaZhenMaxLevel() {
    let level = 0
    while (rowOf(level + 1)) level++
    return level
  }
}

const rowOf = (level: number) => GData.aaa.sServitorMagicCircleDataPool.getLine(level)
