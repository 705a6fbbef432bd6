import type { Quest, RespBattle, RespMyLegion, RespWing, TreasureArtifactRecord } from '#gen/proto'
import { GData } from '../core/GData'

/**
 * What this room asks of the features' pools. A pool that is missing counts as nothing owned; one that does not
 * fit fails the type check here.
 */
interface FeaturePools {
  myTaskDataPool?: { getMainTaskInfo(): Quest | null | undefined }
  myWingDataPool?: { wingInfo?: RespWing }
  myFairyDataPool?: { fairyCurid: number }
  myJunTuanDataPool?: { myJunTuanInfo?: RespMyLegion }
  /** Asking takes the turn: the next one comes some seconds later. */
  myChatDataPool?: { isAllowedSend(): boolean }
  myRoleDataPool?: {
    /** What the player has chosen: keys of an Avatar and an AvatarFrame row, 0 for none. */
    roleInfocur: { roleAvatarCur: number; avatarFrameCur: number }
    /** Pieces whose look he shows, whatever he wears there: keys of Equip rows, 0 for none. */
    curUseEquipSkin: readonly { slot: number; equip_id: number }[]
    /** The hero's power, and what it was before; -1 until it was sent. */
    curBattleEffe: number
    lastBattleEffe: number
    onRespBattle(message: RespBattle): void
  }
  /** The best of each kind that the player has found. */
  myTreasureDataPool?: { ArtifactRecord: ReadonlyMap<number, TreasureArtifactRecord> }
  myActDailyDataPool?: {
    /** How many of the gifts for new players he has bought. */
    newGiftIndex?: number
    getAdDataById(id: number): { ad_num: number }
    /** Offers a gift to who has lost. */
    onNewGiftPop?(): void
  }
  /** The one way to buy, and to watch ads. */
  myStoreDataPool?: { reqStoreBuy(goods: number, count: number, ad: number, paysWithItem: boolean): void }
}

export const featurePools: FeaturePools = GData
