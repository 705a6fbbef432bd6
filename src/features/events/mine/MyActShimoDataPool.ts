import type { MineData, RespMineData, RespMineRefreshData, Servitor } from '#gen/proto'
import type { Hurry } from '../../../common/timedLevel/timedLevel'
import { GData } from '../../../core/GData'
import { GServer } from '../../../core/GServer'
import { configItem, configNumber, type Row } from '../../../tables'
import { EventPool } from '../template/EventPool'

/** A mine with its table row. */
export interface MineInfo {
  data: MineData
  cfg: Row<'Ore'>
}

/** The server's data about the mines. */
export class MyActShimoDataPool extends EventPool {
  /** By slot. */
  mineInfo: MineInfo[] = []
  /** Number of refreshes today. */
  flushNum = 0

  constructor() {
    super('mine')
  }

  override init() {
    super.init()
    this.mineInfo = []
    this.flushNum = 0
  }

  /** Mines that the message leaves out stay as they are. */
  onRespMineData({ mines }: RespMineData) {
    for (const data of mines) {
      const cfg = GData.aaa.sOreDataPool.getLine(data.mine_id)
      if (cfg) this.mineInfo[data.slot] = { data, cfg }
    }
  }

  onRespMineRefreshData({ today_num }: RespMineRefreshData) {
    this.flushNum = today_num
  }

  get isFlushFree() {
    return this.flushNum < configNumber('mineFreeRefreshes')
  }

  get idleMines() {
    return this.mineInfo.filter(({ data }) => !data.finish_time)
  }

  /** Servitors that the player can send, best first. Borrowed ones are left out, as they return home at midnight. */
  get unDispatchedShimoList(): Servitor[] {
    const atWork = this.mineInfo.flatMap(({ data }) => data.servitors)
    return GData.myShiMoDataPool.allShiMoInfo
      .filter(({ pid, share_info }) => !share_info && !atWork.includes(pid))
      .sort((a, b) => qualityOf(b) - qualityOf(a))
  }

  /** Counts the servitors whose quality is high enough for the mine's bonus. */
  countFitting(servitors: readonly Servitor[], { servitor_quality }: Row<'Ore'>) {
    return servitors.filter(servitor => qualityOf(servitor) >= servitor_quality).length
  }

  /** Whether a mine is done, or a horn could shorten its work. */
  get hasWork() {
    const { held } = this.horn()
    return this.mineInfo.some(({ data }) => {
      const left = GServer.getCountDown(data.finish_time)
      return data.servitors.length > 0 && (left < 0 || (left > 0 && held > 0))
    })
  }

  /** The horns that the player has, and the seconds that each one saves. */
  horn(): Hurry {
    const item = configItem('mineHurrying')
    const { count: held } = GData.myUserInfoPool.getRes(item.itemid)
    return { item, held, seconds: configNumber('mineHornSeconds') }
  }
}

const qualityOf = ({ conf_id }: Servitor) => GData.aaa.sServitorDataPool.getLine(conf_id)?.quality ?? 0
