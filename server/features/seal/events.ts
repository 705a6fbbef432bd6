import type { SealStoreItem } from '#gen/proto'
import { configItems, counted, FYYWEvent, type MyItemData, ResType } from '../../../src/tables'
import type { Player } from '../../player'
import { between, draw, pick } from '../../random'
import { refuse, within } from '../../refusal'
import { tables } from '../../tables'
import { unload } from './store'

/** A place of the floor, and what stands there. */
export interface Place {
  event: FYYWEvent
  params: number[]
}

export const nothing = (): Place => ({ event: FYYWEvent.SlotEventEmpty, params: [] })

export const marks = (count: number) => counted(ResType.SHIJIANZHENGMING, count)

/** What stands where a minion has fallen, in per cent. */
const chances: [event: FYYWEvent, chance: number][] = [
  [FYYWEvent.SlotEventEmpty, 60],
  [FYYWEvent.SlotEventRandomBox, 12],
  [FYYWEvent.SlotEventGuess, 10],
  [FYYWEvent.SlotEventQuestion, 10],
  [FYYWEvent.SlotEventStore, 8],
]

const marksAnAnswer = 20
/** No question comes back within so many others. */
const remembered = 10

interface Found {
  store: SealStoreItem[]
  /** The last questions, the newest at the end. */
  asked: number[]
  /** What the next minions leave, where a debug command has said so. */
  nextEvents: FYYWEvent[]
}

/** A minion has fallen. A trader has his goods with him, a wise man his question. */
export function leave(player: Player, found: Found): Place {
  const event = found.nextEvents.shift() ?? draw(player, chances, ([, chance]) => chance)[0]
  if (event === FYYWEvent.SlotEventStore) return { event, params: unload(player, found.store) }
  if (event === FYYWEvent.SlotEventQuestion) return { event, params: [newQuestion(player, found)] }
  return { event, params: [] }
}

function newQuestion(player: Player, found: Found) {
  const fresh = tables.sDevilQuestionDataPool.getLines().filter(({ id }) => !found.asked.includes(id))
  const { id } = pick(player, fresh)
  found.asked = [...found.asked, id].slice(-remembered)
  return id
}

type Outcome = [result: number, prize?: MyItemData]

const outcomes: { [event: number]: (player: Player, params: number[], choice: number[]) => Outcome } = {
  [FYYWEvent.SlotEventRandomBox]: player => [0, pick(player, configItems('sealBox'))],

  /** A wrong guess costs nothing: he chooses what he can win. */
  [FYYWEvent.SlotEventGuess](player, _, [prize = -1, side = -1]) {
    const wanted = configItems('sealDice')[prize] ?? refuse(`No prize ${prize}`)
    const thrown = between(player, 0, 1)
    return [thrown, within(side, 0, 1) === thrown ? wanted : undefined]
  },

  [FYYWEvent.SlotEventQuestion](_player, [question], [answer = 0]) {
    const isRight = within(answer, 1, 4) === tables.sDevilQuestionDataPool.getLine(question!)?.right
    return isRight ? [1, marks(marksAnAnswer)] : [0]
  },

  /** He is sent away. */
  [FYYWEvent.SlotEventStore]: () => [0],
}

/** What the client shows as the result, and what the player gets. */
export const outcomeOf = (player: Player, { event, params }: Place, choice: number[]): Outcome =>
  (outcomes[event] ?? refuse('Nothing to find there'))(player, params, choice)
