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
  /** 0 until all runes of the bond are active. */
  level: number
}

const emptySlots = () => [0, 0, 0, 0]

/** The player's runes and bonds, and which runes he has equipped. */
export class MyFuShiDataPool implements PlayerPool {
  /** By id. */
  fushiInfoMap = new Map<number, Rune>()
  /** Ids of the equipped runes by slot, 0 for an empty one. */
  equipedRune: readonly number[] = emptySlots()
  private bondLevels = new Map<number, number>()

  init() {
    this.fushiInfoMap.clear()
    this.bondLevels.clear()
    this.equipedRune = emptySlots()
  }

  // --- server messages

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

  /** Undefined after the last level. */
  getFuShiLvUpCfg(quality: number, level: number) {
    return GData.aaa.sRuneLevelDataPool.getLine(`${quality}_${level}`)
  }

  /** The pieces needed for the next level. On the last level, the number in its row. */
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

  /** The total attributes from the player's runes. */
  getAttrs(): MyAttrData[] {
    return sumAttributes(...this.allFuShi.map(({ id }) => getFuShiAttrs(this.getFuShiInfoById(id))))
  }

  // --- slots

  isEquiped(id: number): boolean {
    return this.equipedRune.includes(id)
  }

  /** The hero's level at which each slot opens. */
  get slotLevels(): readonly number[] {
    return configGroups('runeSlotLevels')[0]!
  }

  checkUnLock(slot: number): boolean {
    return GData.myUserInfoPool.level >= (this.slotLevels[slot] ?? Number.POSITIVE_INFINITY)
  }

  /** Index of the first open slot without a rune, -1 if there is none. */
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

  /** The total attributes from all bonds. */
  getBondAttrs(): MyAttrData[] {
    return sumAttributes(
      ...this.jibanInfoList.map(({ group, level }) => this.getJiBanCfg(group, level)?.attr),
    )
  }
}
