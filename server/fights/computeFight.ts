/*
 * Plays a whole fight at once and returns it as a record for the client. `computeFight` builds a
 * `Fight`, runs it to the end and reads the result from the fighters. Each round first lets buffs
 * and skills work, then gives both fighters a turn of up to three strikes, which the other may
 * counter. Life, shields and buffs change in the `Fighter` objects, which report to the shared
 * `FightChanges`; the record empties it after the start of a round and after each strike, so every
 * change appears at the moment it happened.
 */
import type { FightRound, FightRoundUnit, RespFight, RespFightAction } from '#gen/proto'
import { STAGE_ATTACK_EFFECT, STAGE_DAMAGE_TYPE } from '#gen/proto'
import { FightType, UnitAttrType } from '../../src/tables'
import { type Dice, roll } from '../random'
import { tables } from '../tables'
import { FightChanges } from './FightChanges'
import { Fighter, type Side } from './Fighter'
import { type Skill, skillsOf } from './skills'

interface Course {
  /** Row of the BattleId table. */
  battle: number
  /**
   * Becomes the fighter at position 0, the defender the one at position 1. The client's message
   * uses the same positions.
   */
  attacker: Side
  defender: Side
  /** Usually `dice(player)`. The same sides with the same seed give the same fight. */
  dice: Dice
}

export interface Outcome {
  /** The message for the client. The caller fills in `items`, `sp` and `arena_data` of its `result`. */
  record: RespFight & { result: NonNullable<RespFight['result']> }
  isWon: boolean
  /** The life that the defender has lost. */
  damage: number
}

/**
 * If both still stand after this many rounds, the attacker has lost, except where only the damage
 * counts.
 */
const mostRounds = 15
const mostStrikes = 3
const critDamage = 1.5
/**
 * A blow varies by this share in both directions, so 100 becomes 90 to 110.
 */
const spread = 0.1

/** Computes a fight of any kind from its two sides. */
export function computeFight({ battle, attacker, defender, dice }: Course): Outcome {
  const course = new Fight(attacker, defender, dice)
  // Must come before life is read below, as it plays the fight and changes the fighters.
  const rounds = course.run()
  const [own, other] = course.fighters
  // Nobody can defeat a legion's dragon. The attacker always wins, as only the damage counts.
  const hasMeter = tables.sBattleIdDataPool.getLine(battle)?.battle_type === FightType.XIELONG
  const isWon = hasMeter || (other.isDown && !own.isDown)
  const units = course.fighters.map(({ side, most }) => ({
    player: side.player,
    skin: side.skin,
    monster_id: side.monster ?? 0,
    hp_max: most,
    rune: [0, 1, 2, 3].map(slot => side.runes?.[slot] ?? { id: 0, level: 0 }),
  }))
  return {
    record: { battle_id: battle, units, rounds, result: { win: isWon ? 1 : 0, items: [], sp: [] } },
    isWon,
    damage: other.most - other.life,
  }
}

interface Strike {
  /** 2 or 3 for a repeated strike within a turn. */
  combo?: number
  isCounter?: boolean
}

export class Fight {
  /**
   * Initialized before the constructor's body runs, which hands it to both fighters.
   */
  readonly changes = new FightChanges()
  readonly fighters: [Fighter, Fighter]
  round = 0
  /** Fighters who have had their turn in this round. */
  private readonly acted = new Set<Fighter>()
  private readonly skills: Skill[]

  constructor(
    attacker: Side,
    defender: Side,
    private readonly dice: Dice,
  ) {
    this.fighters = [new Fighter(0, attacker, this.changes), new Fighter(1, defender, this.changes)]
    // Comes after the fighters are set, since `skillsOf` receives this fight. The attacker's
    // skills stand first, and all hooks are called in that order.
    this.skills = this.fighters.flatMap(fighter => skillsOf(this, fighter))
  }

  get isOver() {
    return this.fighters.some(({ isDown }) => isDown)
  }

  /**
   * Takes a number from the dice even for a chance of zero. Adding, dropping or moving a call
   * therefore changes the rest of a fight with the same seed.
   */
  happens(chance: number) {
    return roll(this.dice) < chance
  }

