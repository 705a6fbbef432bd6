import type { AdData } from '#gen/proto'
import { AdType, adGift, FunctionUnLockType, notices } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give, take } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { skipsAds } from './cards'
import { progress } from './quest'
import { needOpen } from './unlock'

/** How often the player has used each ad, by row of `AD`. */
const used = part('ads', () => ({}) as Record<number, AdData>)

const rowOf = (id: number) => tables.sADDataPool.getLine(id) ?? refuse(`No ad ${id}`)
const unused = (id: number): AdData => ({ id, free_num: 0, ad_num: 0, cooldown: 0, watched_num: 0 })
const recordOf = (player: Player, id: number) => used(player)[id] ?? unused(id)

function keep(player: Player, record: AdData) {
  used(player)[record.id] = record
  player.send('RespAd', { ads: [record] })
}

/** Uses up one of today's free rewards, for which no ad is watched. Returns false if none is left. */
export function useFreeAd(player: Player, id: number): boolean {
  const record = recordOf(player, id)
  if (record.free_num >= rowOf(id).daily_free) return false
  keep(player, { ...record, free_num: record.free_num + 1, ad_num: record.ad_num + 1 })
  return true
}

/** Uses up one of today's ads: the player has watched it, skips it with a card, or pays the row's price instead. */
export function useAd(player: Player, id: number, paysInstead = false) {
  const { daily_limit, cd, cost } = rowOf(id)
  const record = recordOf(player, id)
  if (record.ad_num >= daily_limit) refuse(notices.timesUsedUp)
  const isWatched = !paysInstead && !skipsAds(player)
  if (isWatched && !player.isDue(record.cooldown)) refuse(notices.adPauses)
  keep(player, {
    ...record,
    ad_num: record.ad_num + 1,
    watched_num: record.watched_num + 1,
    cooldown: isWatched ? player.now + cd : record.cooldown,
  })
  if (paysInstead) take(player, ...cost)
  progress(player, 'watchAd')
}

export const ads: Feature = {
  requests: {
    /** Claims the gift for an ad, which grows with the number of ads watched. */
    ReqActDailyGift(player, { ad_id }) {
      needOpen(player, FunctionUnLockType.ACT_DAILY)
      if (ad_id !== AdType.DAILY_FREE_AD) refuse(`Ad ${ad_id} has no daily gift`)
      const { reward } = adGift(ad => recordOf(player, ad).watched_num)
      useAd(player, ad_id)
      give(player, reward)
    },
  },

  /** Sends all ads: without a record, the client can't tell whether free ones are left. */
  login(player) {
    player.send('RespAd', { ads: tables.sADDataPool.getLines().map(({ id }) => recordOf(player, id)) })
  },

  newDay(player) {
    const records = Object.values(used(player))
    for (const record of records) Object.assign(record, { free_num: 0, ad_num: 0 })
    if (records.length) player.send('RespAd', { ads: records })
  },
}
