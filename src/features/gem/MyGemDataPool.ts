import type { Gem, GemScheme, RespGem, RespGemCompose, RespGemDrawing, RespGemScheme } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { fillTemplate } from '../../engine/ui/template'
import { configNumber, countSet, drawingAttributes, type MyAttrData, type SetGems } from '../../tables'

/** Levels of gems. `ALL` is no level, but a choice in the bag's filter. */
export enum GemLevelType {
  ALL,
  CHUJI,
  ZHONGJI,
  GAOJI,
  TEJI,
  GONGJIANGJI,
  DASHIJI,
}

/** The purpose for which a bag is shown. */
export enum GemBagType {
  /** Gems are dragged onto the board. */
  MAINUI,
  /** A tap chooses a gem to compose. */
  HECHENG,
  SHOP,
}

const schemeCount = 5

export const levelOf = ({ conf_id }: Gem): number => GData.aaa.sGemDataPool.getLine(conf_id)?.level ?? 0

/** Replaces the records with the same ids, and appends the new ones. */
function update<Entry extends { id: number }>(list: Entry[], changed: readonly Entry[]) {
  for (const entry of changed) {
    const at = list.findIndex(({ id }) => id === entry.id)
    list.splice(at < 0 ? list.length : at, 1, entry)
  }
}

/** The player's gems and drawings, and the schemes in which they are set. */
export class MyGemDataPool implements PlayerPool {
  private gems: Gem[] = []
  private drawings: number[] = []
  private schemes: GemScheme[] = []
  private chosen = 0
  /** Ids of the three gems to compose; 0 for an empty slot. */
  private composing = [0, 0, 0]

  init() {
    this.gems = []
    this.drawings = []
    this.chosen = 0
    this.composing = [0, 0, 0]
    this.initFangAn()
  }

  private initFangAn() {
    this.schemes = Array.from({ length: schemeCount }, (_, index) => ({
      id: index + 1,
      drawing: 1,
      nickname: '',
      info: [],
    }))
  }

  // --- server messages

  /** Returns true for changes, false for the complete list. */
  onRespGem({ reason, gems }: Pick<RespGem, 'reason' | 'gems'>): boolean {
    if (reason) update(this.gems, gems)
    else this.gems = [...gems]
    return reason !== 0
  }

  onRespGemCompose({ dels }: Pick<RespGemCompose, 'dels'>) {
    this.gems = this.gems.filter(({ id }) => !dels.includes(id))
  }

  onRespGemDrawing({ reason, drawing }: Pick<RespGemDrawing, 'reason' | 'drawing'>) {
    this.drawings = reason ? [...this.drawings, ...drawing] : [...drawing]
  }

  onRespGemScheme({ reason, def_scheme, schemes }: Pick<RespGemScheme, 'reason' | 'def_scheme' | 'schemes'>) {
    if (!reason) this.initFangAn()
    this.chosen = def_scheme
    update(this.schemes, schemes)
  }

  // --- gems

  getGem(id: number): Gem | undefined {
    return this.gems.find(gem => gem.id === id)
  }

  /** For composing, leaves out gems of the highest level. */
  getGemList(type: GemBagType): Gem[] {
    if (type !== GemBagType.HECHENG) return this.gems
    return this.gems.filter(({ id }) => this.getGemLevel(id) !== GemLevelType.DASHIJI)
  }

  /** 0 if there is no such gem. */
  getGemLevel(id: number): number {
    const gem = this.getGem(id)
    return gem ? levelOf(gem) : 0
  }

  get isBagFull(): boolean {
    return this.getBagLeftCount() <= 0
  }

  getBagLeftCount(): number {
    return configNumber('gemsKept') - this.gems.length
  }

  // --- drawings

  getTuZhiList(): readonly number[] {
    return this.drawings
  }

  isTuZhiOwned(id: number): boolean {
    return this.drawings.includes(id)
  }

  /** The drawing of the current scheme. */
  get drawing() {
    return GData.aaa.sGemDrawingDataPool.getLine(this.getDefaultFangAn()?.drawing ?? 0)
  }

  getIconQuality(): number {
    return this.drawing?.quality ?? 0
  }

  // --- schemes

  /** The current scheme; undefined until the server has sent it. */
  getDefaultFangAn(): GemScheme | undefined {
    return this.schemes.find(({ id }) => id === this.chosen)
  }

  /** The names of the schemes. */
  getFangAnList(): string[] {
    return this.schemes.map(
      ({ nickname }, index) => nickname || fillTemplate('默认方案{number}', { number: index + 1 }),
    )
  }

  isInFangAn(gemId: number): boolean {
    return !!this.getDefaultFangAn()?.info.some(({ gem }) => gem === gemId)
  }

  isInAllFangAn(gemId: number): boolean {
    return this.schemes.some(({ info }) => info.some(({ gem }) => gem === gemId))
  }

  private get setGems(): Gem[] {
    return this.getDefaultFangAn()?.info.flatMap(({ gem }) => this.getGem(gem) ?? []) ?? []
  }

  /** Whether the gem has an effect. A drawing may require a level: lower gems can be set, but don't count. */
  isUseable({ id }: Gem): boolean {
    return this.getGemLevel(id) >= (this.drawing?.usable ?? 0)
  }

  hasUnUseAbleGem(): boolean {
    return this.setGems.some(gem => !this.isUseable(gem))
  }

  /** Counts the cells and gems that have an effect in the current scheme. */
  countSet(): SetGems {
    return countSet(this.setGems.filter(gem => this.isUseable(gem)).map(({ shape }) => shape))
  }

  /** The attributes that the hero gets from the current scheme. */
  getGemAttrs(): MyAttrData[] {
    return this.drawing ? drawingAttributes(this.drawing, this.countSet()) : []
  }

  // --- composing

  isInHeCheng(gemId: number): boolean {
    return this.composing.includes(gemId)
  }

  getHeCheng(index: number): number {
    return this.composing[index]!
  }

  setHeCheng(index: number, gemId: number) {
    this.composing[index] = gemId
  }

  /** The level of the first chosen gem, which the others must share; 0 if none is chosen. */
  getHeChengLevel(): number {
    return this.getGemLevel(this.composing.find(id => id) ?? 0)
  }
}
