import { configItems, FunctionUnLockType, notices } from '../../src/tables'
import { thisWeek } from '../clock'
import { type Feature, part } from '../feature'
import { give, take } from '../items'
import type { Player } from '../player'
import { pick } from '../random'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { isOpen, whenOpen } from './unlock'

/** New boxes come every four weeks, on a Monday. */
const weeksPerBox = 4

/** `op` for `give`: the client shows the prize when its animation has stopped. */
const wheelReward = 90

const boxOf = part('forestBox', () => ({
  /** Which set of boxes the player has; 0 before the first one. */
  number: 0,
  /** The player's choices: `index` is a place in the `option` of row `id`. */
  options: [] as { id: number; index: number }[],
  /** Ids of the opened boxes. */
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
  if (options.some(other => other.id === id)) refuse(`The reward of box ${id} is already chosen`)
  options.push({ id, index })
  send(player)
}

/** Opens one of the remaining boxes, each with the same chance. */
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

/** Twelve boxes. The player chooses the contents of four of them. */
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
      if (!option) refuse('The request contains no option')
      choose(player, option.id, option.index)
    },
    ReqForestBox: open,
    ReqForestBoxReset(player) {
      const box = boxOf(player)
      if (box.resets || box.drawn.length < rows().length)
        refuse('The boxes can be refilled once, after all are open')
      Object.assign(box, { options: [], drawn: [], resets: 1 })
      send(player)
    },
  }),
}
