import type { Servitor } from '#gen/proto'
import { servitorStats, talentsOf } from '../../../src/tables'
import type { Player } from '../../player'
import { draw, pick } from '../../random'
import { within } from '../../refusal'
import { tables } from '../../tables'

/** A servitor as it is saved. Fields that follow from the tables are computed for each message. */
export type Kept = Omit<Servitor, 'attr' | 'exp_item_addon'>

/** Attributes that the servitor's talents give the hero while it is in the team. */
export const heroTalents = (servitor: Kept) => talentsOf(servitor).flatMap(talent => talent.hero)

export const toMessage = (servitor: Kept): Servitor => ({
  ...servitor,
  attr: servitorStats(servitor).map(({ value }) => value),
  exp_item_addon: talentsOf(servitor).reduce((sum, { food }) => sum + food, 0),
})

/** Adds random talents that the servitor doesn't have yet. */
export function learn(player: Player, servitor: Kept, count: number) {
  for (let learned = 0; learned < count; learned++) {
    const unknown = tables.sServitorTalentDataPool
      .getLines()
      .filter(({ id }) => !servitor.talents.includes(id))
    servitor.talents.push(draw(player, unknown, ({ weight }) => weight).id)
  }
}

/** Random parts that match: hands, body, cap, ornament and face. */
function randomSkin(player: Player) {
  const body = pick(player, tables.sServitorSkinBodyDataPool.getLines())
  const faces = Object.keys(tables.sServitorSkinDataPool.getData()).filter(part => part.startsWith('5_'))
  return [
    pick(player, body.combination_weapon),
    body.id,
    pick(player, body.combination_canopy),
    pick(player, body.combination_tail),
    Number(pick(player, faces).slice(2)),
  ]
}

/** Creates a servitor of level 1. */
export function makeServitor(player: Player, quality: number, given: Partial<Kept> = {}): Kept {
  const names = Object.keys(tables.sServitorNameDataPool.getData()).map(Number)
  const servitor: Kept = {
    pid: player.newId(),
    first_name: pick(player, names),
    last_name: pick(player, names),
    conf_id: quality,
    level: 1,
    exp: 0,
    rank: 1,
    talents: [],
    skin: randomSkin(player),
    name: '',
    share_num: 0,
    sp_id: 0,
    ...given,
  }
  const { talent } = tables.sServitorDataPool.getLine(quality)!
  learn(player, servitor, servitor.sp_id ? talent : talent - servitor.talents.length)
  return servitor
}

/** The highest level that a servitor of this quality can reach. */
export function highestLevel(quality: number) {
  const { rank } = tables.sServitorDataPool.getLine(quality)!
  return tables.sServitorRankDataPool.getLine(rank)!.level
}

/** Raises a new servitor to a level, and gives it the rank and talents that belong to it. */
export function raise(player: Player, servitor: Kept, level: number) {
  const ranks = tables.sServitorRankDataPool.getLines()
  servitor.level = within(level, 1, highestLevel(servitor.conf_id))
  servitor.rank = ranks.find(row => row.level >= level)!.id
  learn(player, servitor, servitor.rank - 1)
}
