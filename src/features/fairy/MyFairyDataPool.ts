import type {
  Fairy,
  RespFairy,
  RespFairyEgg,
  RespFairyEggHatch,
  RespFairyInfo,
  RespFairyLaborInfo,
  RespFairyRemove,
  RespFairyRoster,
} from '#gen/proto'
import type { FairyEntry } from '../../common/icons/IconFairy'
import { GData, type PlayerPool } from '../../core/GData'
import { fairyWages, isRankDue, type MyAttrData, type Row, sumAttributes } from '../../tables'

/** A fairy that the player owns. She stays the same object for as long as he has her. */
export interface OwnFairy extends FairyEntry {
  msg: Fairy
  /** Whether she works in a slot. */
  dispach: boolean
}

/** A kind of fairy. */
export interface FairyKind {
  cfg: Row<'Fairy'>
  /** Whether the player has ever owned one. */
  Roster: boolean
}

export interface HatchedFairy {
  cfg: Row<'Fairy'>
  /** Id of the fairy. */
  msg: number
}

const nobody = { cfg: null, msg: null, cur: false, dispach: false }

export class MyFairyDataPool implements PlayerPool {
  /** All kinds. The kind with id n has the index n - 1. */
  fairyList: FairyKind[] = []
  /** Always the same array, as others keep a reference to it. */
  readonly fairyOwnList: OwnFairy[] = []
  readonly fairyOwnMap = new Map<number, OwnFairy>()
  /** The fairy beside the hero. */
  fairyCurinfo: OwnFairy | typeof nobody = nobody
  /** Id of the fairy beside the hero. It may arrive before the fairies do. */
  private current?: number
  /** Index in `fairyOwnList` of the fairy that the fairy screen shows. */
  _fairyselectindex = 0
  fairyActiveTeam: number[] = []
  fairyEgg: RespFairyEgg | null = null
  fairyGet: HatchedFairy | null = null
  /** The worker's id by slot; 0 for an empty slot, negative for a locked one. */
  fairyLaborInfo: number[] = []
  fairyLaborGain = 0

  init() {
    this.fairyList = GData.aaa.sFairyDataPool.getLines().map(cfg => ({ cfg, Roster: false }))
    this.fairyOwnList.length = 0
    this.fairyOwnMap.clear()
    this.fairyCurinfo = nobody
    this.current = undefined
    this._fairyselectindex = 0
    this.fairyActiveTeam = []
    this.fairyEgg = null
    this.fairyGet = null
    this.fairyLaborInfo = []
    this.fairyLaborGain = 0
  }

  // --- server messages

  /** Returns whether the player already had one of these fairies. */
  onRespFairy({ fairy_bag }: RespFairy): boolean {
    const areLate = !this.fairyOwnList.length && this.current !== undefined
    let wasKnown = false
    for (const msg of fairy_bag) {
      const cfg = GData.aaa.sFairyDataPool.getLine(msg.tid)
      if (!cfg) continue
      const known = this.fairyOwnMap.get(msg.id)
      if (known) {
        Object.assign(known, { cfg, msg })
        wasKnown = true
        continue
      }
      const fresh = { cfg, msg, cur: false, dispach: false }
      this.fairyOwnList.push(fresh)
      this.fairyOwnMap.set(msg.id, fresh)
    }
    this.place()
    if (areLate) this.fairyListSort()
    return wasKnown
  }

  onRespFairyInfo({ cur_fairy, actived_team }: RespFairyInfo) {
    this.fairyActiveTeam = actived_team
    this.current = cur_fairy
    this.place()
    this.fairyListSort()
  }

  onRespFairyRemove({ id }: RespFairyRemove) {
    for (const gone of id) this.fairyOwnMap.delete(gone)
    const left = this.fairyOwnList.filter(({ msg }) => this.fairyOwnMap.has(msg.id))
    this.fairyOwnList.splice(0, this.fairyOwnList.length, ...left)
  }

