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

/** From this quality on, the game always asks before a servitor is lost. */
const fine = 6

/** The player's servitors, own and borrowed, and his team. */
export class MyShiMoDataPool implements PlayerPool {
  /** In order of arrival. The list is changed in place, and only a new login replaces it. */
  allShiMoInfo: Servitor[] = []
  /** By `RecruitPool`. */
  readonly zhaomuInfo = new Map<number, ServitorRecruitInfo>()
  /** The `pid` of the servitor in each place of the team, 0 for an empty place. */
  shimoEquipped: number[] = []
  /** Result code of the last attempt to borrow a servitor. */
  shareGain = 0
  shareQR?: RespServitorShare
  /** The servitors that the player lends to friends, with the texts of their QR codes. */
  shareQRInitList: RespServitorShare[] = []

  init() {
    this.allShiMoInfo = []
    this.zhaomuInfo.clear()
    this.shimoEquipped = []
    this.shareGain = 0
    this.shareQR = undefined
    this.shareQRInitList = []
  }

  /** If the message contains a single servitor, and its rank has changed, returns its previous state. */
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

  /** Nothing to do: the server takes back borrowed servitors. */
  onDailyReset() {}

  getShiMoInofByPId(pid: number) {
    return this.allShiMoInfo.find(servitor => servitor.pid === pid)
  }

  /** The name that the player has given, otherwise the original one. */
  getShownName(servitor: Servitor) {
    return servitor.name || this.getShiMoName(servitor)
  }

  getShiMoName({ first_name, last_name }: Servitor) {
    const { sServitorNameDataPool } = GData.aaa
    return `${sServitorNameDataPool.getLine(first_name)?.xing ?? ''}${sServitorNameDataPool.getLine(last_name)?.ming ?? ''}`
  }

  // --- team. The pool counts the open places, those that the player has seen open, and the filled ones.

  /** Number of places that the summoning circle's level has opened. */
  getShiMoOpenNum() {
    const level = GData.myMoFaZhenDataPool.mofazhenInfo.level ?? 0
    return GData.aaa.sServitorMagicCircleDataPool.getLine(level)?.upper ?? 0
  }

  /** Number of open places that the player has seen. Undefined until his notes have arrived from the server. */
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

  /** The servitor in each place, undefined for an empty place. */
  getEquippedShiMoList() {
    return this.shimoEquipped.map(pid => this.getShiMoInofByPId(pid))
  }

  // --- at rest: servitors that are not in the team

  /** The best first. */
  getUnEquippedShiMoList() {
    const order = (servitor: Servitor) =>
      10000 * (this.kindOf(servitor)?.quality ?? 0) + 100 * this.getShiMoScore(servitor) + servitor.level
    return this.atRest.sort((a, b) => order(b) - order(a))
  }

  /** Whether the team has another copy of this unique servitor. Borrowed ones don't count. */
  hasTwinInTeam({ sp_id, share_info }: Servitor) {
    const isTwin = (other?: Servitor) => other?.sp_id === sp_id && !other.share_info
    return !!sp_id && !share_info && this.getEquippedShiMoList().some(isTwin)
  }

  /** The best servitor at rest that can join the team. */
  get reserve() {
    return this.getUnEquippedShiMoList().find(servitor => !this.hasTwinInTeam(servitor))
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

  /** Servitors that this one can consume to rank up. Borrowed ones are left out, as they have to be returned. */
  getCanEatShiMoList(eater: Servitor) {
    return this.atRest.filter(
      servitor =>
        servitor.pid !== eater.pid &&
        !servitor.share_info &&
        servitor.level === 1 &&
        this.kindOf(servitor)?.quality === this.kindOf(eater)?.quality,
    )
  }

  /** Whether it has a high quality, or a name of its own like those from gift packs. */
  isFine({ conf_id, name }: Servitor) {
    return conf_id >= fine || !!name
  }

  /** Number of hearts that the player gets for banishing it. */
  getShiMoBanishGain(servitor: Servitor) {
    return this.kindOf(servitor)?.release_items[0]?.count ?? 0
  }

  /** Whether it has the highest level of its rank. */
  isRankDone({ level, rank }: Servitor) {
    return level >= (GData.aaa.sServitorRankDataPool.getLine(rank)?.level ?? Number.POSITIVE_INFINITY)
  }

  /** Whether it has the highest level of its highest rank. */
  isMaxLevel(servitor: Servitor) {
    return this.isRankDone(servitor) && (this.kindOf(servitor)?.rank ?? 0) <= servitor.rank
  }

  getRankCost(servitor: Servitor) {
    const key = `${this.kindOf(servitor)?.quality}_${servitor.rank}`
    return GData.aaa.sServitorRankCostDataPool.getLine(key)?.cost[0]
  }

  /** Whether the player has enough hearts to rank it up without consuming other servitors. */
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
