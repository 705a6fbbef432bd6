import type { RespBossInfo, RespChallenge, RespFight, RespFruit, RespVipData } from '#gen/proto'
import { DisconnectReaseon } from '../core/GFun'

/** What the server tells about the player himself, before it has told anything. */
export class PlayerState {
  /** Of the server on which the role was made. */
  sid = 0
  name = ''
  level = 0
  /** The portrait. */
  avatar = ''
  job = 0
  vip = 0
  vipInfo?: RespVipData
  stageId = 0

  isLogin = false
  /** In seconds. */
  lastLogoutTime = 0
  disconnectReason = DisconnectReaseon.NORMAL
  /** Lets the player back into his session after the connection was lost. */
  reToken = ''

  paidRmb?: number
  /** What one must have paid to chat and to found a legion; 0 for nothing. */
  chatLimit?: number
  gangLimit?: number

  fruit?: RespFruit
  /** Of the wild bosses. */
  bossInfo?: RespBossInfo
  /** Of the adventure. */
  challenge?: RespChallenge
  /** The last fight, to be replayed. */
  fightInfo?: RespFight
}
