import type { Servitor } from '#gen/proto'
import { servitorStats, talentsOf } from '../../../src/tables'
import type { Player } from '../../player'
import { draw, pick } from '../../random'
import { within } from '../../refusal'
import { tables } from '../../tables'

/** A servitor as it is kept: what follows from the tables is worked out when it is asked for. */
export type Kept = Omit<Servitor, 'attr' | 'exp_item_addon'>

/** What its talents add to the hero while it is in the team. */
export const heroTalents = (servitor: Kept) => talentsOf(servitor).flatMap(talent => talent.hero)

export const toMessage = (servitor: Kept): Servitor => ({
  ...servitor,
  attr: servitorStats(servitor).map(({ value }) => value),
  exp_item_addon: talentsOf(servitor).reduce((sum, { food }) => sum + food, 0),
})

/** Teaches new talents, none twice. */
export function learn(player: Player, servitor: Kept, count: number) {
  for (let learned = 0; learned < count; learned++) {
    const unknown = tables.sServitorTalentDataPool
      .getLines()
      .filter(({ id }) => !servitor.talents.includes(id))
    servitor.talents.push(draw(player, unknown, ({ weight }) => weight).id)
  }
}

/** Parts that suit each other: hands, body, cap, ornament and face. */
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

/** A new servitor of the first level. */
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

/** The highest level that a kind can reach. */
export function highestLevel(quality: number) {
  const { rank } = tables.sServitorDataPool.getLine(quality)!
  return tables.sServitorRankDataPool.getLine(rank)!.level
}

/** Grows a new servitor to a level, with the ranks and talents that it takes. */
export function raise(player: Player, servitor: Kept, level: number) {
  const ranks = tables.sServitorRankDataPool.getLines()
  servitor.level = within(level, 1, highestLevel(servitor.conf_id))
  servitor.rank = ranks.find(row => row.level >= level)!.id
  learn(player, servitor, servitor.rank - 1)
}
