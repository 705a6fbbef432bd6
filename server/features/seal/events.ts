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

/** Events that a fallen minion can leave behind, with their probability in per cent. */
const chances: [event: FYYWEvent, chance: number][] = [
  [FYYWEvent.SlotEventEmpty, 60],
  [FYYWEvent.SlotEventRandomBox, 12],
  [FYYWEvent.SlotEventGuess, 10],
  [FYYWEvent.SlotEventQuestion, 10],
  [FYYWEvent.SlotEventStore, 8],
]

const marksAnAnswer = 20
/** This many of the latest questions aren't asked again. */
const remembered = 10

interface Found {
  store: SealStoreItem[]
  /** Ids of the latest questions, newest last. */
  asked: number[]
  /** Events that the next minions leave behind, if set by a debug command. */
  nextEvents: FYYWEvent[]
}

/** Draws what a fallen minion leaves behind: a trader with his goods, a quiz with its question, or something else. */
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

  /** The player chooses a prize and guesses the result of the dice. A wrong guess costs nothing. */
  [FYYWEvent.SlotEventGuess](player, _, [prize = -1, side = -1]) {
    const wanted = configItems('sealDice')[prize] ?? refuse(`No prize ${prize}`)
    const thrown = between(player, 0, 1)
    return [thrown, within(side, 0, 1) === thrown ? wanted : undefined]
  },

  [FYYWEvent.SlotEventQuestion](_player, [question], [answer = 0]) {
    const isRight = within(answer, 1, 4) === tables.sDevilQuestionDataPool.getLine(question!)?.right
    return isRight ? [1, marks(marksAnAnswer)] : [0]
  },

  /** Sends the trader away. */
  [FYYWEvent.SlotEventStore]: () => [0],
}

/** The result that the client shows, and the player's prize, if any. */
export const outcomeOf = (player: Player, { event, params }: Place, choice: number[]): Outcome =>
  (outcomes[event] ?? refuse('There is no event at this place'))(player, params, choice)
