import type { TreasureArtifact } from '#gen/proto'
import { configItem, configNumber, counted, notices, ResType } from '../../../src/tables'
import { give, take } from '../../items'
import type { Player } from '../../player'
import { between, draw, random } from '../../random'
import { refuse, within } from '../../refusal'
import { progress } from '../quest'
import { vipBonus } from '../vip'
import { keptAt, placesFor } from './house'
import { orderFor } from './orders'
import {
  type Find,
  huntOf,
  mapRow,
  sendDetectors,
  sendFind,
  sendOrders,
  sendRecords,
  treasureRow,
} from './state'
import { Skill, skill } from './tools'

/** Values of `result` in `RespTreasureFind`. */
const Result = { found: 0, nothingThere: 1, failed: 2 } as const
/** Percentage of searches with these results. */
const [nothingThere, failed] = [10, 5]
/** Luck makes finds from this quality on more likely. */
const epic = 4
/** In ten-thousandths, before the bonus for care. */
const [leastFlawless, mostFlawless] = [1000, 5000]
/** The house keeps kinds up to this one. Other kinds are never flawless. */
const lastKept = 4
/** `op` code: the client lets the silver fly to its counter. */
const sale = 71

const kindOf = ({ tid }: TreasureArtifact) => treasureRow(tid).treasure_type

export function search(player: Player, detector: number) {
  const hunt = huntOf(player)
  if (hunt.find) refuse('The last find still waits for a decision')
  take(player, configItem('treasureSearch'))
  if (detector) {
    if (!hunt.detectors[detector]) refuse(notices.noDetectors)
    hunt.detectors[detector]--
    sendDetectors(player, [detector])
    if (!hunt.detectors[detector]) delete hunt.detectors[detector]
  }
  progress(player, 'findTreasure')
  const fate = random(player) * 100
  if (fate < nothingThere) sendFind(player, { result: Result.nothingThere })
  else if (fate < nothingThere + failed) sendFind(player, { result: Result.failed })
  else dig(player, drawKind(player, detector), detector)
}

function drawKind(player: Player, detector: number) {
  const luck = 1 + skill(player, Skill.luck, detector) / 10_000 + vipBonus(player, 'epicTreasure') / 100
  const { treasures } = mapRow(huntOf(player).map)!
  return draw(player, treasures, ({ id, prob }) => prob * (treasureRow(id).quality < epic ? 1 : luck)).id
}

/** Creates a find of this kind, which waits for the player's decision. */
export function dig(player: Player, tid: number, detector = 0) {
  const hunt = huntOf(player)
  const care = 1 + skill(player, Skill.care, detector) / 10_000
  const flawless = Math.min(
    configNumber('flawless'),
    Math.round(between(player, leastFlawless, mostFlawless) * care),
  )
  const artifact = { artifact_id: player.newId(), tid, slot: 0, flawless }
  if (kindOf(artifact) > lastKept) artifact.flawless = 0
  const best = hunt.records[tid]
  const isBetter = best !== undefined && artifact.flawless > best
  hunt.find = { artifact, is_new: best === undefined ? 1 : 0, is_flawless_up: isBetter ? 1 : 0 }
  if (best === undefined || isBetter) {
    hunt.records[tid] = artifact.flawless
    sendRecords(player, { [tid]: artifact.flawless })
  }
  sendFind(player, { ...hunt.find, result: Result.found })
}

/** Returns the waiting find after a decision. The client is told first that it no longer waits. */
function decide(player: Player): Find {
  const { find } = huntOf(player)
  if (!find) refuse('No find waits for a decision')
  huntOf(player).find = null
  sendFind(player)
  return find
}

const isWaiting = (player: Player, id: number) => huntOf(player).find?.artifact.artifact_id === id

function paySilver(player: Player, { tid }: TreasureArtifact) {
  const price = treasureRow(tid).price.reduce((sum, { count }) => sum + count, 0)
  give(player, [counted(ResType.SILVERCOIN, price + skill(player, Skill.bargaining))], sale)
}

function sellKept(player: Player, artifact: TreasureArtifact) {
  const hunt = huntOf(player)
  hunt.kept = hunt.kept.filter(other => other !== artifact)
  player.send('RespTreasureArtifactRemove', { artifact_id: artifact.artifact_id })
  paySilver(player, artifact)
}

/** Sells the waiting find, or an artifact from the house. */
export function sell(player: Player, id: number) {
  if (isWaiting(player, id)) return paySilver(player, decide(player).artifact)
  const kept = huntOf(player).kept.find(({ artifact_id }) => artifact_id === id)
  sellKept(player, kept ?? refuse(`No artifact ${id}`))
}

/** Puts the waiting find in the house, and sells the artifact that was in its place. */
export function keep(player: Player, id: number, slot: number) {
  if (!isWaiting(player, id)) refuse(`Artifact ${id} does not wait for a decision`)
  const kind = kindOf(huntOf(player).find!.artifact)
  if (kind > lastKept) refuse('The house keeps no such artifacts')
  within(slot, 0, placesFor(player, kind) - 1)
  const before = keptAt(player, kind, slot)
  const artifact = { ...decide(player).artifact, slot }
  if (before) sellKept(player, before)
  huntOf(player).kept.push(artifact)
  player.send('RespTreasureArtifact', { artifacts: [artifact] })
}

/** Gives the waiting find to an order that asks for it. */
export function handIn(player: Player) {
  const { find } = huntOf(player)
  if (!find) refuse('No find waits for a decision')
  const order = orderFor(player, treasureRow(find.artifact.tid))
  if (!order) refuse('No order asks for this find')
  decide(player)
  order.count++
  sendOrders(player, [order])
}
