import { UnitAttrType } from '../../src/tables'
import { tables } from '../tables'
import type { Fight } from './computeFight'
import { type Buff, type Fighter, forever } from './Fighter'

/** Effects of a skill at certain moments of a fight. */
export interface Skill {
  /** At the beginning of each round. */
  round?(): void
  /** After each hit. `isCombo` is true for a repeated strike within a turn. */
  struck?(striker: Fighter, isCombo: boolean): void
  /** When a fighter has no life left. If the skill gives him some back, he fights on. */
  fallen?(fighter: Fighter): void
}

/** The context of a skill: its fighter (`me`), the opponent and the fight. */
interface Owner {
  fight: Fight
  me: Fighter
  foe: Fighter
  /** Per cent, for runes: `strength` depends on the rune's level, `fixed` is the same at every level. */
  strength: number
  fixed: number
  /** Shows that the rune acts, by its own buff. It lasts for the current round unless `buff` says otherwise. */
  works(buff?: Partial<Buff>): void
  /** Damage or healing by a rune, changed by the attributes that strengthen or weaken runes. */
  amount(plain: number): number
}

/** Rows of the `Buff` table for effects that any fighter can suffer or enjoy. */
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

/** How many rounds after the current one a burn or a hindrance lasts, unless the skill's text says otherwise. */
const aWhile = 2
const mostStacks = 5
const percent = (value: number) => value * 100

function burn({ fight, foe }: Owner, tid: number, life: number, rounds = aWhile) {
  foe.receive({ tid, until: fight.round + rounds, burns: Math.max(1, Math.round(life)) })
}

/**
 * Skills of runes, by the buff that shows the rune at work. `runes.ts` of the tables contains their texts and numbers.
 */
const runeSkills: Record<number, (owner: Owner) => Skill> = {
  /** May set the opponent on fire. */
  401: owner => ({
    struck(striker) {
      const { fight, me, foe, fixed, strength } = owner
      if (striker !== me || foe.isDown || !fight.happens(fixed / 100)) return
      burn(owner, Befalls.burning, owner.amount((me.blow(foe) * strength) / 100))
      owner.works()
    },
  }),

  /** Restores life each round. */
  402: owner => ({
    round() {
      const { fight, me, strength } = owner
      if (fight.heal(me, owner.amount((me.most * strength) / 100), 402)) owner.works()
    },
  }),

  /** May slow down an opponent who hits. */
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

  /** Dodges better below half of the fighter's life. */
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

  /** May freeze the opponent for a round. */
  406: owner => ({
    struck(striker) {
      const { fight, me, foe, fixed, strength } = owner
      if (striker !== me || !foe.canStrike || !fight.happens((fixed + strength) / 100)) return
      const until = fight.round + (fight.hasActed(foe) ? 1 : 0)
      foe.receive({ tid: Befalls.frozen, until, holds: true })
      owner.works()
    },
  }),

  /** A shield at the start of the fight. */
  407: owner => ({
    round() {
      const { fight, me, strength } = owner
      if (fight.round > 1) return
      owner.works({ until: forever })
      me.raiseShield(owner.amount((me.most * strength) / 100))
    },
  }),

  /** Each repeated strike within a turn raises the attack, up to five times. */
  408: ({ me, strength, works }) => ({
    struck(striker, isCombo) {
      if (striker !== me || !isCombo) return
      const stack = Math.min(mostStacks, (me.holds(408)?.stack ?? 0) + 1)
      works({ stack, until: forever, attributes: { [UnitAttrType.ADD_ATK]: percent(strength * stack) } })
    },
  }),

  /** A fiery breath in the fifth round. */
  409: owner => ({
    round() {
      const { fight, me, foe, fixed, strength } = owner
      if (fight.round !== 5) return
      owner.works()
      foe.receive({ tid: Befalls.burning, until: fight.round })
      fight.hurt(foe, owner.amount((me.blow(foe) * (fixed + strength)) / 100), Befalls.burning)
    },
  }),

  /** The opponent starts with less defence. */
  410: ({ fight, foe, strength, works }) => ({
    round() {
      if (fight.round > 1) return
      const attributes = { [UnitAttrType.ADD_DEF]: -percent(strength * 2) }
      foe.receive({ tid: Befalls.cracked, until: 2, attributes })
      works({ until: 2 })
    },
  }),

  /** The fighter rises again once. */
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

  /** Grows whenever another of the fighter's runes acts: see `worksFor`. */
  412: () => ({}),
}

const starRing = 412

/** Skills of dragons, by row of the `Spell` table. `dragonSkills.ts` of the tables contains their texts. */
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

  /** Restores only a tenth of the lost life, so that it can't undo a whole fight. */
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

/** The skills of all runes and spells that a fighter has. */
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
