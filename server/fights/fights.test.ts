/*
 * Runs fights between hand-made sides with seeded dice and checks what comes out of them. `hero`
 * builds a side, `compute` runs the fight, and `replay` plays the record back, checking each
 * update on the way. The remaining life that `replay` returns is then compared with the reported
 * outcome, so the two can't drift apart unnoticed.
 */
import { beforeAll, expect, it } from 'vitest'
import { type RespFight, type RespFightUpdate, STAGE_ATTACK_EFFECT } from '#gen/proto'
import { loadTables } from '../tables'
import { computeFight } from './computeFight'
import type { Side } from './Fighter'
import { monsterOf } from './fight'

// Monsters and runes are looked up in the tables, so these must be loaded before the first fight.
beforeAll(loadTables)

const kingsStage = 1010
const dragon = 301
/**
 * `power` scales attributes 1 to 3 but not 4: `hero(3)` has 1500, 300, 300 and 100. `more` is
 * spread last, so it replaces a value instead of adding to it.
 */
const hero = (power = 1, more: Record<number, number> = {}): Side => ({
  attributes: { 1: 500 * power, 2: 100 * power, 3: 100 * power, 4: 100, ...more },
})
const compute = (attacker: Side, defender: Side, seed = 1, battle = kingsStage) =>
  computeFight({ battle, attacker, defender, dice: { seed } })

/** Replays a fight as a client does, from its record alone. Returns the remaining life of both sides. */
function replay({ units, rounds }: RespFight) {
  const life = units.map(unit => unit.hp_max)
  const buffs = units.map(() => new Set<number>())
  const apply = (update?: RespFightUpdate) => {
    // Removals come before additions, and a buff can only be removed while its owner holds it:
    // otherwise `delete` returns false.
    for (const { owner_pos, buff_id } of update?.buffs?.remove ?? [])
      expect(buffs[owner_pos]!.delete(buff_id)).toBe(true)
    for (const { owner_pos, buff_add } of update?.buffs?.add ?? []) buffs[owner_pos]!.add(buff_add!.buff_id)
    for (const { pos, hp, damage_taken } of update?.hp ?? []) {
      expect(hp).toBeGreaterThanOrEqual(0)
      // Updates carry absolute values, not differences: if `hp_max` is 500 and 120 are taken, `hp`
      // has to be 380.
      expect(hp + damage_taken).toBe(units[pos]!.hp_max)
      life[pos] = hp
    }
  }
  for (const { update, round_unit } of rounds) {
    apply(update)
    for (const { result } of round_unit.flatMap(unit => unit.actions))
      for (const { targetPos, attack_effect, update_after } of result) {
        const before = life[targetPos]!
        expect(before).toBeGreaterThan(0)
        apply(update_after)
        if (attack_effect !== STAGE_ATTACK_EFFECT.MISS) expect(update_after).toBeDefined()
      }
  }
  return life
}

it('the record contains everything that happens', () => {
  const talents = Object.fromEntries([6, 7, 8, 9, 10, 11, 27, 28].map(id => [id, 3000]))
  const seen = new Set<number>()
  for (let seed = 0; seed < 300; seed++) {
    // Seed 0 gives runes 1, 4, 7 and 10, seed 10 gives 11, 2, 5 and 8. Twelve seeds in a row bring
    // each rune into play.
    const runes = [0, 1, 2, 3].map(slot => ({ id: ((seed + 3 * slot) % 12) + 1, level: 30 }))
    const spells = [5001 + (seed % 8), 5001 + ((seed + 3) % 8)]
    const [own, other] = [
      { ...hero(3, talents), runes },
      { ...hero(4, talents), runes, spells },
    ]
    const { record, isWon, damage } = compute(own, other, seed)
    expect(compute(own, other, seed).record).toEqual(record)

    const [left, right] = replay(record)
    expect(isWon).toBe(right === 0)
    expect(damage).toBe(record.units[1]!.hp_max - right!)
    if (left && right) expect(record.rounds).toHaveLength(15)
    for (const { update_after } of record.rounds.flatMap(round =>
      round.round_unit.flatMap(unit => unit.actions.flatMap(action => action.result)),
    ))
      for (const { buff_add } of update_after?.buffs?.add ?? []) seen.add(buff_add!.buff_tid)
    for (const { update } of record.rounds)
      for (const { buff_add } of update?.buffs?.add ?? []) seen.add(buff_add!.buff_tid)
  }
  // All runes and all skills of dragons have acted.
  expect([...seen].filter(tid => tid < 500)).toHaveLength(12)
  expect([501, 502, 503, 504, 505, 506, 508, 509, 510].every(tid => seen.has(tid))).toBe(true)
})

it('a stunned fighter misses his next turn, and strikes back only after it', () => {
  const { record } = compute(hero(1, { 11: 7500, 4: 50 }), hero(1, { 10: 7500 }), 5)
  let isStunned = false
  for (const { round_unit } of record.rounds) {
    const turn = round_unit.find(unit => unit.pos === 1)
    // The stun stems from the round before, so this check only fits fights in which the defender's
    // turn precedes the attacker's.
    if (isStunned) expect(turn).toBeUndefined()
    // The missed turn has used up the stun: he may strike back in this very round.
    isStunned = false
    for (const { pos, actions } of round_unit)
      for (const { actorPos, result } of actions) {
        // Tested before the flag is set below, so the stunning action itself is exempt.
        if (isStunned) expect(actorPos).toBe(0)
        if (pos === 0 && result[0]!.is_stun) isStunned = true
      }
  }
})

it('the stronger fighter wins nearly always', () => {
  const wins = (own: Side, other: Side) =>
    Array.from({ length: 200 }, (_, seed) => compute(own, other, seed)).filter(({ isWon }) => isWon).length
  expect(wins(hero(1.1), hero(1))).toBeGreaterThan(190)
  expect(wins(hero(1), hero(1.1))).toBeLessThan(10)
  // If nobody has fallen in the last round, the attacker has lost.
  expect(wins(hero(1, { 1: 10 ** 6 }), hero(1, { 1: 10 ** 6 }))).toBe(0)
})

it("counts the damage to a dragon that can't be defeated", () => {
  const { isWon, damage, record } = compute(hero(20), monsterOf(dragon), 1, dragon)
  // Won although the dragon has life left, so `isWon` doesn't imply a fallen defender in this
  // battle.
  expect(isWon).toBe(true)
  expect(damage).toBeGreaterThan(0)
  expect(replay(record)[1]).toBeGreaterThan(0)
})
