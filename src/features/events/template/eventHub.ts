/*
 * Builds the message handlers for one event, each of which writes to the event's pool before it
 * dispatches, so that listeners read the new data.
 */
import type { DigLottery, RespDigRank } from '#gen/proto'
import { GEvent } from '../../../core/GEvent'
import type { EventProfile } from './EventProfile'

/** Handlers of the messages that all events have, under different names: `RespDigRank: messagesOf(dig).ranks`. */
export const messagesOf = (event: EventProfile) => ({
  // `event.pool` is read when a message arrives and not when the handlers are built, so a profile
  // can supply it through a getter.
  deadline({ dead_line }: { dead_line: number }) {
    event.pool.deadline = dead_line
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  },

  counts({ lottery_data }: { lottery_data: DigLottery[] }) {
    event.pool.onLotteryData(lottery_data)
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERYDATA', event.name)
  },

  // If `reserve_num` is absent or 0, the pool goes back to `promisedDraws`.
  draws({ slot, reserve_num }: { slot: number[]; reserve_num?: number }) {
    event.pool.onLottery(slot, reserve_num)
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERY', event.name)
  },

  reserve({ reserve_num }: { reserve_num: number }) {
    event.pool.curReserveNum = reserve_num
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERYDATA', event.name)
  },

  ranks({ rank_list, my_rank }: RespDigRank) {
    event.pool.rankData = rank_list
    event.pool.userRankData = my_rank
    GEvent.dispatch('EVENT_WEEKEVENT_RANKS', event.name)
  },
})
