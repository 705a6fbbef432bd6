import { UnitAttrType } from '../../src/tables'
import { tables } from '../tables'
import type { Fight } from './computeFight'
import { type Buff, type Fighter, forever } from './Fighter'

/** What a skill does at the moments of a fight. */
export interface Skill {
  /** A round begins. */
  round?(): void
  /** Somebody was hit, maybe for the second time in a row or the third. */
  struck?(striker: Fighter, isCombo: boolean): void
  /** Somebody has no life left; who gets some back goes on. */
  fallen?(fighter: Fighter): void
}

/** Whose skill it is, and what it can do. */
interface Owner {
  fight: Fight
  me: Fighter
  foe: Fighter
  /** Of a rune: per cent, by its level. The fixed part is the same at every level. */
  strength: number
  fixed: number
  /** The buffs of a rune tell that it works. Without one it shows until the next round. */
  works(buff?: Partial<Buff>): void
  /** What a rune takes or gives, with the attributes that count for runes. */
  amount(plain: number): number
}

/** Rows of the Buff table that befall whoever it is. */
const Befalls = {
  burning: 501,
  bleeding: 502,
  struck: 503,
  shielded: 504,
  enraged: 505,
  weakened: 506,
  cracked: 507,
  slowed: 508,
  frozen: 509,
  healing: 510,
} as const

/** Rounds after the current one that a burn and a hindrance last, where a text names no other number. */
const aWhile = 2
const mostStacks = 5
const percent = (value: number) => value * 100

function burn({ fight, foe }: Owner, tid: number, life: number, rounds = aWhile) {
  foe.receive({ tid, until: fight.round + rounds, burns: Math.max(1, Math.round(life)) })
}

/** By the buff that shows the rune at work; `runes.ts` of the tables has the texts and the numbers. */
const runeSkills: Record<number, (owner: Owner) => Skill> = {
  /** Sets fire to the other. */
  401: owner => ({
    struck(striker) {
      const { fight, me, foe, fixed, strength } = owner
      if (striker !== me || foe.isDown || !fight.happens(fixed / 100)) return
      burn(owner, Befalls.burning, owner.amount((me.blow(foe) * strength) / 100))
      owner.works()
    },
  }),

  /** Gives life each round. */
  402: owner => ({
    round() {
      const { fight, me, strength } = owner
      if (fight.heal(me, owner.amount((me.most * strength) / 100), 402)) owner.works()
    },
  }),

  /** Slows down who strikes. */
  403: owner => ({
    struck(striker) {
      const { fight, me, foe, fixed, strength } = owner
      if (striker !== foe || me.isDown || !fight.happens(fixed / 100)) return
      foe.receive({
        tid: Befalls.slowed,
        until: fight.round + aWhile,
        attributes: { [UnitAttrType.ADD_SPEED]: -percent(strength) },
      })
      owner.works()
    },
  }),

  /** Dodges better with less than half of the life. */
  404: ({ me, strength, works }) => ({
    round() {
      if (me.life * 2 < me.most) works({ attributes: { [UnitAttrType.MISS]: percent(strength) } })
    },
  }),

  /** Lightning every third round. */
  405: owner => ({
    round() {
      const { fight, me, foe, fixed, strength } = owner
      if (fight.round % 3) return
      owner.works()
      foe.receive({ tid: Befalls.struck, until: fight.round })
      fight.hurt(foe, owner.amount((me.blow(foe) * (fixed + strength)) / 100), Befalls.struck)
    },
  }),

  /** Freezes the other for a round. */
  406: owner => ({
    struck(striker) {
      const { fight, me, foe, fixed, strength } = owner
      if (striker !== me || !foe.canStrike || !fight.happens((fixed + strength) / 100)) return
      const until = fight.round + (fight.hasActed(foe) ? 1 : 0)
      foe.receive({ tid: Befalls.frozen, until, holds: true })
      owner.works()
    },
  }),

  /** A shield to begin with. */
  407: owner => ({
    round() {
      const { fight, me, strength } = owner
      if (fight.round > 1) return
      owner.works({ until: forever })
      me.raiseShield(owner.amount((me.most * strength) / 100))
    },
  }),

  /** Every second strike in a row makes stronger. */
  408: ({ me, strength, works }) => ({
    struck(striker, isCombo) {
      if (striker !== me || !isCombo) return
      const stack = Math.min(mostStacks, (me.holds(408)?.stack ?? 0) + 1)
      works({ stack, until: forever, attributes: { [UnitAttrType.ADD_ATK]: percent(strength * stack) } })
    },
  }),

  /** Breath in the fifth round. */
  409: owner => ({
    round() {
      const { fight, me, foe, fixed, strength } = owner
      if (fight.round !== 5) return
      owner.works()
      foe.receive({ tid: Befalls.burning, until: fight.round })
      fight.hurt(foe, owner.amount((me.blow(foe) * (fixed + strength)) / 100), Befalls.burning)
    },
  }),

  /** The other begins with less defence. */
  410: ({ fight, foe, strength, works }) => ({
    round() {
      if (fight.round > 1) return
      const attributes = { [UnitAttrType.ADD_DEF]: -percent(strength * 2) }
      foe.receive({ tid: Befalls.cracked, until: 2, attributes })
      works({ until: 2 })
    },
  }),

  /** Gets up once more. */
  411: owner => {
    let isUsed = false
    return {
      fallen(fighter) {
        const { fight, me, fixed, strength } = owner
        if (fighter !== me || isUsed) return
        isUsed = true
        owner.works()
        fight.heal(me, owner.amount((me.most * (fixed + strength)) / 100), 411)
      },
    }
  },

  /** Grows with each other rune that works: see `works`. */
  412: () => ({}),
}

