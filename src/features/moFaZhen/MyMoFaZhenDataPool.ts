import type { RespEquipGain, RespSummonGate } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { MsgStructAdapter, type MyEquipData } from '../../net/MsgStructAdapter'
import { circleWait } from '../../tables'
import { Summons } from './Summons'

/** The summoning circle, and the summoned pieces that wait for the player's decision. */
export class MyMoFaZhenDataPool implements PlayerPool {
  mofazhenInfo: Partial<RespSummonGate> = {}
  /** The summoned pieces with all that the server says of them; the piece on show comes first. */
  mofazhenequipInfo: RespEquipGain = { equip: [] }
  newEquipData: MyEquipData[] = []
  private answer: RespEquipGain = { equip: [] }
  /** Pieces that the server may still name, since it has not answered yet. */
  private readonly decided = new Set<number>()
  /** What is going on between a tap on the circle and the last decision. */
  readonly summons = new Summons(this)
  /** The player has seen how many pieces he may summon at once. */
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
    for (const id of this.decided) if (!waiting.has(id)) this.decided.delete(id)
    this.show()
  }

  /** These are worn or sold. Nobody waits for the server to say the same: it takes what is asked next in its turn. */
  decide(...ids: number[]) {
    for (const id of ids) this.decided.add(id)
    this.show()
  }

  /** The server has refused a decision, or never heard of it: what it said last holds. */
  recall() {
    this.decided.clear()
    this.show()
  }

  /** Whether the server has still to say what it makes of the last decisions. */
  get isDeciding() {
    return this.decided.size > 0
  }

  private show() {
    const equip = this.answer.equip.filter(({ equip }) => !this.decided.has(equip!.id))
    this.mofazhenequipInfo = { equip }
    this.newEquipData = equip.map(({ equip }) => MsgStructAdapter.getMyEquipData(equip!))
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

  get timedLevel() {
    const { exp = 0, next_exp_time = 0 } = this.mofazhenInfo
    const row = { ...this.row, time: circleWait(GData.myUserInfoPool.vip, this.row.time) }
    return { exp, end: next_exp_time, row, isHighest: this.isHighest }
  }

  private get level() {
    return this.mofazhenInfo.level ?? 1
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
