import type { RespEquipedRune, RespRune, RespRuneCombo, Rune } from '#gen/proto'
import { getFuShiAttrs } from '../../common/attributes'
import { RuneStatus } from '../../common/icons/runeStates'
import { GData, type PlayerPool } from '../../core/GData'
import {
  configGroups,
  counted,
  type MyAttrData,
  type MyItemData,
  type Row,
  sumAttributes,
} from '../../tables'

interface RuneStatusEntry {
  cfg: Row<'Rune'>
  msg?: Rune
  status: RuneStatus
}

export interface RuneBondEntry {
  group: number
  /** 0 until all of its runes are active. */
  level: number
}

const emptySlots = () => [0, 0, 0, 0]

/** The player's runes, those that he wears, and their bonds. */
export class MyFuShiDataPool implements PlayerPool {
  /** By rune. */
  fushiInfoMap = new Map<number, Rune>()
  /** By slot, 0 for an empty one. */
  equipedRune: readonly number[] = emptySlots()
  private bondLevels = new Map<number, number>()

  init() {
    this.fushiInfoMap.clear()
    this.bondLevels.clear()
    this.equipedRune = emptySlots()
  }

  // --- what the server says

  onRespRune({ runes }: Pick<RespRune, 'runes'>) {
    for (const rune of runes) this.fushiInfoMap.set(rune.id, rune)
  }

  onRespEquipedRune({ rune_id }: Pick<RespEquipedRune, 'rune_id'>) {
    this.equipedRune = rune_id
  }

  onRespRuneCombo({ runes }: Pick<RespRuneCombo, 'runes'>) {
    for (const { group, level } of runes) this.bondLevels.set(group, level)
  }

  // --- runes

  get allFuShi(): Row<'Rune'>[] {
    return GData.aaa.sRuneDataPool.getLines()
  }

  getFuShiInfoById(id: number): Rune | undefined {
    return this.fushiInfoMap.get(id)
  }

  levelOf(id: number): number {
    return this.fushiInfoMap.get(id)?.level ?? 0
  }

  /** Nothing beyond the last level. */
  getFuShiLvUpCfg(quality: number, level: number) {
    return GData.aaa.sRuneLevelDataPool.getLine(`${quality}_${level}`)
  }

  /** The pieces that the next level asks for; at the last one, what its row says. */
  costOf({ id, quality, debris }: Row<'Rune'>): MyItemData {
    return counted(debris, this.getFuShiLvUpCfg(quality, this.levelOf(id))!.cost)
  }

  hasNextLevel({ id, quality }: Row<'Rune'>): boolean {
    return !!this.getFuShiLvUpCfg(quality, this.levelOf(id) + 1)
  }

  canLevelUp(row: Row<'Rune'>): boolean {
    return this.hasNextLevel(row) && GData.myBagInfoPool.checkItemEnough(this.costOf(row))
  }

  getRuneStatus(): RuneStatusEntry[] {
    return this.allFuShi.map(cfg => {
      const msg = this.getFuShiInfoById(cfg.id)
      return { cfg, msg, status: this.isEquiped(cfg.id) ? RuneStatus.EQUIPED : this.statusOf(cfg, !!msg) }
    })
  }

  private statusOf(row: Row<'Rune'>, isOwned: boolean): RuneStatus {
    const canPay = GData.myBagInfoPool.checkItemEnough(this.costOf(row))
    if (isOwned) return canPay ? RuneStatus.CAN_LEVEL_UP : RuneStatus.OWNED
    return canPay ? RuneStatus.CAN_ACTIVATE : RuneStatus.MISSING
  }

  /** What all runes of the player give him. */
  getAttrs(): MyAttrData[] {
    return sumAttributes(...this.allFuShi.map(({ id }) => getFuShiAttrs(this.getFuShiInfoById(id))))
  }

  // --- slots

  isEquiped(id: number): boolean {
    return this.equipedRune.includes(id)
  }

  /** The hero's levels that open the slots. */
  get slotLevels(): readonly number[] {
    return configGroups('runeSlotLevels')[0]!
  }

  checkUnLock(slot: number): boolean {
    return GData.myUserInfoPool.level >= (this.slotLevels[slot] ?? Number.POSITIVE_INFINITY)
  }

  /** The first open slot without a rune, -1 for none. */
  getEmptySlot(): number {
    return this.equipedRune.findIndex((id, slot) => !id && this.checkUnLock(slot))
  }

  // --- bonds

  get jibanInfoList(): RuneBondEntry[] {
    const groups = new Set(GData.aaa.sRuneTrammelsDataPool.getLines().map(({ group }) => group))
    return [...groups].sort((a, b) => a - b).map(group => ({ group, level: this.bondLevels.get(group) ?? 0 }))
  }

  getJiBanCfg(group: number, level: number) {
    return GData.aaa.sRuneTrammelsDataPool.getLine(`${group}_${level}`)
  }

  /** What all bonds give the player. */
  getBondAttrs(): MyAttrData[] {
    return sumAttributes(
      ...this.jibanInfoList.map(({ group, level }) => this.getJiBanCfg(group, level)?.attr),
    )
  }
}
