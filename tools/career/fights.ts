import { rivalSide, strengthOf } from '../../server/features/arena/rivals'
import { stageOf } from '../../server/features/stage'
import { computeFight } from '../../server/fights/computeFight'
import { heroOf } from '../../server/fights/fight'
import { countOf } from '../../server/items'
import { tables } from '../../server/tables'
import { configItem, FYYWEvent } from '../../src/tables'
import { ask, hero } from './hero'
import { own, type Parts, tally } from './state'

/** For each wild boss: when he first fought it, how many times he tried, and when he won. */
export const bosses = new Map<number, { met: number; tries: number; won: number }>()
function meetBoss(id: number, isWon: boolean) {
  const boss = bosses.get(id) ?? { met: hero.now, tries: 0, won: 0 }
  bosses.set(id, { ...boss, tries: boss.tries + 1, won: isWon ? hero.now : 0 })
}

/** His power when he last lost each fight. He tries again once he is stronger, or on his next visit. */
export const lostAt = new Map<string, number>()
function fight(kind: string, next: () => number, begin: (id: number) => boolean) {
  const id = next()
  const { power } = hero.role
  if (power < (lostAt.get(kind + id) ?? 0) * 1.02 || !begin(id)) return false
  const isWon = next() !== id
  if (kind === 'boss') meetBoss(id, isWon)
  if (!isWon) lostAt.set(kind + id, power)
  else if (kind === 'stage' || kind === 'high') tally.now.stages++
  return true
}

type ArenaName = 'Arena' | 'CrossArena'
const rowsOf = (name: ArenaName) =>
  (hero.realm.part(name) as { rows?: { uid: number; score: number }[] }).rows ?? []

/** The highest rival in the ranking who doesn't look stronger than he is, otherwise the last one. */
function fittingRival(name: ArenaName) {
  const rivals = rowsOf(name).filter(({ uid }) => own(name)?.rivals.includes(uid))
  const looksWeaker = rivals.find(({ uid }) => strengthOf(hero.world, uid) <= hero.role.power)
  return (looksWeaker ?? rivals.at(-1))?.uid ?? 0
}

function duel(name: ArenaName) {
  const rival = fittingRival(name)
  const scoreOf = () => rowsOf(name).find(({ uid }) => uid === hero.uid)?.score ?? 0
  const before = scoreOf()
  if (!ask(`Req${name}Fight`, { target: rival }, 14)) return false
  tally.now[name][scoreOf() > before ? 'won' : 'lost']++
  if (name === 'Arena') tally.now.names.add(rival)
  return true
}

const tries = 20
/**
 * How strong a rival in the arena looks, as a multiple of the hero's power, if both are really equal. A hero who can
 * beat twenty rivals is equal to the next one after the twenty who look weakest.
 */
export function evenLook() {
  const attacker = heroOf(hero)
  const rivals = rowsOf('Arena')
    .filter(({ uid }) => uid !== hero.uid)
    .map(({ uid }) => ({ uid, look: strengthOf(hero.world, uid) / hero.role.power }))
    .filter(({ look }) => look > 0.5 && look < 2)
    .sort((a, b) => a.look - b.look)
  const won = rivals.map(({ uid }) => {
    const defender = rivalSide(hero.world, uid)
    const fights = Array.from({ length: tries }, (_, seed) =>
      computeFight({ battle: 1, attacker, defender, dice: { seed } }),
    )
    return fights.filter(({ isWon }) => isWon).length / tries
  })
  const beaten = Math.round(won.reduce((sum, share) => sum + share, 0))
  return rivals[Math.min(beaten, rivals.length - 1)]!.look
}

export const stage = () =>
  fight(
    'stage',
    () => stageOf(hero).id,
    id => ask('ReqChallengeFight', { group: 1, id }, 14),
  )
export const boss = () =>
  fight(
    'boss',
    () => own('wildBoss').next,
    boss_id => ask('ReqBossFight', { boss_id, sweep: 0 }, 14),
  )

/** The first sweep of a day is free. */
export const sweep = () => ask('ReqBossFight', { boss_id: own('wildBoss').next - 1, sweep: 1 })

export const highStage = () =>
  fight(
    'high',
    () => own('adventure').highStage,
    id => ask('ReqChallengeFight', { group: 2, id }, 14),
  )

export const arena = () => countOf(hero, configItem('arenaTicket').itemid) > 0 && duel('Arena')
export const legendaryArena = () => duel('CrossArena')

/** Takes the best trophy on offer. If all places are taken, it replaces the plainest one. */
function trophy() {
  const { offer, trophies, places } = own('tower')
  const byGrade = (a: number, b: number) =>
    tables.sEndlessTrophyDataPool.getLine(b)!.quality - tables.sEndlessTrophyDataPool.getLine(a)!.quality
  const [best] = [...offer].sort(byGrade)
  if (!best) return false
  const held = trophies.map(({ id }) => id).sort(byGrade)
  const replace_id = held.length > places && !held.includes(best) ? held.at(-1)! : 0
  const isWorse = replace_id && byGrade(best, replace_id) >= 0
  return ask('ReqEndlessTrophyChoice', isWorse ? { trophy_id: 0 } : { trophy_id: best, replace_id }, 5)
}

export const tower = () =>
  trophy() ||
  ask('ReqEndlessUnlockSlot', { slot: own('tower').places + 1 }) ||
  fight(
    'tower',
    () => own('tower').floor + 1,
    id =>
      id <= own('tower').best
        ? ask('ReqEndlessFight', { id, quick: 1 }, 4)
        : ask('ReqEndlessFight', { id, quick: 0 }, 14),
  )

/** Takes what lies on the floor, beats the minions and the king, then goes on to the next floor. */
export function seal() {
  const { floor, places } = own('seal')
  const found = places.findIndex(({ event }) => event > FYYWEvent.SlotEventEmpty)
  if (found > 0) return ask('ReqSealEvent', { slot: found, param: choiceAt(places[found]!) }, 5)
  const slot = places.findLastIndex(({ event }) => event === FYYWEvent.SlotEventMonster)
  if (slot < 0) return ask('ReqSealNextLevel', {}, 4)
  const fallen = () => own('seal').places.filter(({ event }) => event !== FYYWEvent.SlotEventMonster).length
  return fight(
    'seal',
    () => 10 * floor + fallen(),
    // These fights can be skipped, so they take less time.
    () => ask('ReqSealFight', { slot }, 5),
  )
}

/** He knows the right answers, and chooses marks as the prize of the dice. */
function choiceAt({ event, params }: Parts['seal']['places'][number]) {
  if (event === FYYWEvent.SlotEventGuess) return [2, 0]
  return event === FYYWEvent.SlotEventQuestion
    ? [tables.sDevilQuestionDataPool.getLine(params[0]!)!.right]
    : []
}
