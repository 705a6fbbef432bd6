import type { FightBuff, FightHp, FightUnit } from '#gen/proto'
import { PvpFightUnitCompUI } from '#gen/ui/PvpFight'
import { heroPieces } from '../../common/looks/heroPieces'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import { SFTween } from '../../core/SFTween'
import type { SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'
import type { PvpFightBuffComp } from './PvpFightBuffComp'

/** Design pixels from the feet to the middle of the body, where effects play. */
const middle = -115
const buffsInRow = 5
/** Height of the bars above the feet of a figure of normal size, in design pixels. */
const plainHeight = 250
const barMs = 200
const fadeMs = 400

/** One of the two fighters: his figure with bars and buffs, and all of his animations. */
export class PvpFightUnitComp extends PvpFightUnitCompUI {
  private readonly look = new PvpUnitSkinAdapter()
  /** Parent of the fighter's floating texts. */
  texts!: Component
  /** How much taller the fighter is than a hero, in design pixels. */
  bulk = 0
  private unit!: FightUnit
  private buffs: FightBuff[] = []
  private readonly loops = new Map<number, AnimationNode>()
  private stun?: AnimationNode
  private fade?: SFTween
  /** The stage that the damage meter has reached; 0 for a fighter with a health bar. */
  private stage = 0

  override onCreate() {
    this.nd_skin.addChild(this.look.rootNode)
  }

  /** Shows a fighter at the start of a fight. */
  setInfo(unit: FightUnit) {
    this.unit = unit
    this.fade?.Kill()
    this.alpha = 1
    this.stage = 0
    this.clearAll()
    const { c1, progress_hp, progress_shield } = this.nd_header
    this.paceBars(0)
    c1.page = 0
    progress_hp.max = progress_shield.max = unit.hp_max
    progress_hp.value = unit.hp_max
    progress_shield.visible = false
  }

  setPlayerSkin(isSelf: boolean) {
    const { skin } = this.unit
    this.look.setPlayerSkin(skin, isSelf)
    this.setHeight(skin && heroPieces(skin, isSelf).body)
  }

  setMonsterSkin() {
    const { monster_id } = this.unit
    this.look.setMonsterSkin(monster_id)
    const { body_type, body, body_id } = GData.aaa.sMonsterDataPool.getLine(monster_id) ?? {}
    this.setHeight(body_type === 2 ? body_id : body)
  }

  /** Sets how long the bars take to move. At the start of a fight they jump to their values. */
  private paceBars(milliseconds: number) {
    this.nd_header.element.style.setProperty('--pace', `${milliseconds}ms`)
  }

  /** Places the bars above the figure's head, including its hat. */
  private setHeight(body = '') {
    const height = GData.aaa.sBodyDataPool.getLine(body)?.blood_height ?? plainHeight
    this.bulk = Math.max(0, height - plainHeight)
    this.nd_header.element.style.marginTop = `${plainHeight - height}px`
  }

  setOrientation(facing: SkinDir) {
    this.look.setOrientation(facing, true)
  }

  /** Shows the damage taken instead of the remaining health. */
  showDamageMeter() {
    this.nd_header.c1.page = 1
    this.nd_header.progress_hp.value = 0
    this.addStage()
  }

  private stageRow(stage: number) {
    return GData.aaa.sBossRankDataPool.getLine(stage)
  }

  /** Returns false after the last stage, where the meter stays. */
  private addStage() {
    const row = this.stageRow(this.stage + 1)
    if (!row) return false
    this.stage++
    const { lbl_status, progress_hp, progress_shield } = this.nd_header
    lbl_status.text = this.stage
    progress_hp.max = progress_shield.max = row.hp
    return true
  }

  setHp({ hp, shield, damage_taken }: FightHp) {
    const { progress_hp, progress_shield } = this.nd_header
    this.paceBars(barMs)
    progress_shield.value = shield
    progress_shield.visible = shield > 0
    progress_hp.value = this.stage ? damage_taken : hp
    while (this.stage && damage_taken >= this.stageRow(this.stage)!.hp) if (!this.addStage()) break
  }

  /** Whether parts of the figure are still loading. */
  get isLoading() {
    return this.look.isLoading
  }

  isDie() {
    return !this.stage && this.nd_header.progress_hp.value <= 0
  }

  playDieAnim() {
    this.fade = SFTween.To<Component>(this, { alpha: 0 }, fadeMs)
  }

  // --- blows

  private effect(name: string, loops = false) {
    const play = loops ? GAnim.playSpineAnimLoop : GAnim.playSpineAnimOnce
    const node = play(name, this.look.rootNode, 0, middle, undefined, loops ? 1 : 0.8)
    return GModule.addDisposeSpineAnim('PvpFight', node)
  }

  playAtk() {
    this.look.playAtk()
  }

  playHurt() {
    this.effect('shoujibaodian')
    this.look.playHurt()
  }

  /** Dodges: a step away from the opponent and back. */
  playShanBi(side: number) {
    const { x } = this
    SFTween.To<Component>(this, { x: x + (side ? 50 : -50) }, 200).Next<Component>(this, { x }, 200)
  }

  playXiXue() {
    this.effect('xixue')
  }

  playStun() {
    if (this.stun) return
    const { width, height } = this.nd_header
    const node = GAnim.playSpineAnimLoop('xuanyun', this.nd_header, width / 2, height + 30)
    this.stun = GModule.addDisposeSpineAnim('PvpFight', node)
  }

  clearStun() {
    this.stun?.release()
    this.stun = undefined
  }

  // --- buffs

  addBuff(buff: FightBuff) {
    const row = GData.aaa.sBuffDataPool.getLine(buff.buff_tid)
    const at = this.buffs.findIndex(({ buff_id }) => buff_id === buff.buff_id)
    if (at >= 0) this.buffs[at] = buff
    else {
      this.buffs.push(buff)
      if (row && row.last_effect !== '-1') this.loops.set(buff.buff_id, this.effect(row.last_effect, true))
    }
    if (row && row.trigger_effect !== '-1') this.effect(row.trigger_effect)
    this.showRunes(buff)
  }

  /** Highlights the fighter's own rune that has given him this buff, if any. */
  private showRunes({ buff_tid }: FightBuff) {
    for (const [idx, { id }] of this.unit.rune.entries()) {
      const skill = GData.aaa.sRuneDataPool.getLine(id)?.skill
      if (skill && GData.aaa.sSpellDataPool.getLine(skill)?.proc_buff.includes(buff_tid))
        GEvent.dispatch('EVENT_PLAY_FUSHI_EFFECT', { idx, unit: this })
    }
  }

  removeBuff(id: number) {
    const buff = this.buffs.find(({ buff_id }) => buff_id === id)
    if (!buff) return GLog.logE(`移除buff失败，没有找到buffid:${id}`)
    this.buffs = this.buffs.filter(other => other !== buff)
    this.loops.get(id)?.release()
    this.loops.delete(id)
    const row = GData.aaa.sBuffDataPool.getLine(buff.buff_tid)
    if (row && row.end_effect !== '-1') this.effect(row.end_effect)
  }

  /** Shows two rows of five buffs at most. */
  refreshBuff() {
    const fill = (row: PvpFightBuffComp, buff: FightBuff) => row.setInfo(buff)
    this.nd_header.ls_buff0.show(this.buffs.slice(0, buffsInRow), fill)
    this.nd_header.ls_buff1.show(this.buffs.slice(buffsInRow, 2 * buffsInRow), fill)
  }

  clearBuff() {
    for (const node of this.loops.values()) node.release()
    this.loops.clear()
    this.buffs = []
    this.refreshBuff()
  }

  clearAll() {
    this.clearBuff()
    this.clearStun()
  }
}
