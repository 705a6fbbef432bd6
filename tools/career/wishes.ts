import { tables } from '../../server/tables'
import type { GoalName } from '../../src/tables/goals'
import {
  ads,
  circle,
  compose,
  decide,
  events,
  fairy,
  feed,
  gems,
  gifts,
  hatch,
  house,
  labor,
  land,
  legion,
  luxury,
  recruit,
  redraw,
  rewards,
  runes,
  stones,
  stores,
  summon,
  team,
  tools,
  treasure,
  wearRunes,
  wings,
} from './deeds'
import { arena, boss, highStage, legendaryArena, lostAt, seal, stage, sweep, tower } from './fights'
import { ask, clock } from './hero'
import { buy, mainQuest, own } from './state'

/** Actions for the goal of his main quest. They come before all wishes. */
const ways: { [Name in GoalName]?: () => boolean } = {
  summon,
  sell: summon,
  equipWorn: summon,
  level: summon,
  stage,
  recruit: () => recruit() || redraw(),
  fairyLevel: fairy,
  gather: land,
  farmers: () => land() || buy(206),
  fightArena: arena,
  hatch,
  findTreasure: treasure,
  treasureOrder: treasure,
  fightWildBoss: () => boss() || sweep(),
  servitorsInTeam: team,
  servitorLevel: () => feed() || ask('ReqStoreBuy', { id: 241, num: 5 }),
  circleLevel: circle,
  wingLevel: wings,
  towerFloor: tower,
  sealLevel: seal,
  runes,
  inLegion: legion,
  houseLevel: () => house() || treasure(),
  cutStone: stones,
  composeGem: compose,
  gemsSet: gems,
}

/** Everything else that he can do, the most tempting first. */
const wishes: (() => boolean)[] = [
  () => tables.sStageActivationDataPool.getLines().some(({ id }) => ask('ReqBuyStageActivation', { id })),
  gifts,
  circle,
  recruit,
  team,
  feed,
  wings,
  stage,
  highStage,
  boss,
  hatch,
  fairy,
  labor,
  land,
  summon,
  luxury,
  arena,
  treasure,
  house,
  stones,
  gems,
  tower,
  seal,
  legion,
  () => buy(201),
  runes,
  wearRunes,
  tools,
  events,
  ads,
  stores,
  () => ask('ReqLegionBossFight', {}, 14),
  legendaryArena,
  () =>
    Object.entries(own('fairyEggs').free).some(
      ([kind, isFree]) => isFree && ask('ReqFairyEggRefresh', { refresh_index: Number(kind) }),
    ),
  () => tables.sFairyHandbookDataPool.getLines().some(({ id }) => ask('ReqFairyTeamActive', { id })),
  () => !own('wildBoss').sweeps && sweep(),
  () => [1, 2].some(reward_type => ask('ReqArenaReward', { reward_type })),
  redraw,
]

/**
 * How long he waits before he repeats a failed attempt, in seconds of play. Things that come once a day wait longer.
 */
const rest = 60
const longRest = 600
const rare = [gifts, ads, tools, stores]
const rests = new Map<() => boolean, number>()

/** Does one thing. Returns false if nothing is left to do. */
export function act(): boolean {
  if (decide()) return true
  const way = ways[mainQuest().goal]
  const isTried = (wish: () => boolean) => {
    if ((rests.get(wish) ?? 0) > clock.played) return false
    const isDone = wish()
    if (!isDone) rests.set(wish, clock.played + (rare.includes(wish) ? longRest : rest))
    return isDone
  }
  return rewards() || (!!way && isTried(way)) || wishes.some(isTried)
}

/** Begins a visit, on which he repeats all failed attempts. */
export function begin() {
  clock.visits++
  rests.clear()
  lostAt.clear()
}
