/*
 * Describes the part of `GData` that network messages rely on: the pools and the members each must
 * have. `netPools` is the same object as `GData` under a narrower type, so changes through either
 * name show in both.
 */
import type {
  RespClientData,
  RespKick,
  RespLogin,
  RespPaidRmb,
  RespRmbLimit,
  RespRole,
  RespUnlock,
} from '#gen/proto'
import { GData, type PlayerPool } from '../core/GData'

interface DailyPool {
  onDailyReset(): void
}

/** What the messages of the session itself ask of the player's pools. All are there once the login screen opens. */
interface NetPools {
  myUserInfoPool: {
    uid: number
    name: string
    level: number
    vip: number
    avatar: string
    reToken: string
    onRespLogin(message: RespLogin): void
    onRespKick(message: RespKick): void
    onRespRole(message: RespRole): void
    onRespUnlock(message: RespUnlock): void
    onRespPaidRmb(message: RespPaidRmb): void
    onRespRmbLimit(message: RespRmbLimit): void
  }
  mySettingInfoPool: {
    /**
     * May be missing, so readers need a fallback, as in `createReportData`.
     */
    curServerInfo?: { data: { sid: number; name: string } }
    onRespClientData(message: RespClientData): void
  }
  myActKnightDataPool?: { onRespRole(message: RespRole): void }
  myRoleDataPool?: PlayerPool & { onRespAvatarRefresh?(): void }
  myActDailyDataPool?: { onLvUpPopAdGift(before: number, now: number): void }
  myJunTuanDataPool?: DailyPool
  myShiMoDataPool?: DailyPool
}

/**
 * The annotation makes the compiler check the pools of `GData` against these shapes.
 */
export const netPools: NetPools = GData
