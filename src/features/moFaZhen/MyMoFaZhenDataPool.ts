import type { RespEquipGain, RespSummonGate } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { MsgStructAdapter, type MyEquipData } from '../../net/MsgStructAdapter'
import { circleWait } from '../../tables'
import { Summons } from './Summons'

/** The summoning circle, and the summoned pieces that wait for the player's decision. */
export class MyMoFaZhenDataPool implements PlayerPool {
  mofazhenInfo: Partial<RespSummonGate> = {}
  /** The waiting pieces as the server describes them. The one that the dialog shows comes first. */
  mofazhenequipInfo: RespEquipGain = { equip: [] }
  newEquipData: MyEquipData[] = []
  private answer: RespEquipGain = { equip: [] }
  /** Pieces that the player has worn or sold. The server may still list them until it has answered. */
  private readonly decided = new Set<number>()
  /** Controls everything between a tap on the circle and the last decision. */
  readonly summons = new Summons(this)
  /** Whether the player has seen how many pieces he can summon at once. */
  isMaxAutoNumOpen = false

  init() {
    this.mofazhenInfo = {}
    this.onRespEquipGain({ equip: [] })
    this.summons.init()
    this.isMaxAutoNumOpen = false
  }

  onRespSummonGate(message: RespSummonGate) {
    this.mofazhenInfo = message
  }

  onRespEquipGain(message: RespEquipGain) {
    this.answer = message
    const waiting = new Set(message.equip.map(({ equip }) => equip!.id))
    // The server answers in order. Pieces after the first one that it still lists may come only with a later answer.
    for (const id of this.decided) {
      if (waiting.has(id)) break
      this.decided.delete(id)
    }
    this.show()
  }

  /** Hides pieces that have been worn or sold, without waiting for the answer: the server handles requests in order. */
  decide(...ids: number[]) {
    for (const id of ids) this.decided.add(id)
    this.show()
  }

  /** The server has refused a decision, or a lost connection has swallowed it: shows these pieces again. */
  recall(...ids: number[]) {
    for (const id of ids) this.decided.delete(id)
    this.show()
    this.summons.onNoAnswer()
  }

  /** Whether the server has yet to answer a decision. */
  get isDeciding() {
    return this.decided.size > 0
  }

  private show() {
    const equip = this.answer.equip.filter(({ equip }) => !this.decided.has(equip!.id))
    this.mofazhenequipInfo = { equip }
    this.newEquipData = equip.map(({ equip }) => MsgStructAdapter.getMyEquipData(equip!))
  }

  /** The table row of the circle's level. */
  get row() {
    return rowOf(this.level)!
  }

  /** The row of the next level, or of the current one if that is the highest. */
  get nextRow() {
    return rowOf(this.level + 1) ?? this.row
  }

  get isHighest() {
    return !rowOf(this.level + 1)
  }

  get timedLevel() {
    const { exp = 0, next_exp_time = 0 } = this.mofazhenInfo
    const row = { ...this.row, time: circleWait(GData.myUserInfoPool.vip, this.row.time) }
    return { exp, end: next_exp_time, row, isHighest: this.isHighest }
  }

  private get level() {
    return this.mofazhenInfo.level ?? 1
  }

  /** The level of the circle that allows `count` servitors in the team. */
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
