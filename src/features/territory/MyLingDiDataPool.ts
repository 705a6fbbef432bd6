import type {
  LandCave,
  LandRes,
  RespLandCave,
  RespLandGatherCancel,
  RespLandGift,
  RespLandInfo,
  RespLandList,
  RespLandMyRecord,
  RespLandRes,
  RespLandResPanel,
  RespLandResRecord,
  RespLandReward,
  RespLandWorkerInWork,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { configNumber, gatheringRate, type Row } from '../../tables'

/** `status` of a place. */
export enum PlaceState {
  BARE,
  FREE,
  AT_WORK,
}

export enum CaveState {
  CLOSED,
  DIGGING,
  FULL,
  EMPTIED,
}

export interface StewardKind {
  cfg: Row<'TerritoryAuto'>
  /** Levels that can grow for a hero of the player's level. */
  showLv: number[]
}

/** Whether the player's own farmers work there. */
export const isOwnWork = ({ worker, worker_num }: LandRes) => !worker && worker_num > 0

/** The player's land, and those of others that he has looked at. */
export class MyLingDiDataPool implements PlayerPool {
  lingdiInfo?: RespLandInfo
  /** The land that the map shows; the same object as in `lands`. */
  lingdiResInfo?: RespLandResPanel
  lingdiResRecord?: RespLandResRecord
  lingdiList?: RespLandList
  lingdiMyRecord?: RespLandMyRecord
  /** Places anywhere on which the player's farmers work. */
  lingdiWorkerInWork?: RespLandWorkerInWork
  /** When the next harvest is ready, in the server's seconds; nothing while nobody works. */
  harvestAt?: number
  /** When other lands can be chosen again. */
  listAt = 0
  /** The steward is at work: only he writes it. */
  isGuaJi = false
  private readonly lands = new Map<number, RespLandResPanel>()
  private readonly caves = new Map<number, LandCave>()
  private giftId = -1

  init() {
    this.lingdiInfo = undefined
    this.lingdiResInfo = undefined
    this.lingdiResRecord = undefined
    this.lingdiList = undefined
    this.lingdiMyRecord = undefined
    this.lingdiWorkerInWork = undefined
    this.harvestAt = undefined
    this.listAt = 0
    this.isGuaJi = false
    this.lands.clear()
    this.caves.clear()
    this.giftId = -1
  }

  // --- what the server says

  onRespLandInfo(message: RespLandInfo) {
    this.lingdiInfo = message
  }

  onRespLandResPanel(message: RespLandResPanel) {
    this.lingdiResInfo = message
    this.lands.set(message.uid, message)
  }

  onRespLandRes({ res }: RespLandRes) {
    if (!res) return
    const places = this.lands.get(res.owner?.uid ?? GData.myUserInfoPool.uid)?.res ?? []
    const work = this.lingdiWorkerInWork?.res ?? []
    const placeIn = (list: LandRes[]) => list.findIndex(({ land_id }) => land_id === res.land_id)
    if (placeIn(places) >= 0) places[placeIn(places)] = res
    if (!isOwnWork(res)) this.forgetWork(res.land_id)
    else if (placeIn(work) >= 0) work[placeIn(work)] = res
    else work.push(res)
  }

  onRespLandResRecord(message: RespLandResRecord) {
    this.lingdiResRecord = message
  }

  /** Below 0 nothing is to come. */
  onRespLandReward({ next_finish_second }: RespLandReward) {
    this.harvestAt = next_finish_second < 0 ? undefined : GServer.systemTime + next_finish_second
  }

  onRespLandList(message: RespLandList) {
    this.lingdiList = message
    this.listAt = GServer.systemTime + message.refresh_time
  }

  onRespLandMyRecord(message: RespLandMyRecord) {
    this.lingdiMyRecord = message
  }

  onRespLandWorkerInWork(message: RespLandWorkerInWork) {
    this.lingdiWorkerInWork = message
  }

  onRespLandGatherCancel({ land_id }: RespLandGatherCancel) {
    this.forgetWork(land_id)
  }

  private forgetWork(land_id: number) {
    const work = this.lingdiWorkerInWork
    if (work) work.res = work.res.filter(place => place.land_id !== land_id)
  }

  onRespLandGift({ cur_gift }: RespLandGift) {
    this.giftId = cur_gift
  }

  onRespLandCave({ caves }: RespLandCave) {
    for (const cave of caves) this.caves.set(cave.cave_id, cave)
  }

  // --- land and farmers

  /** A land that the player has looked at. */
  getLingdiResInfoByUid(uid: number) {
    return this.lands.get(uid)
  }

  /** The map shows the player's own land again, as it was known last. */
  goHome() {
    this.lingdiResInfo = this.lands.get(GData.myUserInfoPool.uid)
  }

  /** The map shows the player's own land, or nothing yet. */
  get isHome() {
    return !this.lingdiResInfo || this.lingdiResInfo.uid === GData.myUserInfoPool.uid
  }

  /** Farmers with nothing to do. */
  get idle() {
    return this.lingdiInfo?.worker_remain ?? 0
  }

  /** The steward lets them rest. */
  get isWeary() {
    return (this.lingdiInfo?.worker_process ?? 0) >= configNumber('stewardCalls')
  }

  /** The player's farmers are at work on another place of the land on show. */
  isAllreadyCollect(land_id: number): boolean {
    const place = this.lingdiResInfo?.res.find(isOwnWork)
    return !!place && place.land_id !== land_id
  }

  /** 1 for rested farmers; times are divided by it. */
  getWorkerRate(): number {
    return gatheringRate(this.lingdiInfo?.worker_process ?? 0, GData.myUserInfoPool.vip)
  }

  // --- what the steward can look for

  getGuaJiShowCfgListByLevel(heroLevel: number): StewardKind[] {
    return GData.aaa.sTerritoryAutoDataPool.getLines().map(cfg => {
      const open = cfg.param1.filter(([, , from]) => from! <= heroLevel)
      return { cfg, showLv: [...new Set(open.map(([, level]) => level!))] }
    })
  }

  /** The resources of a kind from a level on. */
  getResIdByLv({ param1 }: Row<'TerritoryAuto'>, least: number): number[] {
    return param1.filter(([, level]) => level! >= least).map(([id]) => id!)
  }

  // --- offers

  /** The pack on offer. */
  getCurGiftCfg() {
    return GData.aaa.sShopDataPool.getLine(this.giftId)
  }

  getAllCaveInfo(): ReadonlyMap<number, LandCave> {
    return this.caves
  }

  getCaveInfoByCaveId(id: number) {
    return this.caves.get(id)
  }

  caveState(id: number): CaveState {
    const cave = this.caves.get(id)
    if (!cave) return CaveState.CLOSED
    if (cave.progess < (GData.aaa.sCaveDataPool.getLine(id)?.total ?? 0)) return CaveState.DIGGING
    return cave.rewarded ? CaveState.EMPTIED : CaveState.FULL
  }
}
