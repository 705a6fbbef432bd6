import type { Attr } from '#gen/proto'
import { configItems, toolAttributes, toolLevelRow, toolRankRow } from '../../../src/tables'
import { give, take } from '../../items'
import type { Player } from '../../player'
import { between } from '../../random'
import { refuse, within } from '../../refusal'
import { tables } from '../../tables'
import { finishQuests } from '../quest'
import { huntOf } from './state'

/** Rows of TreasureAttr. */
export const Skill = { luck: 1, care: 2, pace: 3, bargaining: 4 } as const
/** A reforge brings so many of the skills. */
const reforged = 2
/** The best colour begins above the last threshold: few values lie there. */
const beyond = 1.02

const toolOf = (player: Player, id: number) => huntOf(player).tools[within(id, 1, 4) - 1]!

/** Over all ranks. */
export function toolLevel(player: Player, id: number) {
  const { rank, level } = toolOf(player, id)
  const rows = tables.sTreasureToolLevelDataPool.getLines()
  return rows.filter(row => row.tool_id === id && row.rank < rank).length + level
}

const send = (player: Player, id: number) =>
  player.send('RespTreasureStaff', { staffs: [toolOf(player, id)] })

/** How good the tools make the player at something, and the detector that he uses. */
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
  if (!toolLevelRow(id, tool.rank, tool.level + 1)) refuse('The rank has no higher level')
  take(player, ...toolLevelRow(id, tool.rank, tool.level)!.cost)
  tool.level++
  send(player, id)
}

/** The quest that allows the rank pays its reward now. */
export function rankUp(player: Player, id: number) {
  const tool = toolOf(player, id)
  if (toolLevelRow(id, tool.rank, tool.level + 1)) refuse('The rank has higher levels')
  if (!toolLevelRow(id, tool.rank + 1, 1)) refuse('There is no higher rank')
  const reward = finishQuests(player, toolRankRow(id, tool.rank)!.task)
  tool.rank++
  tool.level = 1
  send(player, id)
  if (reward.length) give(player, reward)
}

/** The result waits until it is applied. With diamonds it is one of the better ones. */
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
  if (!tool.attrs_pending.length) refuse('Nothing to apply')
  Object.assign(tool, { attrs: tool.attrs_pending, attrs_pending: [] })
  send(player, id)
}
