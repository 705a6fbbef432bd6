import { configItems, FunctionUnLockType, notices } from '../../src/tables'
import { thisWeek } from '../clock'
import { type Feature, part } from '../feature'
import { give, take } from '../items'
import type { Player } from '../player'
import { pick } from '../random'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen, whenOpen } from './unlock'

/** A new box comes every four weeks, on a Monday. */
const weeksPerBox = 4

/** The client shows such a reward when its light has stopped. */
const wheelReward = 90

const boxOf = part('forestBox', () => ({
  /** Which of all boxes it is; 0 before the first one. */
  number: 0,
  /** The place in its `option` that he has chosen for a row. */
  options: [] as { id: number; index: number }[],
  /** Rows. */
  drawn: [] as number[],
  resets: 0,
}))

const rows = () => tables.sForestBoxDataPool.getLines()
const currentNumber = (player: Player) => Math.floor(thisWeek(player) / weeksPerBox)

function send(player: Player) {
  const { number, options, drawn, resets } = boxOf(player)
  if (number) player.send('RespForestBoxData', { options, drawed_id: drawn, reset_num: resets })
}

function choose(player: Player, id: number, index: number) {
  const { options } = boxOf(player)
  const row = tables.sForestBoxDataPool.getLine(id)
  if (!row?.option[index]) refuse(`Box ${id} has no choice ${index}`)
  if (options.some(other => other.id === id)) refuse(`The choice for box ${id} is made`)
  options.push({ id, index })
  send(player)
}

/** Each box that is left opens with the same chance. */
function open(player: Player) {
  const { options, drawn } = boxOf(player)
  const contents = rows().map(({ id, reward, option }) => {
    const choice = options.find(other => other.id === id)
    return { id, item: reward[0] ?? (choice && option[choice.index]) }
  })
  if (contents.some(({ item }) => !item)) refuse(notices.choosePrizesFirst)
  const price = configItems('forestBoxPrices')[drawn.length]
  const left = contents.filter(({ id }) => !drawn.includes(id))
  if (!price || !left.length) refuse(notices.allBoxesOpen)
  take(player, price)
  const { id, item } = pick(player, left)
  drawn.push(id)
  player.send('RespForestBox', { id })
  give(player, [item!], wheelReward)
}

/** Twelve boxes, four of which hold what the player has chosen. */
export const forestBox: Feature = {
  login: send,

  settle(player) {
    const number = currentNumber(player)
    if (boxOf(player).number === number || !isOpen(player, FunctionUnLockType.FOREST_BOX)) return
    Object.assign(boxOf(player), { number, options: [], drawn: [], resets: 0 })
    send(player)
  },

  requests: whenOpen(FunctionUnLockType.FOREST_BOX, {
    ReqForestBoxSetup(player, { option }) {
      if (!option) refuse('No choice')
      choose(player, option.id, option.index)
    },
    ReqForestBox: open,
    ReqForestBoxReset(player) {
      const box = boxOf(player)
      if (box.resets || box.drawn.length < rows().length) refuse('The boxes cannot be filled again')
      Object.assign(box, { options: [], drawn: [], resets: 1 })
      send(player)
    },
  }),
}
