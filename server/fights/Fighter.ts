import type { FightRuneData, PlayerAvatar, RoleSkin } from '#gen/proto'
import { UnitAttrType } from '../../src/tables'
import type { FightChanges } from './FightChanges'

/** One side of a fight. A player has a card and a skin, all others have a row of the `Monster` table. */
export interface Side {
  attributes: Record<number, number>
  player?: PlayerAvatar
  skin?: RoleSkin
  monster?: number
  runes?: FightRuneData[]
  /** Skills of a dragon: rows of the `Spell` table. */
  spells?: number[]
}

/** Each attribute from 6 to 11 is countered by the opponent's attribute with this much higher an id. */
const resistance = 6
const mostLikely = 0.75

/** An effect on a fighter, good or bad. He has at most one for each row of the `Buff` table. */
export interface Buff {
  tid: number
  /** The last round in which it works. */
  until: number
  stack?: number
  /** Added to the fighter's attributes. */
  attributes?: Record<number, number>
  /** Life lost each round. */
  burns?: number
  /** Whether it keeps the fighter from acting. */
  holds?: boolean
}

export const forever = 99

export class Fighter {
  readonly most: number
  life: number
  shield = 0
  /** He will miss his next turn. */
  missesTurn = false
  /** True from the stunning blow until he can strike again. */
  isStunned = false
  buffs: Buff[] = []

  constructor(
    readonly pos: 0 | 1,
    readonly side: Side,
    private readonly changes: FightChanges,
  ) {
    this.most = Math.max(1, Math.round(this.raised(UnitAttrType.HP, UnitAttrType.ADD_HP)))
    this.life = this.most
  }

  get isPlayer() {
    return !!this.side.player
  }

  get isDown() {
    return this.life <= 0
  }

  get canStrike() {
    return !this.isDown && !this.isStunned && !this.buffs.some(buff => buff.holds)
  }

  attribute(id: number) {
    return this.buffs.reduce(
      (sum, { attributes }) => sum + (attributes?.[id] ?? 0),
      this.side.attributes[id] ?? 0,
    )
  }

  /** An attribute that is stored in hundredths of a per cent, as a share from 0 to 1. */
  share(id: number) {
    return this.attribute(id) / 10000
  }

  private raised(id: number, by: number) {
    return this.attribute(id) * Math.max(0.1, 1 + this.share(by))
  }

  get speed() {
    return this.raised(UnitAttrType.SPEED, UnitAttrType.ADD_SPEED)
  }

  /** The damage of a plain blow. */
  blow(target: Fighter) {
    const attack = Math.max(1, this.raised(UnitAttrType.ATK, UnitAttrType.ADD_ATK))
    return attack ** 2 / (attack + Math.max(0, target.raised(UnitAttrType.DEF, UnitAttrType.ADD_DEF)))
  }

  /** The share of one of the attributes 6 to 11, minus the opponent's resistance to it. */
  talent(id: number, other: Fighter) {
    return Math.min(mostLikely, Math.max(0, this.share(id) - other.share(id + resistance)))
  }

  /** Takes damage. The shield absorbs it first. */
  lose(amount: number) {
    const held = Math.min(this.shield, amount)
    this.shield -= held
    this.life = Math.max(0, this.life - (amount - held))
    this.changes.touch(this)
  }

  /** Returns how much life was restored. */
  recover(amount: number) {
    const gained = Math.min(this.most - this.life, Math.round(amount))
    this.life += gained
    if (gained) this.changes.touch(this)
    return gained
  }

  raiseShield(amount: number) {
    this.shield += Math.round(amount)
    this.changes.touch(this)
  }

  holds(tid: number) {
    return this.buffs.find(buff => buff.tid === tid)
  }

  /** Adds a buff, which replaces one of the same kind. */
  receive(buff: Buff) {
    const at = this.buffs.findIndex(({ tid }) => tid === buff.tid)
    this.buffs.splice(at < 0 ? this.buffs.length : at, at < 0 ? 0 : 1, buff)
    this.changes.added(this, buff)
  }

  /** Removes the buffs that have ended. */
  expire(round: number) {
    const gone = this.buffs.filter(({ until }) => until < round)
    this.buffs = this.buffs.filter(buff => !gone.includes(buff))
    for (const buff of gone) this.changes.removed(this, buff)
  }
}