  hasActed(fighter: Fighter) {
    return this.acted.has(fighter)
  }

  other(fighter: Fighter) {
    return this.fighters[1 - fighter.pos]!
  }

  run(): FightRound[] {
    const rounds: FightRound[] = []
    while (!this.isOver && this.round < mostRounds) {
      this.round++
      this.acted.clear()
      this.begin()
      // Taken before the first turn, so that burns and skills from the start of the round don't
      // end up in the first strike.
      const update = this.changes.take()
      const round_unit: FightRoundUnit[] = []
      // The order is settled once per round; a change of speed during a turn counts from the next
      // round.
      for (const fighter of this.order()) {
        const actions = this.isOver ? [] : this.turn(fighter)
        if (actions.length) round_unit.push({ pos: fighter.pos, actions })
        // Also marks a fighter who missed his turn. During his own turn he doesn't count as having
        // acted.
        this.acted.add(fighter)
      }
      rounds.push({ round: this.round, round_unit, update })
    }
    return rounds
  }

  private begin() {
    for (const fighter of this.fighters) {
      // Ended buffs go first: one that lasts until round 3 still burns in round 3 and is gone
      // before it could burn in round 4.
      fighter.expire(this.round)
      for (const { tid, burns } of fighter.buffs) if (burns && !this.isOver) this.hurt(fighter, burns, tid)
    }
    for (const skill of this.skills) if (!this.isOver) skill.round?.()
  }

  /** The faster fighter begins, unless exactly one of them succeeds with his chance to hurry. */
  private order(): Fighter[] {
    const [own, other] = this.fighters
    const hurries = (fighter: Fighter) =>
      this.happens(fighter.share(UnitAttrType.RAPID) + fighter.share(UnitAttrType.MUDDY))
    const [ownHurries, otherHurries] = [hurries(own), hurries(other)]
    // If both hurry or neither does, speed decides, and the attacker begins when the speeds are
    // equal.
    const isFirst = ownHurries === otherHurries ? own.speed >= other.speed : ownHurries
    return isFirst ? [own, other] : [other, own]
  }

  private turn(fighter: Fighter): RespFightAction[] {
    const target = this.other(fighter)
    // The missed turn uses up `missesTurn` but leaves `isStunned` set. Until his following turn he
    // can't counter, can't be stunned again and takes the extra damage for stunned targets.
    if (fighter.missesTurn) {
      fighter.missesTurn = false
      return []
    }
    fighter.isStunned = false
    const actions: RespFightAction[] = []
    for (let strike = 1; strike <= mostStrikes && fighter.canStrike && !target.isDown; strike++) {
      // The first strike is certain. `talent` stops at 0.75, so a third one has a chance of at
      // most 0.75 × 0.75, about 56 per cent.
      if (strike > 1 && !this.happens(fighter.talent(UnitAttrType.LIANJI, target))) break
      actions.push(this.strike(fighter, { combo: strike > 1 ? strike : 0 }))
      // A missed strike can be countered as well. Counters are made by `strike` directly, so they
      // lead to no further counters or repeats.
      if (fighter.isDown || !target.canStrike) continue
      if (this.happens(target.talent(UnitAttrType.FANJI, fighter)))
        actions.push(this.strike(target, { isCounter: true }))
    }
    return actions
  }

