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
  /** Levels of the resource that can grow at the hero's current level. */
  showLv: number[]
}

/** Whether the player's own farmers work at a place. */
export const isOwnWork = ({ worker, worker_num }: LandRes) => !worker && worker_num > 0

/** The player's land, and those of others that he has visited. */
export class MyLingDiDataPool implements PlayerPool {
  lingdiInfo?: RespLandInfo
  /** The land that the map shows; the same object as in `lands`. */
  lingdiResInfo?: RespLandResPanel
  lingdiResRecord?: RespLandResRecord
  lingdiList?: RespLandList
  lingdiMyRecord?: RespLandMyRecord
  /** All places where the player's farmers work, whoever owns the land. */
  lingdiWorkerInWork?: RespLandWorkerInWork
  /** When the next harvest is ready, as a timestamp in seconds. Undefined while nobody works. */
  harvestAt?: number
  /** When the player can request new lands to visit, as a timestamp in seconds. */
  listAt = 0
  /** Whether the steward is at work. Only `steward.ts` changes it. */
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

  // --- server messages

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

  /** A negative number of seconds means that no harvest is growing. */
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

  /** A player's land; undefined if it hasn't been visited. */
  getLingdiResInfoByUid(uid: number) {
    return this.lands.get(uid)
  }

  /** Returns the map to the player's own land, in its last known state. */
  goHome() {
    this.lingdiResInfo = this.lands.get(GData.myUserInfoPool.uid)
  }

  /** Whether the map shows the player's own land, or none yet. */
  get isHome() {
    return !this.lingdiResInfo || this.lingdiResInfo.uid === GData.myUserInfoPool.uid
  }

  /** Number of idle farmers. */
  get idle() {
    return this.lingdiInfo?.worker_remain ?? 0
  }

  /** Whether the farmers are too tired for the steward, who then lets them rest. */
  get isWeary() {
    return (this.lingdiInfo?.worker_process ?? 0) >= configNumber('stewardCalls')
  }

  /** Whether the player's farmers work at another place of the visible land. */
  isAllreadyCollect(land_id: number): boolean {
    const place = this.lingdiResInfo?.res.find(isOwnWork)
    return !!place && place.land_id !== land_id
  }

  /** Speed of the farmers, 1 when they are rested. Gathering times are divided by it. */
  getWorkerRate(): number {
    return gatheringRate(this.lingdiInfo?.worker_process ?? 0, GData.myUserInfoPool.vip)
  }

  // --- resources for the steward

  getGuaJiShowCfgListByLevel(heroLevel: number): StewardKind[] {
    return GData.aaa.sTerritoryAutoDataPool.getLines().map(cfg => {
      const open = cfg.param1.filter(([, , from]) => from! <= heroLevel)
      return { cfg, showLv: [...new Set(open.map(([, level]) => level!))] }
    })
  }

  /** Ids of the resources of this kind that have at least the level `least`. */
  getResIdByLv({ param1 }: Row<'TerritoryAuto'>, least: number): number[] {
    return param1.filter(([, level]) => level! >= least).map(([id]) => id!)
  }

  // --- offers

  /** The current gift pack. */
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
