import type { RespGardenData } from '#gen/proto'
import type { FairyEntry } from '../../../common/icons/IconFairy'
import { GData } from '../../../core/GData'
import { configGroups, gardenYield, type Row } from '../../../tables'
import { EventPool } from '../template/EventPool'

/** Used until the server has sent its data. */
const empty: RespGardenData = {
  unlock_slots: 0,
  fairies_puton: [],
  next_balance: 0,
  value: 0,
  quick_gather_num: 0,
}

/** The server's data about the garden, and the player's unconfirmed choice of fairies. */
export class MyFairyActDataPool extends EventPool {
  gardenData = empty
  /** Ids of the fairies that the player has chosen. They count only once he has confirmed them. */
  private arranged: readonly number[] = []

  constructor() {
    super('garden')
  }

  override init() {
    super.init()
    this.gardenData = empty
    this.arranged = []
  }

  get gardenCfg(): Row<'Garden'> {
    return GData.aaa.sGardenDataPool.getLine(1)!
  }

  /** Keeps the player's unconfirmed choice. */
  onRespGardenData(message: RespGardenData) {
    this.gardenData = message
  }

  // --- in the garden

  get gatherers(): FairyEntry[] {
    return this.owned(this.gardenData.fairies_puton)
  }

  /** The hourly yield of the fairies in the garden. */
  getCurEffic(): number {
    return gardenYield(this.gatherers.map(({ cfg, msg }) => [cfg, msg]))
  }

  /** The price of each quick gather of a day, in diamonds. */
  get quickPrices(): number[] {
    return configGroups('gardenGathering')[0]!
  }

  get quickLeft() {
    return Math.max(0, this.quickPrices.length - this.gardenData.quick_gather_num)
  }

  // --- possible actions

  get hasFreeGather(): boolean {
    return (
      this.gardenData.fairies_puton.length > 0 && this.quickPrices[this.gardenData.quick_gather_num] === 0
    )
  }

  /** Whether a seat is free and a fairy could take it. */
  get hasFreeSeat(): boolean {
    const { unlock_slots, fairies_puton } = this.gardenData
    const isIdle = ({ msg }: FairyEntry) => !fairies_puton.includes(msg.id)
    return unlock_slots > fairies_puton.length && GData.myFairyDataPool.fairyOwnList.some(isIdle)
  }

  get isFull(): boolean {
    return this.gardenData.value >= this.gardenCfg.top_limit
  }

  // --- choosing the fairies

  /** Starts with the fairies who are in the garden now. */
  updateLocalFairyData() {
    this.arranged = this.gardenData.fairies_puton
  }

  /** The chosen fairies, rarest first, without those that the player no longer has. */
  get fairyDispatchedList(): FairyEntry[] {
    return sorted(this.owned(this.arranged))
  }

  get fairyUnDispatchedList(): FairyEntry[] {
    return sorted(GData.myFairyDataPool.fairyOwnList.filter(({ msg }) => !this.arranged.includes(msg.id)))
  }

  /** Returns false if no seat is free, or if she has one already. */
  fairyDispatch({ msg: { id } }: FairyEntry): boolean {
    const seated = this.owned(this.arranged).map(({ msg }) => msg.id)
    if (seated.length >= this.gardenData.unlock_slots || seated.includes(id)) return false
    this.arranged = [...seated, id]
    return true
  }

  fairyUnDispatch({ msg: { id } }: FairyEntry) {
    this.arranged = this.arranged.filter(other => other !== id)
  }

  private owned(ids: readonly number[]): FairyEntry[] {
    return ids.flatMap(id => GData.myFairyDataPool.fairyOwnMap.get(id) ?? [])
  }
}

const sorted = (fairies: FairyEntry[]) => fairies.sort((a, b) => b.cfg.quality - a.cfg.quality)
