/*
 * Routes the server messages of the three events to shared handlers. Each handler takes a profile
 * first and the message second, stores the data in that event's pool and then dispatches. The
 * order matters, because listeners read the pool and not the message. Except for the deadline, the
 * dispatch carries the event's name, so a listener can tell which event has changed.
 */
import type { DigLottery, RespDigRank } from '#gen/proto'
import { GEvent } from '../../../core/GEvent'
import type { HubSlice } from '../../../net/DataCenter'
import { dig, type EventProfile, garden, mine } from './profiles'

const deadline =
  ({ pool }: EventProfile) =>
  ({ dead_line }: { dead_line: number }) => {
    pool.deadline = dead_line
    GEvent.dispatch('EVENT_MAINHUD_ICON_FLUSH')
  }

const counts =
  ({ name, pool }: EventProfile) =>
  ({ lottery_data }: { lottery_data: DigLottery[] }) => {
    // Merges by prize id, so numbers that this message leaves out are kept.
    pool.onLotteryData(lottery_data)
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERYDATA', name)
  }

const draws =
  ({ name, pool }: EventProfile) =>
  ({ slot, reserve_num }: { slot: number[]; reserve_num?: number }) => {
    // `slot` holds prize ids, which the pool turns into sorted wheel cells; listeners find them in
    // `lotterySlot`.
    pool.onLottery(slot, reserve_num)
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERY', name)
  }

const reserve =
  ({ name, pool }: EventProfile) =>
  ({ reserve_num }: { reserve_num: number }) => {
    pool.curReserveNum = reserve_num
    GEvent.dispatch('EVENT_WEEKEVENT_LOTTERYDATA', name)
  }

const ranks =
  ({ name, pool }: EventProfile) =>
  ({ rank_list, my_rank }: RespDigRank) => {
    pool.rankData = rank_list
    pool.userRankData = my_rank
    GEvent.dispatch('EVENT_WEEKEVENT_RANKS', name)
  }

/** The messages that all events have. */
export const templateHub: HubSlice = {
  // The profile is passed in anew for each message. Destructuring `pool` runs the profile's
  // getter, so a plain `deadline(dig)` here would already read GData while this module loads.
  RespDig: message => deadline(dig)(message),
  RespDigData: message => counts(dig)(message),
  RespDigLottery: message => draws(dig)(message),
  RespDigRank: message => ranks(dig)(message),

  RespMine: message => deadline(mine)(message),
  RespMineLotteryData: message => counts(mine)(message),
  RespMineLottery: message => draws(mine)(message),
  RespMineLotteryInit: message => reserve(mine)(message),
  RespMineRank: message => ranks(mine)(message),

  RespGarden: message => deadline(garden)(message),
  RespGardenLotteryData: message => counts(garden)(message),
  RespGardenLottery: message => draws(garden)(message),
  RespGardenLotteryInit: message => reserve(garden)(message),
  RespGardenRank: message => ranks(garden)(message),
}