  private strike(striker: Fighter, { combo = 0, isCounter = false }: Strike): RespFightAction {
    const target = this.other(striker)
    const isMissed = this.happens(target.talent(UnitAttrType.MISS, striker))
    const isCrit = !isMissed && this.happens(striker.talent(UnitAttrType.CRIT, target))
    let value = 0
    let leech = 0
    let isStun = false
    // A miss leaves value and leech at 0 and doesn't reach the `struck` hooks of the skills.
    if (!isMissed) {
      value = this.damage(striker, { combo, isCounter }, isCrit)
      this.take(target, value)
      // Based on the full damage, including what a shield absorbed or what exceeded the target's
      // life. A value of 200 with a share of 0.1 restores 20, if that much is missing.
      leech = striker.recover(value * striker.talent(UnitAttrType.XIXUE, target))
      // A stunned fighter can't be stunned again before he has had a turn.
      isStun =
        !isCounter &&
        !target.isDown &&
        !target.isStunned &&
        this.happens(striker.talent(UnitAttrType.JIYUN, target))
      if (isStun) target.missesTurn = target.isStunned = true
      // Skills of both fighters hear of the hit, and a fall ends the calls. What they change still
      // belongs to this strike, because `update_after` is taken later.
      for (const skill of this.skills) if (!this.isOver) skill.struck?.(striker, combo > 0)
    }
    const attack_effect = isMissed
      ? STAGE_ATTACK_EFFECT.MISS
      : isCrit
        ? STAGE_ATTACK_EFFECT.CRIT
        : STAGE_ATTACK_EFFECT.NORMAL
    return {
      actorPos: striker.pos,
      result: [
        {
          targetPos: target.pos,
          attack_effect,
          damage_type: STAGE_DAMAGE_TYPE.DAMAGE,
          value,
          leech,
          combo,
          is_counter: isCounter ? 1 : 0,
          is_stun: isStun ? 1 : 0,
          update_after: this.changes.take(),
        },
      ],
    }
  }

  /**
   * Attack 100 against defence 100 makes a blow of 50, or 45 to 55 with the spread. Bonuses
   * multiply it one after another, and the flat attributes are added or subtracted near the end.
   */
  private damage(striker: Fighter, { combo, isCounter }: Strike, isCrit: boolean) {
    const target = this.other(striker)
    // A bonus of 30 per cent against a reduction of 50 gives a factor of 0.8. It never falls below
    // 0.1, so damage can't turn negative here.
    const more = (own: number, held: number) => Math.max(0.1, 1 + striker.share(own) - target.share(held))
    let damage = striker.blow(target) * (1 - spread + 2 * spread * roll(this.dice))
    if (isCrit)
      damage *= Math.max(1, critDamage + more(UnitAttrType.ADD_CRIT, UnitAttrType.DEC_BAOJI_DAMAGE) - 1)
    if (combo) damage *= more(UnitAttrType.LIANJI_DAMAGE, UnitAttrType.DEC_LIANJI_DAMAGE)
    if (isCounter) damage *= more(UnitAttrType.FANJI_DAMAGE, UnitAttrType.DEC_FANJI_DAMAGE)
    // Only an earlier stun counts, as `strike` sets a new one after the damage is known.
    if (target.isStunned) damage *= more(UnitAttrType.JIYUN_DAMAGE, UnitAttrType.DEC_JIYUN_DAMAGE)
    // This pair depends on who is hit, the next on who strikes. Players are met with shares, all
    // others with flat amounts.
    if (target.isPlayer) damage *= Math.max(0.1, 1 + striker.share(UnitAttrType.ADD_PVP_DAMAGE))
    else damage += striker.attribute(UnitAttrType.ZHENYA)
    if (striker.isPlayer) damage *= Math.max(0.1, 1 - target.share(UnitAttrType.DEC_PVP_DAMAGE))
    else damage -= target.attribute(UnitAttrType.DIYU)
    // The flat reduction can exceed the damage, so a hit takes at least 1.
    return Math.max(1, Math.round(damage))
  }

  /** Takes life. A fighter who falls may rise again by a skill. */
  private take(fighter: Fighter, amount: number) {
    fighter.lose(amount)
    // Each skill is told who fell. The fight goes on if one of them raises him, since `isOver`
    // looks at the present life.
    if (fighter.isDown) for (const skill of this.skills) skill.fallen?.(fighter)
  }

  /** Damage by a skill or a buff, shown as a number. */
  hurt(fighter: Fighter, amount: number, tid: number) {
    // Even a tiny amount, such as 0.3, takes 1.
    const value = Math.max(1, Math.round(amount))
    this.changes.number(fighter, tid, -value)
    this.take(fighter, value)
  }

  /** Healing by a skill, shown as a number. */
  heal(fighter: Fighter, amount: number, tid: number) {
    const gained = fighter.recover(amount)
    // At full life nothing is gained, and no number is shown.
    if (gained) this.changes.number(fighter, tid, gained)
    return gained
  }
}
