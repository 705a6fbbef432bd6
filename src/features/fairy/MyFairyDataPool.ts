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

/** A fairy of the player's. It stays the same object for as long as he has it. */
export interface OwnFairy extends FairyEntry {
  msg: Fairy
  /** At work in a labor slot. */
  dispach: boolean
}

/** A kind of fairy. */
export interface FairyKind {
  cfg: Row<'Fairy'>
  /** The player has had one. */
  Roster: boolean
}

export interface HatchedFairy {
  cfg: Row<'Fairy'>
  /** Its id. */
  msg: number
}

const nobody = { cfg: null, msg: null, cur: false, dispach: false }

export class MyFairyDataPool implements PlayerPool {
  /** Every kind; that of id n stands in place n - 1. */
  fairyList: FairyKind[] = []
  /** Always the same list: others hold on to it. */
  readonly fairyOwnList: OwnFairy[] = []
  readonly fairyOwnMap = new Map<number, OwnFairy>()
  /** The one beside the hero. */
  fairyCurinfo: OwnFairy | typeof nobody = nobody
  /** Its id, which may be told before the fairies are. */
  private current?: number
  /** What the fairy screen shows: a place in the list. */
  _fairyselectindex = 0
  fairyActiveTeam: number[] = []
  fairyEgg: RespFairyEgg | null = null
  fairyGet: HatchedFairy | null = null
  /** By slot: the id of who works there, 0 for nobody, negative while it is closed. */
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

  // --- what the server says

  /** True when the player had one of them already. */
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

  /** Who is beside the hero, and who is at work. */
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

  /** The one beside the hero, the best, the rarest. */
  fairyListSort() {
    this.fairyOwnList.sort(
      (a, b) => Number(b.cur) - Number(a.cur) || b.cfg.quality - a.cfg.quality || b.cfg.id - a.cfg.id,
    )
  }

  /** Its kind, 0 without one. */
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

  /** Normal, super. */
  get fairyRefreshCfg() {
    return GData.aaa.sFairyRefreshDataPool.getLines()
  }

  /** None of these eggs is hatched yet: they have just come. */
  isEggAnim(): boolean {
    return !this.fairyEgg?.eggs.some(egg => egg < 0)
  }

  // --- handbook

  get fairyTeamCfg() {
    return GData.aaa.sFairyHandbookDataPool.getLines()
  }

  /** Each member has been the player's once. */
  canActivate({ id, combination }: Row<'FairyHandbook'>): boolean {
    const isKnown = combination.every(kind => this.fairyList[kind - 1]?.Roster)
    return isKnown && !this.fairyActiveTeam.includes(id)
  }

  /** What the active teams give together, by ascending ids. */
  get teamAttrs(): MyAttrData[] {
    const teams = this.fairyActiveTeam.map(id => GData.aaa.sFairyHandbookDataPool.getLine(id)?.attr)
    return sumAttributes(...teams).sort((a, b) => a.id - b.id)
  }

  // --- labor

  /** Who works in a slot. */
  workerIn(slot: number): OwnFairy | undefined {
    return this.fairyOwnMap.get(this.fairyLaborInfo[slot] ?? 0)
  }

  /** What those in these slots earn in an hour. */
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
