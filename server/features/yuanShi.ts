import { counted, FunctionUnLockType, ItemClazz, type MyItemData, notices, ResType } from '../../src/tables'
import { type Feature, part } from '../feature'
import { countOf, give, sumItems, take } from '../items'
import type { Player } from '../player'
import { between, draw, random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { progress } from './quest'
import { needOpen } from './unlock'

const mostAtOnce = 10
/**
 * On average, one stone out of this many also contains a gem. The help text names this number, and the points for a
 * stone.
 */
const stonesForAGem = 30
const [leastPoints, mostPoints] = [1, 3]
/** `op` code: the client shows these rewards without frames. */
const cutting = 32

/** The points from opened stones, and the level of the next prize. */
const scoreOf = part('stones', () => ({ score: 0, level: 1 }))

function send(player: Player) {
  const { score, level } = scoreOf(player)
  player.send('RespStone', { score, score_level: level })
}

/** Items that come in larger amounts. The two best kinds of stone contain twice as much. */
const handfuls: { [item: number]: number } = { [ResType.GEMDUST]: 10, [ResType.GEMSHARD]: 2 }

function contents(player: Player, kind: number): MyItemData[] {
  const { probability1, probability2 } = tables.sRoughDataPool.getLine(kind)!
  const { id } = draw(player, probability1, ({ prob }) => prob)
  const handful = handfuls[id]
  const found = [counted(id, handful ? handful * (kind > 3 ? 2 : 1) : 1)]
  if (random(player) * stonesForAGem >= 1) return found
  const gem = draw(player, probability2, ({ prob }) => prob)
  return [...found, { itemclazz: ItemClazz.GEM, itemid: gem.id, count: 1 }]
}

/** Raw stones: their contents, and the prizes for opening many. */
export const yuanShi: Feature = {
  login: send,

  requests: {
    ReqCutStone(player, { stone_id, num }) {
      needOpen(player, FunctionUnLockType.YUANSHI)
      const row = tables.sRoughDataPool.getLine(stone_id) ?? refuse(`No stone ${stone_id}`)
      const { itemid } = row.cost[0]!
      const stones = Math.min(within(num, 1, mostAtOnce), countOf(player, itemid))
      if (!stones) refuse(notices.noStones)
      take(player, counted(itemid, stones))
      const opened = Array.from({ length: stones }, () => contents(player, stone_id))
      for (const _ of opened) scoreOf(player).score += between(player, leastPoints, mostPoints)
      send(player)
      give(player, sumItems(opened.flat()), cutting)
      progress(player, 'cutStone', stones)
    },

    /** The last prize can be won again and again. */
    ReqStoneScoreReward(player, { score_level }) {
      const state = scoreOf(player)
      const { integral, reward } = tables.sRoughIntegralDataPool.getLine(state.level)!
      if (score_level !== state.level || state.score < integral)
        refuse(`Reward ${score_level} is not reached yet`)
      state.score -= integral
      if (tables.sRoughIntegralDataPool.getLine(state.level + 1)) state.level++
      send(player)
      give(player, reward)
    },
  },

  commands: {
    'stonescore n'(player, score) {
      scoreOf(player).score = within(score!, 0, 10 ** 9)
      send(player)
    },
  },
}
