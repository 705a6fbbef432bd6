import { type FightBuffChange, type RespFight, type RespFightUpdate, STAGE_ATTACK_EFFECT } from '#gen/proto'
import type { PvpFightPanelUI } from '#gen/ui/PvpFight'
import { GLog } from '../../core/GLog'
import { GTime } from '../../core/GTime'
import { floatingTexts as texts } from './floatingTexts'
import type { PvpFightUnitComp } from './PvpFightUnitComp'
import { type FightStep, type HitStep, type Pos, parseMsg, RoundStatus, signed } from './steps'
import { timeScale } from './timeScale'

/** Milliseconds before the division by `timeScale`: from one step to the next, and within a step. */
const delays = {
  round: 150,
  move: 200,
  result: 800,
  beforeSpecial: 500,
  hurt: 270,
  hit: 300,
  number: 200,
  leech: 100,
  // Time to read the damage and healing of buffs at the start of a round.
  numbers: 350,
}
/** The fight begins when both figures have loaded, but at the latest after this time. */
const patienceMs = 2000
/** Time for the loser to fade, with a short pause after it. */
const fallMs = 650
/** Rounds that the player can't skip. */
const shownRounds = 4

/**
 * Plays the record of a fight with the two fighters of a panel, step by step, and calls `onEnd` once. Its timers end
 * with it.
 */
export class Playback {
  private readonly steps: FightStep[]
  private at = 0

  constructor(
    private readonly view: PvpFightPanelUI,
    record: RespFight,
    private readonly onEnd: () => void,
    /** Each step waits for a tap. */
    private readonly isByHand = false,
  ) {
    this.steps = parseMsg(record)
    this.showRound(1)
    view.t0.play({ onEnd: () => isByHand || this.begin() })
  }

  private begin(waited = 0) {
    const isLoading = [0, 1].some(pos => this.fighter(pos).isLoading)
    if (isLoading && waited < patienceMs) GTime.once(100, this, this.begin, [waited + 100])
    else this.next()
  }

  /** Stops without calling `onEnd`. */
  stop() {
    this.view.t0.stop()
    GTime.clearAll(this)
  }

  end() {
    this.stop()
    this.onEnd()
  }

  private after(delay: number, action: () => void) {
    GTime.once(delay / timeScale, this, action)
  }

  private fighter(pos: number): PvpFightUnitComp {
    return pos ? this.view.nd_unit1 : this.view.nd_unit0
  }

  next() {
    const step = this.steps[this.at++]
    if (!step) return this.fall()
    this.showRound(step.round)
    switch (step.roundStatus) {
      case RoundStatus.START:
        GLog.logD(`回合开始:${step.round}`)
        this.update(step.update)
        return this.nextAfter(delays.round + (step.update?.buffs?.hp.length ? delays.numbers : 0))
      case RoundStatus.ACTION_START:
        this.stepUp(step.roundPos)
        return this.nextAfter(delays.move)
      case RoundStatus.ACTION_RESULT: {
        const { combo, is_counter } = step.result
        return this.after(combo || is_counter ? delays.beforeSpecial : 0, () => this.strike(step))
      }
      case RoundStatus.END:
        GLog.logD(`回合结束:${step.round}`)
        this.stepBack(step.roundPos)
        return this.nextAfter(delays.move)
    }
  }

  private nextAfter(delay: number) {
    if (!this.isByHand) this.after(delay, this.next)
  }

  /** Lets the loser fade, then ends. */
  private fall() {
    const fallen = [0, 1].map(pos => this.fighter(pos)).filter(fighter => fighter.isDie())
    for (const fighter of fallen) fighter.playDieAnim()
    GTime.once(fallen.length ? fallMs : 0, this, this.end)
  }

  private showRound(round: number) {
    const { lbl_round, lbl_roundclose, btn_close } = this.view
    const left = shownRounds + 1 - round
    lbl_round.setVar('value', round).flushVars()
    lbl_roundclose.setVar('value', left).flushVars()
    lbl_roundclose.visible = left > 0
    btn_close.visible = left <= 0
  }

  private stepUp(pos: Pos) {
    GLog.logD(`单位移动:${pos ? '右' : '左'}`)
    const { t1, t2 } = this.view
    const forth = pos ? t2 : t1
    forth.play({ speed: timeScale })
    this.fighter(pos).depth = 2
    this.fighter(1 - pos).depth = 1
  }

  private stepBack(pos: Pos) {
    const { t3, t4 } = this.view
    const back = pos ? t4 : t3
    back.play({ speed: timeScale })
  }

  private strike(step: HitStep) {
    GLog.logD(`单位攻击:${step.actorPos ? '右' : '左'}`)
    const striker = this.fighter(step.actorPos)
    const target = this.fighter(1 - step.actorPos)
    striker.playAtk()
    striker.clearStun()
    this.after(delays.hurt, () => {
      if (step.result.attack_effect !== STAGE_ATTACK_EFFECT.MISS) return target.playHurt()
      texts.dodge(target)
      target.playShanBi(1 - step.actorPos)
    })
    this.after(delays.hit, () => this.land(step, striker, target))
    this.nextAfter(delays.result)
  }

  /** A hit has landed: shows its numbers, and updates bars and buffs. */
  private land({ result }: HitStep, striker: PvpFightUnitComp, target: PvpFightUnitComp) {
    const { combo, is_counter, is_stun, leech, attack_effect } = result
    if (combo) texts.combo(striker, combo)
    if (is_counter) texts.counter(striker)
    if (is_stun) {
      texts.stun(target)
      target.playStun()
    }
    const wait = combo || is_counter || is_stun ? delays.number : 0
    if (leech) {
      striker.playXiXue()
      this.after(wait + delays.leech, () => texts.leech(striker, leech))
    }
    const value = signed(result)
    if (attack_effect === STAGE_ATTACK_EFFECT.NORMAL) this.after(wait, () => texts.number(target, value))
    if (attack_effect === STAGE_ATTACK_EFFECT.CRIT) this.after(wait, () => texts.crit(target, value))
    this.update(result.update_before)
    this.update(result.update_after)
  }

  private update(change?: RespFightUpdate) {
    if (!change) return
    this.changeBuff(change.buffs)
    for (const hp of change.hp) this.fighter(hp.pos).setHp(hp)
  }

  private changeBuff(change?: FightBuffChange) {
    for (const { owner_pos, buff_id } of change?.remove ?? []) this.fighter(owner_pos).removeBuff(buff_id)
    for (const { owner_pos, buff_add } of change?.add ?? [])
      if (buff_add) this.fighter(owner_pos).addBuff(buff_add)
    // Shows one number after the other, so that each can be read.
    for (const [index, hp] of (change?.hp ?? []).entries())
      this.after(index * delays.number, () => texts.number(this.fighter(hp.owner_pos), signed(hp)))
    for (const pos of [0, 1]) this.fighter(pos).refreshBuff()
  }
}
