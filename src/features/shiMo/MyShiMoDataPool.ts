import type {
  RespServitor,
  RespServitorBanish,
  RespServitorEquipped,
  RespServitorRecruitInfo,
  RespServitorShare,
  RespServitorShareData,
  RespServitorShareGain,
  Servitor,
  ServitorRecruitInfo,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { configNumber } from '../../tables'

/** Nobody sends one of this quality away without a question. */
const fine = 6

/** The player's servitors, own and borrowed, and his team. */
export class MyShiMoDataPool implements PlayerPool {
  /** In order of arrival. One list for the whole login, changed in place. */
  allShiMoInfo: Servitor[] = []
  /** By row of candidates. */
  readonly zhaomuInfo = new Map<number, ServitorRecruitInfo>()
  /** A servitor's `pid` for each place, 0 for none. */
  shimoEquipped: number[] = []
  /** How the last try to borrow ended. */
  shareGain = 0
  shareQR?: RespServitorShare
  /** What the player lends. */
  shareQRInitList: RespServitorShare[] = []

  init() {
    this.allShiMoInfo = []
    this.zhaomuInfo.clear()
    this.shimoEquipped = []
    this.shareGain = 0
    this.shareQR = undefined
    this.shareQRInitList = []
  }

  /** Gives the servitor as it was, when it came alone and with another rank. */
  onRespServitor({ servitors }: RespServitor): Servitor | undefined {
    const before = servitors.length === 1 ? this.getShiMoInofByPId(servitors[0]!.pid) : undefined
    for (const servitor of servitors) {
      const place = this.allShiMoInfo.findIndex(({ pid }) => pid === servitor.pid)
      if (place < 0) this.allShiMoInfo.push(servitor)
      else this.allShiMoInfo[place] = servitor
    }
    return before && before.rank !== servitors[0]!.rank ? before : undefined
  }

  onRespServitorEquipped({ equipped }: RespServitorEquipped) {
    this.shimoEquipped = equipped
  }

  onRespServitorBanish({ pid }: RespServitorBanish) {
    const place = this.allShiMoInfo.findIndex(servitor => servitor.pid === pid)
    if (place >= 0) this.allShiMoInfo.splice(place, 1)
  }

  onRespServitorRecruitInfo({ infoes }: RespServitorRecruitInfo) {
    for (const info of infoes) this.zhaomuInfo.set(info.id, info)
  }

  onRespServitorShareGain({ result }: RespServitorShareGain) {
    this.shareGain = result
  }

  onRespServitorShare(share: RespServitorShare) {
    this.shareQR = share
    this.shareQRInitList.push(share)
  }

  onRespServitorShareData({ share_data }: RespServitorShareData) {
    this.shareQRInitList = share_data
  }

  /** The server sends home what was borrowed. */
  onDailyReset() {}

  getShiMoInofByPId(pid: number) {
    return this.allShiMoInfo.find(servitor => servitor.pid === pid)
  }

  /** What the player calls it, or else what it is called. */
  getShownName(servitor: Servitor) {
    return servitor.name || this.getShiMoName(servitor)
  }

  getShiMoName({ first_name, last_name }: Servitor) {
    const { sServitorNameDataPool } = GData.aaa
    return `${sServitorNameDataPool.getLine(first_name)?.xing ?? ''}${sServitorNameDataPool.getLine(last_name)?.ming ?? ''}`
  }

  // --- the team. The client counts its places in three ways: open, seen open by the player, filled.

  /** Places that the summoning circle's level has opened. */
  getShiMoOpenNum() {
    const level = GData.myMoFaZhenDataPool.mofazhenInfo.level ?? 0
    return GData.aaa.sServitorMagicCircleDataPool.getLine(level)?.upper ?? 0
  }

  /** Places that the player has seen open; unknown until his notes have come. */
  get seenOpen() {
    return GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.SHIMO_UNLOCK).openNum
  }

  get hasNewPlace() {
    return this.seenOpen !== undefined && this.seenOpen < this.getShiMoOpenNum()
  }

  seeOpen() {
    GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.SHIMO_UNLOCK, { openNum: this.getShiMoOpenNum() })
  }

  getEquipCount() {
    return this.shimoEquipped.filter(pid => pid).length
  }

  getEquipIdxByPid(pid: number) {
    return this.shimoEquipped.indexOf(pid)
  }

  /** For each place the servitor there. */
  getEquippedShiMoList() {
    return this.shimoEquipped.map(pid => this.getShiMoInofByPId(pid))
  }

  // --- at rest

  /** The best first. */
  getUnEquippedShiMoList() {
    const order = (servitor: Servitor) =>
      10000 * (this.kindOf(servitor)?.quality ?? 0) + 100 * this.getShiMoScore(servitor) + servitor.level
    return this.atRest.sort((a, b) => order(b) - order(a))
  }

  private get atRest() {
    return this.allShiMoInfo.filter(({ pid }) => !this.shimoEquipped.includes(pid))
  }

  getShiMoBagMax() {
    return configNumber('servitorsAtRest')
  }

  isShiMoBagFull() {
    return this.getShiMoBagMax() <= this.atRest.length
  }

  // --- one servitor

  private kindOf({ conf_id }: Servitor) {
    return GData.aaa.sServitorDataPool.getLine(conf_id)
  }

  getShiMoScore({ attr }: Servitor) {
    return attr.reduce((sum, value) => sum + value, 0)
  }

  /** What it can eat to rank up: what was borrowed has to go home. */
  getCanEatShiMoList(eater: Servitor) {
    return this.atRest.filter(
      servitor =>
        servitor.pid !== eater.pid &&
        !servitor.share_info &&
        servitor.level === 1 &&
        this.kindOf(servitor)?.quality === this.kindOf(eater)?.quality,
    )
  }

  /** Of a high quality, or with a name of its own, as those that packs bring. */
  isFine({ conf_id, name }: Servitor) {
    return conf_id >= fine || !!name
  }

  /** Hearts that it leaves. */
  getShiMoBanishGain(servitor: Servitor) {
    return this.kindOf(servitor)?.release_items[0]?.count ?? 0
  }

  /** At the highest level of its rank. */
  isRankDone({ level, rank }: Servitor) {
    return level >= (GData.aaa.sServitorRankDataPool.getLine(rank)?.level ?? Number.POSITIVE_INFINITY)
  }

  /** At the highest level of the highest rank. */
  isMaxLevel(servitor: Servitor) {
    return this.isRankDone(servitor) && (this.kindOf(servitor)?.rank ?? 0) <= servitor.rank
  }

  getRankCost(servitor: Servitor) {
    const key = `${this.kindOf(servitor)?.quality}_${servitor.rank}`
    return GData.aaa.sServitorRankCostDataPool.getLine(key)?.cost[0]
  }

  /** Ready to rank up: hearts alone would pay for it. */
  checkShiMoRankUp(servitor: Servitor) {
    const cost = this.getRankCost(servitor)
    return (
      !servitor.share_info &&
      this.isRankDone(servitor) &&
      !this.isMaxLevel(servitor) &&
      !!cost &&
      GData.myBagInfoPool.checkItemEnough(cost)
    )
  }
}
