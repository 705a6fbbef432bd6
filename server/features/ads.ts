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

/** Ads that the player has used, by row of AD. */
const used = part('ads', () => ({}) as Record<number, AdData>)

const rowOf = (id: number) => tables.sADDataPool.getLine(id) ?? refuse(`No ad ${id}`)
const unused = (id: number): AdData => ({ id, free_num: 0, ad_num: 0, cooldown: 0, watched_num: 0 })
const recordOf = (player: Player, id: number) => used(player)[id] ?? unused(id)

function keep(player: Player, record: AdData) {
  used(player)[record.id] = record
  player.send('RespAd', { ads: [record] })
}

/** Uses up one of the ads that come without watching, if any is left today. */
export function useFreeAd(player: Player, id: number): boolean {
  const record = recordOf(player, id)
  if (record.free_num >= rowOf(id).daily_free) return false
  keep(player, { ...record, free_num: record.free_num + 1, ad_num: record.ad_num + 1 })
  return true
}

/** The player has watched an ad, or pays the row's price instead. */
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
    /** The fairy's gift: the more he has watched, the better. */
    ReqActDailyGift(player, { ad_id }) {
      needOpen(player, FunctionUnLockType.ACT_DAILY)
      if (ad_id !== AdType.DAILY_FREE_AD) refuse(`Ad ${ad_id} brings no daily gift`)
      const { reward } = adGift(ad => recordOf(player, ad).watched_num)
      useAd(player, ad_id)
      give(player, reward)
    },
  },

  /** Of every ad: without its record the client cannot tell whether free ones are left. */
  login(player) {
    player.send('RespAd', { ads: tables.sADDataPool.getLines().map(({ id }) => recordOf(player, id)) })
  },

  newDay(player) {
    const records = Object.values(used(player))
    for (const record of records) Object.assign(record, { free_num: 0, ad_num: 0 })
    if (records.length) player.send('RespAd', { ads: records })
  },
}
