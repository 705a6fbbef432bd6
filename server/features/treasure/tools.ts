import type { Attr } from '#gen/proto'
import { configItems, toolAttributes, toolLevelRow, toolRankRow } from '../../../src/tables'
import { give, take } from '../../items'
import type { Player } from '../../player'
import { between } from '../../random'
import { refuse, within } from '../../refusal'
import { tables } from '../../tables'
import { finishQuests } from '../quest'
import { huntOf } from './state'

/** Keys of `TreasureAttr` rows. */
export const Skill = { luck: 1, care: 2, pace: 3, bargaining: 4 } as const
/** Number of skills that a reforge gives. */
const reforged = 2
/** Values slightly above the last threshold have the best colour. */
const beyond = 1.02

const toolOf = (player: Player, id: number) => huntOf(player).tools[within(id, 1, 4) - 1]!

/** The tool's level, counted over all ranks. */
export function toolLevel(player: Player, id: number) {
  const { rank, level } = toolOf(player, id)
  const rows = tables.sTreasureToolLevelDataPool.getLines()
  return rows.filter(row => row.tool_id === id && row.rank < rank).length + level
}

const send = (player: Player, id: number) =>
  player.send('RespTreasureStaff', { staffs: [toolOf(player, id)] })

/** The player's total value of a skill, from all tools and the detector that he uses. */
export function skill(player: Player, id: number, detector = 0): number {
  const inTools = huntOf(player).tools.flatMap(({ staff_id, rank, level, attrs }) =>
    toolAttributes(
      staff_id,
      rank,
      level,
      attrs.map(({ idx, val }) => ({ id: idx, value: val })),
    ),
  )
  const inDetector = tables.sTreasureFinderDataPool.getLine(detector)?.tattr_finder ?? []
  return [...inTools, ...inDetector]
    .filter(attribute => attribute.id === id)
    .reduce((sum, { value }) => sum + value, 0)
}

export function levelUp(player: Player, id: number) {
  const tool = toolOf(player, id)
  if (!toolLevelRow(id, tool.rank, tool.level + 1)) refuse('This rank has no higher level')
  take(player, ...toolLevelRow(id, tool.rank, tool.level)!.cost)
  tool.level++
  send(player, id)
}

/** Raises the tool's rank, and pays the reward of the quest that it requires. */
export function rankUp(player: Player, id: number) {
  const tool = toolOf(player, id)
  if (toolLevelRow(id, tool.rank, tool.level + 1)) refuse('This rank still has higher levels')
  if (!toolLevelRow(id, tool.rank + 1, 1)) refuse('The tool has no higher rank')
  const reward = finishQuests(player, toolRankRow(id, tool.rank)!.task)
  tool.rank++
  tool.level = 1
  send(player, id)
  if (reward.length) give(player, reward)
}

/**
 * Draws new skills, which wait until the player applies them. Paid with diamonds, their values are from the upper half.
 */
export function reforge(player: Player, id: number, withDiamonds: boolean) {
  const tool = toolOf(player, id)
  take(player, configItems('toolReforging')[withDiamonds ? 1 : 0]!)
  const left: number[] = Object.values(Skill)
  tool.attrs_pending = Array.from({ length: reforged }, (): Attr => {
    const [idx] = left.splice(between(player, 0, left.length - 1), 1) as [number]
    const steps = tables.sTreasureAttrDataPool.getLine(idx)!.value_show.map(([value]) => value!)
    const [least, most] = [steps[0]!, Math.ceil(steps.at(-1)! * beyond)]
    return { idx, val: between(player, withDiamonds ? Math.ceil((least + most) / 2) : least, most) }
  })
  send(player, id)
}

export function applyReforge(player: Player, id: number) {
  const tool = toolOf(player, id)
  if (!tool.attrs_pending.length) refuse('Nothing to apply: the tool was not reforged')
  Object.assign(tool, { attrs: tool.attrs_pending, attrs_pending: [] })
  send(player, id)
}