const starRing = 412

/** By row of the Spell table; `dragonSkills.ts` of the tables has the texts. */
const dragonSkills: Record<number, (owner: Owner) => Skill> = {
  5001: owner => ({
    round() {
      const { fight, me, foe } = owner
      if (fight.round % 3 === 0) burn(owner, Befalls.burning, me.blow(foe) * 0.3)
    },
  }),

  5002: ({ fight, foe }) => ({
    round() {
      const attributes = { [UnitAttrType.ADD_ATK]: -1500 }
      if (fight.round === 1) foe.receive({ tid: Befalls.weakened, until: forever, attributes })
    },
  }),

  5003: ({ fight, me }) => ({
    round() {
      const attributes = { [UnitAttrType.DEC_BAOJI_DAMAGE]: 3000 }
      if (fight.round === 1) me.receive({ tid: Befalls.shielded, until: forever, attributes })
    },
  }),

  5004: ({ fight, foe }) => ({
    round() {
      const attributes = { [UnitAttrType.ADD_SPEED]: -2000 }
      if (fight.round % 4 === 0) foe.receive({ tid: Befalls.slowed, until: fight.round + aWhile, attributes })
    },
  }),

  5005: ({ fight, me, foe }) => ({
    round() {
      if (fight.round !== 10) return
      foe.receive({ tid: Befalls.struck, until: fight.round })
      fight.hurt(foe, me.blow(foe) * 3, Befalls.struck)
    },
  }),

  5006: ({ me }) => ({
    round() {
      const stack = Math.floor(10 * (1 - me.life / me.most))
      if (!stack || stack === me.holds(Befalls.enraged)?.stack) return
      const attributes = { [UnitAttrType.ADD_ATK]: 500 * stack }
      me.receive({ tid: Befalls.enraged, until: forever, stack, attributes })
    },
  }),

  /** A tenth of what it has lost, so that it cannot undo a whole fight. */
  5007: ({ fight, me }) => ({
    round() {
      if (!fight.heal(me, (me.most - me.life) / 10, Befalls.healing)) return
      me.receive({ tid: Befalls.healing, until: fight.round })
    },
  }),

  5008: owner => ({
    struck(striker) {
      const { fight, me, foe } = owner
      if (striker !== me || foe.isDown || !fight.happens(0.25)) return
      burn(owner, Befalls.bleeding, me.blow(foe) * 0.2, 3)
    },
  }),
}

/** All that a fighter's runes and spells can do. */
export function skillsOf(fight: Fight, me: Fighter): Skill[] {
  const foe = fight.other(me)
  const amount = (plain: number) =>
    Math.max(1, plain + me.attribute(UnitAttrType.QILING) - foe.attribute(UnitAttrType.HANWEI))
  const plain = { fight, me, foe, strength: 0, fixed: 0, amount, works() {} }

  const runes = (me.side.runes ?? []).flatMap(({ id, level }) => {
    const row = tables.sRuneDataPool.getLine(id)
    const buff = tables.sSpellDataPool.getLine(row?.skill ?? 0)?.proc_buff[0] ?? 0
    if (!row || !runeSkills[buff]) return []
    const grade = tables.sRuneLevelDataPool.getLine(`${row.quality}_${level}`)?.skill_level ?? 1
    const { value, misc } = tables.sBuffDataPool.getLine(buff)!
    return [{ buff, strength: grade * (value[0] ?? 0), fixed: misc[0] ?? 0 }]
  })
  const ring = runes.find(({ buff }) => buff === starRing)

  const worksFor = (tid: number) => (buff?: Partial<Buff>) => {
    me.receive({ tid, until: fight.round, ...buff })
    if (!ring || tid === starRing) return
    const stack = Math.min(mostStacks, (me.holds(starRing)?.stack ?? 0) + 1)
    const more = percent(ring.strength * stack)
    const attributes = {
      [UnitAttrType.ADD_ATK]: more,
      [UnitAttrType.ADD_DEF]: more,
      [UnitAttrType.ADD_SPEED]: more,
    }
    me.receive({ tid: starRing, until: forever, stack, attributes })
  }

  return [
    ...runes.map(rune => runeSkills[rune.buff]!({ ...plain, ...rune, works: worksFor(rune.buff) })),
    ...(me.side.spells ?? []).flatMap(id => dragonSkills[id]?.(plain) ?? []),
  ]
}
