import type {
  RespTreasureArtifact,
  RespTreasureArtifactRecord,
  RespTreasureArtifactRemove,
  RespTreasureBook,
  RespTreasureFind,
  RespTreasureLib,
  RespTreasureOrder,
  RespTreasureProbe,
  RespTreasureStaff,
  TreasureArtifact,
  TreasureArtifactRecord,
  TreasureOrder,
  TreasureProbe,
  TreasureStaff,
} from '#gen/proto'
import type { ArtifactBookEntry } from '../../common/icons/IconArtifact'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import {
  artifactAttributes,
  CardType,
  configGroups,
  handbookAttributes,
  type MyAttrData,
  type Row,
  sumAttributes,
  toolAttributes,
  toolLevelRow,
  toolRankRow,
} from '../../tables'
import { housedTypes } from './kinds'

/** A slot of the treasure house; empty without a `msg`. */
export interface ArtifactEntry {
  cfg: Row<'Treasure'> | null
  msg: TreasureArtifact | null
}

/** The result of the last search. While `msg` is set and `result` is 0, the find waits for a decision. */
export interface NewArtifactEntry {
  cfg: Row<'Treasure'> | null
  msg: RespTreasureFind | null
  result: number | null
}

export interface DetectorEntry {
  cfg: Row<'TreasureFinder'>
  msg: TreasureProbe
}

export interface DayTaskEntry {
  cfg: Row<'TreasureOrder'> | null
  msg: TreasureOrder | null
}

/** The free detector, which is never used up. */
const freeDetector = 0
/** Key of the `TreasureAttr` row that raises the price of sold finds. */
const bargaining = 4
const speedKey = 'TREASURE_SPEED'

const nothingFound: NewArtifactEntry = { cfg: null, msg: null, result: null }
const unknownTool = { staff_id: 0, level: 0, rank: 0, attrs: [], attrs_pending: [] }

/** The treasure hunt: the player's finds, his treasure house, and the tools and detectors that help him. */
export class MyTreasureDataPool implements PlayerPool {
  TreasureLib: RespTreasureLib | null = null
  /** Compass, shovel, pickaxe, bag. */
  ToolList: TreasureStaff[] = []
  DetectorList: DetectorEntry[] = []
  /** Id of the chosen detector. */
  curDetectorId = freeDetector
  /** All slots of the treasure house by type of artifact, including those that higher levels open. */
  ArtifactOwnMap = new Map<number, ArtifactEntry[]>()
  newArtifactData = nothingFound
  DayTaskList: DayTaskEntry[] = []
  /** The player's best find of each artifact so far. */
  ArtifactRecord = new Map<number, TreasureArtifactRecord>()
  /** Ids of the active sets in the handbook. */
  ActiveBookList: number[] = []

  /** Whether auto-hunt is running. */
  isAuto = false
  /** Whether the animation of a search is playing. */
  isFinding = false
  /** The slot whose artifact was sold last. The silver of the sale flies from there. */
  sellLibInfo = { index: 0, slot: 0 }

  init() {
    this.TreasureLib = null
    this.ToolList = Array.from({ length: 4 }, () => unknownTool)
    this.DetectorList = [
      {
        cfg: GData.aaa.sTreasureFinderDataPool.getLine(freeDetector)!,
        msg: { probe_id: freeDetector, num: Number.POSITIVE_INFINITY },
      },
    ]
    this.curDetectorId = freeDetector
    const most = GData.aaa.sTreasureHouseDataPool.getLines().at(-1)?.collage ?? []
    this.ArtifactOwnMap = new Map(
      housedTypes.map(type => [type, Array.from({ length: most[type - 1] ?? 0 }, emptySlot)]),
    )
    this.newArtifactData = nothingFound
    this.DayTaskList = Array.from({ length: 3 }, () => ({ cfg: null, msg: null }))
    this.ArtifactRecord = new Map()
    this.ActiveBookList = []
    this.isAuto = false
    this.isFinding = false
    this.sellLibInfo = { index: 0, slot: 0 }
  }

  // --- server messages

  onRespTreasureLib(message: RespTreasureLib) {
    this.TreasureLib = message
  }

  onRespTreasureStaff({ staffs }: RespTreasureStaff) {
    for (const tool of staffs) this.ToolList[tool.staff_id - 1] = tool
  }

