import type { Quest, RespBattle, RespMyLegion, RespWing } from '#gen/proto'
import { GData } from '../core/GData'

/** What this room asks of the features' pools. Whatever is missing counts as nothing owned. */
interface FeaturePools {
  myTaskDataPool?: { getMainTaskInfo(): Quest | null | undefined }
  myWingDataPool?: { wingInfo?: RespWing }
  myFairyDataPool?: { fairyCurid: number }
  myJunTuanDataPool?: { myJunTuanInfo?: RespMyLegion }
  /** Asking takes the turn: the next one comes some seconds later. */
  myChatDataPool?: { isAllowedSend(): boolean }
  myRoleDataPool?: {
    roleInfocur: { roleAvatarCur: number }
    /** The hero's power, and what it was before; -1 until it was sent. */
    curBattleEffe: number
    lastBattleEffe: number
    onRespBattle(message: RespBattle): void
  }
}

export const featurePools = GData as unknown as FeaturePools