  onRespFairyLaborInfo({ labors, gain }: RespFairyLaborInfo) {
    this.fairyLaborInfo = labors
    this.fairyLaborGain = gain
    this.place()
  }

  /** Marks the fairy beside the hero, and those at work. */
  private place() {
    for (const fairy of this.fairyOwnList) {
      fairy.cur = fairy.msg.id === this.current
      fairy.dispach = this.fairyLaborInfo.includes(fairy.msg.id)
    }
    this.fairyCurinfo = this.fairyOwnMap.get(this.current ?? 0) ?? nobody
  }

  onRespFairyRoster({ tid }: RespFairyRoster) {
    for (const kind of this.fairyList) if (tid.includes(kind.cfg.id)) kind.Roster = true
  }

  onRespFairyEgg(message: RespFairyEgg) {
    this.fairyEgg = message
  }

  onRespFairyEggHatch({ fairy_id }: RespFairyEggHatch) {
    const fairy = this.fairyOwnMap.get(fairy_id)
    this.fairyGet = fairy ? { cfg: fairy.cfg, msg: fairy_id } : null
  }

  // --- fairies

  /** The fairy beside the hero comes first, then the rarest. */
  fairyListSort() {
    this.fairyOwnList.sort(
      (a, b) => Number(b.cur) - Number(a.cur) || b.cfg.quality - a.cfg.quality || b.cfg.id - a.cfg.id,
    )
  }

  /** Kind of the fairy beside the hero; 0 if there is none. */
  get fairyCurid() {
    return this.fairyCurinfo.cfg?.id ?? 0
  }

  get fairyCfgList() {
    return GData.aaa.sFairyDataPool
  }

  isrank({ msg }: OwnFairy): boolean {
    return isRankDue(msg)
  }

  // --- eggs

  get fairyEggCfg() {
    return GData.aaa.sFairyIncubateDataPool.getLines()
  }

  /** The normal refresh, then the super one. */
  get fairyRefreshCfg() {
    return GData.aaa.sFairyRefreshDataPool.getLines()
  }

  /** Whether the eggs are new, that is, none has hatched yet. */
  isEggAnim(): boolean {
    return !this.fairyEgg?.eggs.some(egg => egg < 0)
  }

  // --- handbook

  get fairyTeamCfg() {
    return GData.aaa.sFairyHandbookDataPool.getLines()
  }

  /** Whether the team is inactive and the player has owned each member. */
  canActivate({ id, combination }: Row<'FairyHandbook'>): boolean {
    const isKnown = combination.every(kind => this.fairyList[kind - 1]?.Roster)
    return isKnown && !this.fairyActiveTeam.includes(id)
  }

  /** The total attributes of all active teams, sorted by id. */
  get teamAttrs(): MyAttrData[] {
    const teams = this.fairyActiveTeam.map(id => GData.aaa.sFairyHandbookDataPool.getLine(id)?.attr)
    return sumAttributes(...teams).sort((a, b) => a.id - b.id)
  }

  // --- labor

  /** The fairy who works in a slot. */
  workerIn(slot: number): OwnFairy | undefined {
    return this.fairyOwnMap.get(this.fairyLaborInfo[slot] ?? 0)
  }

  /** The hourly wages of the fairies in these slots. */
  wagesIn(...slots: number[]) {
    const kinds = slots.flatMap(slot => this.workerIn(slot)?.cfg ?? [])
    return fairyWages(kinds, GData.myUserInfoPool.vip) / 100
  }

  isSlotOpen(slot: number): boolean {
    return (this.fairyLaborInfo[slot] ?? -1) >= 0
  }

  get hasFreeSlot() {
    return this.fairyLaborInfo.some((_, slot) => this.isSlotOpen(slot) && !this.workerIn(slot))
  }

  get hasIdleFairy() {
    return this.fairyOwnList.some(({ dispach }) => !dispach)
  }
}