  onRespTreasureProbe({ probes }: RespTreasureProbe) {
    for (const probe of probes) {
      const known = this.DetectorList.find(({ msg }) => msg.probe_id === probe.probe_id)
      if (known) known.msg = probe
      else {
        const cfg = GData.aaa.sTreasureFinderDataPool.getLine(probe.probe_id)
        if (cfg) this.DetectorList.push({ cfg, msg: probe })
      }
    }
    this.DetectorList = this.DetectorList.filter(({ msg }) => msg.num)
  }

  onRespTreasureArtifact({ artifacts }: RespTreasureArtifact) {
    for (const msg of artifacts) {
      const cfg = GData.aaa.sTreasureDataPool.getLine(msg.tid)
      const slots = this.ArtifactOwnMap.get(cfg?.treasure_type ?? 0)
      if (slots) slots[msg.slot] = { cfg, msg }
    }
  }

  onRespTreasureArtifactRemove({ artifact_id }: RespTreasureArtifactRemove) {
    for (const slots of this.ArtifactOwnMap.values()) {
      const at = slots.findIndex(({ msg }) => msg?.artifact_id === artifact_id)
      if (at >= 0) slots[at] = emptySlot()
    }
  }

  onRespTreasureFind(message: RespTreasureFind) {
    const { artifact, result } = message
    this.newArtifactData = artifact
      ? { cfg: GData.aaa.sTreasureDataPool.getLine(artifact.tid), msg: message, result }
      : { ...nothingFound, result }
  }

  onRespTreasureOrder({ orders }: RespTreasureOrder) {
    for (const msg of orders)
      this.DayTaskList[msg.slot] = { cfg: GData.aaa.sTreasureOrderDataPool.getLine(msg.order_id), msg }
  }

  onRespTreasureArtifactRecord({ actived_book }: RespTreasureArtifactRecord) {
    for (const record of actived_book) this.ArtifactRecord.set(record.tid, record)
  }

  onRespTreasureBook({ actived_book }: RespTreasureBook) {
    this.ActiveBookList = actived_book
  }

  // --- searching

  /** Speed of the search animation, 1 by default. Stored on the device. */
  get animSpeed() {
    return Number(GData.getLocalData(speedKey, '1'))
  }
  set animSpeed(speed: number) {
    GData.setLocalData(speedKey, String(speed))
  }

  /** Whether a find waits for the player's decision. */
  get hasFind() {
    return !!this.newArtifactData.msg && !this.newArtifactData.result
  }

  /** Whether auto-hunt is allowed: with its card, or for some time after an ad. */
  get isAutoAllowed() {
    const hasCard = !!GData.myAdsDataPool.runningCard(CardType.TREASURE)
    return hasCard || GServer.getCountDown(this.TreasureLib?.ad_auto_time ?? 0) > 0
  }

  /** Whether an order asks for the find. */
  isCommitted(): boolean {
    const { cfg: find, msg } = this.newArtifactData
    if (!find || !msg) return false
    return this.DayTaskList.some(order => {
      if (!order.cfg || this.isComplete(order)) return false
      const { order_type, param2 } = order.cfg
      return param2 === (order_type === 1 ? find.treasure_type : find.id)
    })
  }

  /** Whether an order has all that it asks for. */
  isComplete({ cfg, msg }: DayTaskEntry): boolean {
    return !!msg && msg.count === cfg?.param1
  }

  // --- detectors. The server stores the player's choice as a note.

  getSetDetctorId() {
    return this.curDetectorId
  }

