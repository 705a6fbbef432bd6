import type { Fairy, RespChat, RespWing } from '#gen/proto'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'

/** What the home screen shows of the features. One that is missing has nothing to show. */
interface NeighbourPools {
  myRoleDataPool?: {
    roleInfocur: { titleCur: number }
    /** The hero's power; -1 until it was sent. */
    curBattleEffe: number
    renameFreeNum: number
  }
  myMoFaZhenDataPool?: {
    mofazhenInfo: { level?: number }
    isSummonAnim: boolean
    isAuto: boolean
    /** Summoned pieces that wait for a decision. */
    newEquipData: readonly unknown[]
  }
  myShiMoDataPool?: { getEquipCount(): number }
  myChatDataPool?: { lastMsg?: RespChat | null }
  myWujinDataPool?: { endlessData?: { id: number } | null }
  myYuanShiDataPool?: { getAllStoneNum(): number }
  myMoLongDataPool?: { molongBossInfo?: { fight?: { num: number } } | null }
  myJunTuanDataPool?: { isJoinJunTuan: boolean }
  myLingDiDataPool?: { lingdiInfo?: { worker_remain: number } | null }
  myJJCDataPool?: { getChallengeTicketNum(): number }
  myLegendaryJJCDataPool?: { getFightNum(): number }
  myFYYWDataPool?: { sealInfo?: { level: number } | null }
  myWingDataPool?: { wingInfo?: RespWing | null }
  myFuShiDataPool?: {
    equipedRune: readonly number[]
    getFuShiInfoById(id: number): object | null | undefined
  }
  myFairyDataPool?: { fairyOwnList: readonly { cfg: Row<'Fairy'>; msg: Fairy; cur: number }[] }
  myGemDataPool?: { getIconQuality(): number }
  myTreasureDataPool?: { TreasureLib?: { level: number } | null }
}

/** By their owners' names; asked anew each time, since a pool may come later than this screen. */
export const neighbours = GData as unknown as NeighbourPools
