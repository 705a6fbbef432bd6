import { configItem, configNumber, FunctionUnLockType, type MyItemData } from '../../src/tables'
import { type Feature, part } from '../feature'
import { fight } from '../fights/fight'
import { give, giveQuietly } from '../items'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { progress } from './quest'
import { sendStage, stageOf } from './stage'
import { needOpen } from './unlock'

/** Groups of stages. `stageOf` holds the current stage of the normal group. */
const Group = { normal: 1, high: 2 } as const

const state = part('adventure', () => ({
  highStage: 1,
  /** Finished chapters with an unclaimed reward, by group. */
  chapters: { 1: [], 2: [] } as Record<number, number[]>,
  hasGift: false,
}))

const rowOf = (group: number, id: number) => tables.sChallengeDataPool.getLine(`${group}_${id}`)
const stageIn = (player: Player, group: number) =>
  group === Group.normal ? stageOf(player).id : state(player).highStage

function send(player: Player) {
  const { chapters, hasGift } = state(player)
  const data = [Group.normal, Group.high].map(group => ({
    group,
    id: stageIn(player, group),
    chapter_rewards: chapters[group]!,
    gift_bought: group === Group.normal && hasGift ? 1 : 0,
  }))
  player.send('RespChallenge', { data })
}

/** After a victory: moves on to the next stage. The last stage of a chapter also brings the chapter's reward. */
function moveOn(player: Player, group: number) {
  const id = stageIn(player, group)
  const { chapter } = rowOf(group, id)!
  if (rowOf(group, id + 1)?.chapter !== chapter) state(player).chapters[group]!.push(chapter)
  if (group === Group.normal) {
    stageOf(player).id++
    sendStage(player)
  } else state(player).highStage++
  send(player)
}

/** The number of gift stages up to a stage. They give an extra reward to players who have bought the stage gift. */
const giftStages = (stage: number) => Math.floor(stage / configNumber('stageGiftEvery'))

/** The extra rewards of all passed stages, which a player gets when he buys the stage gift. */
function savedGifts(player: Player): MyItemData[] {
  const gift = configItem('stageGiftItem')
  const count = gift.count * giftStages(stageOf(player).id - 1)
  return count ? [{ ...gift, count }] : []
}

export const adventure: Feature = {
  after: ['stage'],
  login: send,

  sales: [
    {
      goods: ({ id }) => id === configNumber('stageGiftGoods'),
      contents: (player, { goods }) => [...goods, ...savedGifts(player)],
      paid(player) {
        state(player).hasGift = true
        send(player)
      },
    },
  ],

  requests: {
    ReqChallengeFight(player, { group, id }) {
      needOpen(player, group === Group.high ? FunctionUnLockType.MXTJ_HIGH : FunctionUnLockType.MAOXIAN)
      const row = rowOf(group, id)
      if (!row || id !== stageIn(player, group)) refuse(`Stage ${group}_${id} is not the current one`)
      const { record, isWon } = fight(player, row.battle_id)
      progress(player, 'fightStage')
      if (isWon) {
        const isGift = group === Group.normal && giftStages(id) > giftStages(id - 1)
        if (isGift && state(player).hasGift)
          record.result.sp = giveQuietly(player, [configItem('stageGiftItem')])
        record.result.items = giveQuietly(player, row.reward)
        moveOn(player, group)
      }
      player.send('RespFight', record)
    },

    ReqChallengeChapterReward(player, { group, chapter }) {
      const waiting = state(player).chapters[group]
      if (!waiting?.includes(chapter)) refuse(`Chapter ${group}_${chapter} has no reward now`)
      waiting.splice(waiting.indexOf(chapter), 1)
      send(player)
      give(player, tables.sChallengeRewardDataPool.getLine(`${group}_${chapter}`)!.chapter_reward)
    },
  },

  commands: {
    'stage n'(player, id) {
      stageOf(player).id = within(id!, 1, 1_000_000)
      sendStage(player)
      send(player)
    },
    'highstage n'(player, id) {
      state(player).highStage = within(id!, 1, 1_000_000)
      send(player)
    },
  },
}