  /** Restores the player's choice. If he no longer has that detector, chooses the free one. */
  loadSetDetctorIdData() {
    const { curid } = GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.DETECTOR_SET)
    const chosen = this.DetectorList.find(({ cfg }) => cfg.id === curid)
    this.curDetectorId = chosen?.cfg.id ?? freeDetector
  }

  isDetectorEnough(): boolean {
    return this.DetectorList.some(({ cfg }) => cfg.id === this.curDetectorId)
  }

  // --- tools

  getToolCfgByTypeIdAndRank(tool: number, rank: number) {
    return toolRankRow(tool, rank)
  }

  getToolLevelCfg(tool: number, rank: number, level: number) {
    return toolLevelRow(tool, rank, level)
  }

  /** The price of a sold find. Tools can raise it, detectors can't. */
  salePrice({ price }: Row<'Treasure'>): number {
    const skill = this.getToolAttr().find(({ id }) => id === bargaining)?.value ?? 0
    return price.reduce((sum, { count }) => sum + count, skill)
  }

  /** The total attributes of all tools, sorted by id. */
  getToolAttr(): MyAttrData[] {
    const tools = this.ToolList.map(({ staff_id, rank, level, attrs }) =>
      this.attributesAt(staff_id, rank, level, attrs),
    )
    return sumAttributes(...tools).sort((a, b) => a.id - b.id)
  }

  /** The attributes of a tool at a level, including those from reforging. */
  attributesAt(tool: number, rank: number, level: number, reforged: TreasureStaff['attrs'] = []) {
    return toolAttributes(tool, rank, level, MsgStructAdapter.getMyAttrDatas(reforged))
  }

  /** Formats an attribute of a tool or detector: 12.50%, or a whole number. */
  fromatAttrValue({ id, value }: MyAttrData, decimals = 2, factor = 1): string {
    const points = Math.floor(value) * factor
    const isPercent = GData.aaa.sTreasureAttrDataPool.getLine(id)?.show_type
    return isPercent ? `${(points / 100).toFixed(decimals)}%` : String(points)
  }

  // --- house and maps

  /** The table row of the house's current level. */
  get houseRow() {
    return GData.aaa.sTreasureHouseDataPool.getLine(this.TreasureLib?.level ?? 1)!
  }

  get nextHouseRow() {
    return GData.aaa.sTreasureHouseDataPool.getLine((this.TreasureLib?.level ?? 1) + 1)
  }

  get timedLevel() {
    const { exp = 0, next_exp_time = 0 } = this.TreasureLib ?? {}
    return { exp, end: next_exp_time, row: this.houseRow, isHighest: !this.nextHouseRow }
  }

  /** Number of open slots for a type of artifact. */
  openSlots(type: number): number {
    return this.houseRow.collage[type - 1] ?? 0
  }

  /** The house level that opens a slot. */
  levelForSlot(type: number, slot: number): number {
    const rows = GData.aaa.sTreasureHouseDataPool.getLines()
    return 1 + rows.findIndex(({ collage }) => (collage[type - 1] ?? 0) > slot)
  }

  isMapUnlock(map: number): boolean {
    return !!this.TreasureLib?.unlocked_map.includes(map)
  }

  /** Whether an open slot for this type of artifact is empty. */
  hasRoom(type: number): boolean {
    const slots = this.ArtifactOwnMap.get(type) ?? []
    return slots.slice(0, this.openSlots(type)).some(({ msg }) => !msg)
  }

  // --- handbook

  isBookActive({ id, combination }: Row<'TreasureHandbook'>) {
    const infoList: ArtifactBookEntry[] = combination.map(tid => ({
      cfg: GData.aaa.sTreasureDataPool.getLine(tid)!,
      record: this.ArtifactRecord.has(tid),
    }))
    return {
      active: this.ActiveBookList.includes(id),
      complete: infoList.every(({ record }) => record),
      infoList,
    }
  }

  canActivate(set: Row<'TreasureHandbook'>) {
    const { active, complete } = this.isBookActive(set)
    return complete && !active
  }

  /** The total attributes from the artifacts in the house, sorted by id. */
  get artifactAttrs(): MyAttrData[] {
    const artifacts = [...this.ArtifactOwnMap.values()].flat().flatMap(({ msg }) => msg ?? [])
    return artifactAttributes(artifacts).sort((a, b) => a.id - b.id)
  }

  /** The attributes from the active sets of the handbook. */
  get bookAttrs(): MyAttrData[] {
    return handbookAttributes(this.ActiveBookList)
  }

  /** The total attributes from artifacts and handbook. */
  get TreasureAttrTotal(): MyAttrData[] {
    return sumAttributes(this.artifactAttrs, this.bookAttrs).sort((a, b) => a.id - b.id)
  }

  // --- offers

  /** Gift packs, in the order in which they are offered. */
  get GiftShopData() {
    const ids = configGroups('treasurePacks')[0] ?? []
    return ids.map(id => GData.aaa.sShopDataPool.getLine(id)!)
  }
}

const emptySlot = (): ArtifactEntry => ({ cfg: null, msg: null })
