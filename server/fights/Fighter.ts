import type { FightRuneData, PlayerAvatar, RoleSkin } from '#gen/proto'
import { UnitAttrType } from '../../src/tables'
import type { FightChanges } from './FightChanges'

/** Who goes into a fight. A player has a card and a skin, anybody else a row of the Monster table. */
export interface Side {
  attributes: Record<number, number>
  player?: PlayerAvatar
  skin?: RoleSkin
  monster?: number
  runes?: FightRuneData[]
  /** Rows of the Spell table: what dragons can do. */
  spells?: number[]
}

/** Attributes from 6 to 11 are held off by the ones six further. */
const resistance = 6
const mostLikely = 0.75

/** Something that befell a fighter. Of each row of the Buff table he holds one at most. */
export interface Buff {
  tid: number
  /** The last round in which it holds. */
  until: number
  stack?: number
  /** Added to his attributes. */
  attributes?: Record<number, number>
  /** Life that it takes each round. */
  burns?: number
  /** He cannot act. */
  holds?: boolean
}

export const forever = 99

export class Fighter {
  readonly most: number
  life: number
  shield = 0
  /** He will miss his next turn. */
  missesTurn = false
  /** From the blow that stunned him to his next strike. */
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

  /** An attribute that is a share: hundredths of a percent. */
  share(id: number) {
    return this.attribute(id) / 10000
  }

  private raised(id: number, by: number) {
    return this.attribute(id) * Math.max(0.1, 1 + this.share(by))
  }

  get speed() {
    return this.raised(UnitAttrType.SPEED, UnitAttrType.ADD_SPEED)
  }

  /** What a plain blow takes. */
  blow(target: Fighter) {
    const attack = Math.max(1, this.raised(UnitAttrType.ATK, UnitAttrType.ADD_ATK))
    return attack ** 2 / (attack + Math.max(0, target.raised(UnitAttrType.DEF, UnitAttrType.ADD_DEF)))
  }

  /** Of attributes 6 to 11: how likely, or how much, after what the other holds against it. */
  talent(id: number, other: Fighter) {
    return Math.min(mostLikely, Math.max(0, this.share(id) - other.share(id + resistance)))
  }

  /** Loses life, the shield first. */
  lose(amount: number) {
    const held = Math.min(this.shield, amount)
    this.shield -= held
    this.life = Math.max(0, this.life - (amount - held))
    this.changes.touch(this)
  }

  /** Gives how much came back. */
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

  /** Receives a buff in place of one of the same kind. */
  receive(buff: Buff) {
    const at = this.buffs.findIndex(({ tid }) => tid === buff.tid)
    this.buffs.splice(at < 0 ? this.buffs.length : at, at < 0 ? 0 : 1, buff)
    this.changes.added(this, buff)
  }

  /** Loses the buffs that have lasted long enough. */
  expire(round: number) {
    const gone = this.buffs.filter(({ until }) => until < round)
    this.buffs = this.buffs.filter(buff => !gone.includes(buff))
    for (const buff of gone) this.changes.removed(this, buff)
  }
}
