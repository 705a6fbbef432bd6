import type { RespBossInfo, RespChallenge, RespFight, RespFruit, RespVipData } from '#gen/proto'
import { DisconnectReaseon } from '../core/GFun'

/** The server's data about the player, with its initial values. */
export class PlayerState {
  /** Id of the server on which the role was created. */
  sid = 0
  name = ''
  level = 0
  /** Key of the portrait. */
  avatar = ''
  job = 0
  vip = 0
  vipInfo?: RespVipData
  stageId = 0

  isLogin = false
  /** Seconds. */
  lastLogoutTime = 0
  disconnectReason = DisconnectReaseon.NORMAL
  /** Token for reconnecting. */
  reToken = ''

  paidRmb?: number
  /** Payments required for the chat and for founding a legion; 0 for none. */
  chatLimit?: number
  gangLimit?: number

  fruit?: RespFruit
  /** Data of the wild bosses. */
  bossInfo?: RespBossInfo
  /** Data of the adventure. */
  challenge?: RespChallenge
  /** Record of the last fight, for a replay. */
  fightInfo?: RespFight
}
