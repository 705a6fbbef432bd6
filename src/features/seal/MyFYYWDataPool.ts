import type {
  RespSealFight,
  RespSealInfo,
  RespSealMonster,
  RespSealRank,
  RespSealStoreBuy,
  SealSlot,
  SealStoreItem,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { configNumber, FYYWEvent, type MyAttrData, type Row } from '../../tables'

/** A place on the floor: 0 for the king, 1 to 4 for his minions. */
export interface SealFloorSlot extends SealSlot {
  /** `BattleId` row of the fighter at this place, even after his defeat. */
  id: number
  isAlive: boolean
}

/** Goods, with their index in the store and the remaining stock. */
export interface SealGoods {
  goods: Row<'Shop'>
  slot: number
  stock: number
}

const unknown = (): RespSealInfo => ({
  level: 1,
  level_best: 1,
  end_at: 0,
  kill_item_used: 0,
  attr: [],
  today_level: 0,
})

/** The latest data about the player's progress in the seal trial. */
export class MyFYYWDataPool implements PlayerPool {
  sealInfo = unknown()
  /** Sorted by place. */
  sealNowMonsterList: SealFloorSlot[] = []
  sealStoreInfo: SealStoreItem[] = []
  /** The attribute won in the last fight, if any. */
  sealAttrInfo?: MyAttrData
  rankData?: RespSealRank

  init() {
    this.sealInfo = unknown()
    this.sealNowMonsterList = []
    this.sealStoreInfo = []
    this.sealAttrInfo = undefined
    this.rankData = undefined
  }

  /** The fighters depend on the floor, whose number may arrive after the places. */
  onRespSealInfo(info: RespSealInfo) {
    const isOther = info.level !== this.sealInfo.level
    this.sealInfo = info
    if (isOther) this.onRespSealMonster({ slots: this.sealNowMonsterList })
  }

  /** Places missing from the message keep their state. */
  onRespSealMonster({ slots }: RespSealMonster) {
    const floor = GData.aaa.sDevilDataPool.getLine(this.sealInfo.level)!
    const places = new Map(this.sealNowMonsterList.map(place => [place.slot, place]))
    // Reads each field by name: a copy of the whole message would lack the zeros that the server leaves out.
    for (const { slot, event, params } of slots) {
      const id = slot ? floor.troop_id[slot - 1]! : floor.boss
      places.set(slot, { slot, event, params, id, isAlive: event === FYYWEvent.SlotEventMonster })
    }
    this.sealNowMonsterList = [...places.values()].sort((a, b) => a.slot - b.slot)
  }

  onRespSealStoreBuy({ slot, data }: RespSealStoreBuy) {
    const place = this.sealStoreInfo[slot]
    if (place && data) place.stock = data.stock
  }

  onRespSealFight({ attr }: RespSealFight) {
    this.sealAttrInfo = attr ? MsgStructAdapter.getMyAttrData(attr) : undefined
  }

  get minions() {
    return this.sealNowMonsterList.filter(({ slot }) => slot > 0)
  }

  get king() {
    return this.sealNowMonsterList.find(({ slot }) => slot === 0)
  }

  get liveMonsterNum() {
    return this.minions.filter(({ isAlive }) => isAlive).length
  }

  /** How many more charms the player can use in this period. */
  get remainNum() {
    return configNumber('sealCharmUses') - this.sealInfo.kill_item_used
  }

  get hasNextLevel() {
    return !!GData.aaa.sDevilDataPool.getLine(this.sealInfo.level + 1)
  }

  /** All goods in the store, or only those at the given indexes. */
  goodsAt(slots = this.sealStoreInfo.map((_, slot) => slot)): SealGoods[] {
    return slots.flatMap(slot => {
      const { store_id = 0, stock = 0 } = this.sealStoreInfo[slot] ?? {}
      const goods = GData.aaa.sShopDataPool.getLine(store_id)
      return goods ? [{ goods, slot, stock }] : []
    })
  }
}
