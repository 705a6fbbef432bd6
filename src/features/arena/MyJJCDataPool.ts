import type { RespArenaInfo, RespArenaRankList } from '#gen/proto'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { configGroups, configItem } from '../../tables'
import { ArenaPool } from './ArenaPool'

const podium = 3

/** The arena of the player's own server. */
export class MyJJCDataPool extends ArenaPool<RespArenaInfo, RespArenaRankList> {
  /** `next_refresh` arrives as the remaining seconds, and is stored as a timestamp. */
  onRespArenaInfo(message: RespArenaInfo) {
    if (message.next_refresh >= 0) message.next_refresh += GServer.systemTime
    this.arenaInfo = message
  }

  get arenaRankListTop3() {
    const list = this.arenaRankList?.list ?? []
    return list.filter(({ rank }) => rank <= podium).sort((a, b) => a.rank - b.rank)
  }

  get arenaRankListOther() {
    return (this.arenaRankList?.list ?? []).filter(({ rank }) => rank > podium)
  }

  getChallengeTicketNum() {
    return GData.myUserInfoPool.getRes(configItem('arenaTicket').itemid).count
  }

  /** The player finds tickets only while he has fewer than this. The permanent card raises the limit. */
  getChallengeTicketMaxNum() {
    return configGroups('arenaTicketsMost')[GData.myAdsDataPool.isCardJJCNumAdd() ? 1 : 0]![0]!
  }
}
