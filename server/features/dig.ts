import { configItem, counted, notices, ResType } from '../../src/tables'
import { part } from '../feature'
import { fight } from '../fights/fight'
import { give, giveQuietly, take } from '../items'
import type { Player } from '../player'
import { draw, random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { WeekEvent } from './events/WeekEvent'
import { progress } from './quest'

/** Rows of `BattleId`, the strongest boss first, each with the level from which heroes can beat it. */
const bosses = [
  { battle: 15, level: 81 },
  { battle: 14, level: 66 },
  { battle: 13, level: 51 },
  { battle: 12, level: 38 },
  { battle: 11, level: 1 },
]
/** On average, one dig in this many wakes a boss. */
const digsPerBoss = 15
const spoils = [counted(ResType.BONECOIN, 2), counted(ResType.YONGQIZHI, 50)]

/** `op` for `give`: the client shows the find when its animation has stopped. */
const dugOut = 81

const siteOf = part('dig', () => ({
  layer: 1,
  /** Places of the layer that are still to dig, from 0. */
  slots: [] as number[],
  /** Digs until the next boss, if set by a debug command; 0 leaves it to chance. */
  bossIn: 0,
}))

const rowOf = (layer: number) => tables.sCavingDataPool.getLine(layer) ?? refuse(`There is no layer ${layer}`)

/** The finds in a layer, by place. */
function findsOf(layer: number) {
  const { show_box, reward } = rowOf(layer)
  return [...show_box, ...reward]
}

/** Enters a layer. Finds that are left in the previous one are lost. */
function enter(player: Player, layer: number) {
  Object.assign(siteOf(player), { layer, slots: [...findsOf(layer).keys()] })
}

function send(player: Player) {
  const { layer, slots } = siteOf(player)
  player.send('RespDigLevel', { level: layer, slots })
}

function digIn(player: Player, layer: number) {
  const site = siteOf(player)
  if (layer === site.layer + 1) enter(player, layer)
  if (layer !== site.layer) refuse(`The player is on layer ${site.layer}, not on ${layer}`)
  if (!site.slots.length) refuse(notices.layerEmpty)
  const { cost, box } = rowOf(layer)
  take(player, { ...configItem('dig'), count: cost })
  // `box` counts places from 1.
  const chances = box.filter(({ id }) => site.slots.includes(id - 1))
  const slot = draw(player, chances, ({ prob }) => prob).id - 1
  site.slots = site.slots.filter(other => other !== slot)
  player.send('RespDigDig', { level: layer, reward_slot: slot, slots: site.slots })
  give(player, [findsOf(layer)[slot]!], dugOut)
  progress(player, 'dig')
  const wakes = site.bossIn ? --site.bossIn === 0 : random(player) < 1 / digsPerBoss
  if (wakes) wakeBoss(player)
}

/** Fights the strongest boss that heroes of the player's level can beat. A defeat costs nothing. */
function wakeBoss(player: Player) {
  const { battle } = bosses.find(({ level }) => level <= player.role.level)!
  const { record, isWon } = fight(player, battle)
  if (isWon) record.result.items = giveQuietly(player, spoils)
  player.send('RespFight', record)
}

const event = new WeekEvent({
  name: 'Dig',
  event: 'dig',
  title: '勇者挖宝',
  promisesGrand: false,
  drawGives: () => [configItem('digDrawGives')],
  scored: ResType.YONGQIZHI,
  best: [8000, 3500],
  leftovers: { [ResType.YONGQIZHI]: 50, [ResType.BONECOIN]: 5000 },
  begin: player => enter(player, 1),
  send,
})

/** The digging event: players search one layer after another for treasure. */
export const dig = event.feature({
  requests: { ReqDigDig: (player, { level }) => digIn(player, level) },

  commands: {
    'digboss n (the nth dig from now wakes one, none before it)'(player, digs) {
      siteOf(player).bossIn = within(digs!, 1, 1000)
    },
    'diglayer n'(player, layer) {
      enter(player, within(layer!, 1, tables.sCavingDataPool.getLines().length))
      send(player)
    },
  },
})
