/*
 * Handles the messages that begin, resume and end a session, and the role data that arrives in
 * between. Handlers pass a message to the player's pools before they report to the publisher,
 * because `createReportData` reads the pools and not the message. What depends on the platform
 * goes through `host`. An accepted login turns reconnecting on in `GNet`; a refused reconnection
 * or a kick turns it off.
 */
import type { RespRole } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLoading } from '../core/GLoading'
import { GLog } from '../core/GLog'
import { GServer } from '../core/GServer'
import { Handler } from '../core/Handler'
import type { HubSlice } from './DataCenter'
import { GNet } from './GNet'

/** Data about the role for the publisher. */
export interface PlayerReport {
  createrole: 0 | 1
  serverId: string
  serverName: string
  roleId: string
  roleName: string
  roleLevel: number
  situation: Situation
}

/**
 * The publisher receives these numbers as `situation`: 1, 2 and 3. A new member has to go at the
 * end, or the later numbers shift.
 */
enum Situation {
  created = 1,
  login,
  levelUp,
}

/** The platform's reactions to login messages. */
interface LoginHost {
  /** The server has answered the login: hides the spinner. */
  stopWaiting(): void
  reportPlayer(report: PlayerReport): void
  /** Saves what the server list shows of the player's role. */
  saveServerRole(role: RespRole): void
}

/**
 * Texts by login code. `RespLogin` shows a general text for codes without an entry.
 */
const refusals: Record<number, string> = {
  9: '角色被封禁了，请联系管理员解锁',
  10: '当前服务器爆满，请更换区服后重试',
  11: '您的角色存档已损坏，已为您保留，请联系管理员修复',
}

const kicks: Record<number, string> = {
  1: '您的账号在其他地方登录',
  2: '您的账号已被封禁',
}

/**
 * These reasons are only logged; the player sees the same disconnect tip for each.
 */
const reconnectFailures: Record<number, string> = {
  1: '不允许快速重连',
  2: 'token 错误',
}

/** Messages of the session itself: login, role and disconnect. */
export const loginHub = (host: LoginHost) =>
  ({
    // The old values are copied before `onRespRole` gets the message. Level 0 means that there is
    // no earlier role. In that case, or for another uid, level 0 rules out a level-up, the
    // message's own VIP rules out a VIP change, and the undefined avatar forces a refresh.
    RespRole(message) {
      const user = GData.myUserInfoPool
      // Don't compare with the values of another role.
      const { level, vip, avatar } =
        user.level && user.uid === message.uid ? user : { level: 0, vip: message.vip, avatar: undefined }
      GServer.systemCreateTime = message.create_time
      GData.myActKnightDataPool?.onRespRole(message)
      // Has to precede the report below: after a rise from 10 to 11, the report takes 11 from the
      // pool.
      user.onRespRole(message)
      if (level && level < message.level) {
        host.reportPlayer(createReportData(Situation.levelUp))
        GEvent.dispatch('EVENT_MAINHUD_ROLELEVEL_UPDATE')
      }
      if (vip < message.vip) GEvent.dispatch('EVENT_VIP_LV_UPDATE')
      if (avatar !== message.avatar) {
        GData.myRoleDataPool?.onRespAvatarRefresh?.()
        GEvent.dispatch('EVENT_ROLE_TOUXIANGREFRESH')
      }
      // Runs for every role message, also without a level-up. The level before is 0 for a role
      // just received.
      GData.myAdsDataPool?.onLvUpPopAdGift(level, message.level)
      host.saveServerRole(message)
    },

    RespLogin(message) {
      host.stopWaiting()
      GLog.logD('登录完成')
      GLoading.removeLoading()
      // A refused login returns before the pool sees it and before reconnecting is turned on.
      if (message.code !== 0) {
        GNet.clearNet()
        GFun.showMessage(refusals[message.code] ?? '登录失败')
        return
      }
      GData.myUserInfoPool.onRespLogin(message)
      GNet.setNeedReconnect(true)
      if (message.create_role === 1) {
        GLog.logSDK('创角色上报')
        host.reportPlayer(createReportData(Situation.created))
      }
      GLog.logSDK('登录上报')
      host.reportPlayer(createReportData(Situation.login))
      GEvent.dispatch('EVENT_LOGIN_FINISH')
    },

    /** The account has no role on this server. */
    RespRoleNeedCreate() {
      host.stopWaiting()
      GEvent.dispatch('EVENT_ACCOUNT_NO_PLAYER')
    },

    RespReToken({ reToken }) {
      GData.myUserInfoPool.reToken = reToken
    },

    RespReconnect({ code }) {
      GLoading.removeLoading()
      if (code === 0) GLog.logD('重连成功')
      else {
        GLog.logD(reconnectFailures[code] ?? '重连失败服务器返回错误码无法处理')
        GNet.setNeedReconnect(false)
        GFun.showDisconnectTip()
      }
      // Follows success and failure alike. The flag in `GNet` is settled by then.
      GEvent.dispatch('EVENT_RECONNECT_FINISH')
    },

    RespKick(message) {
      GData.myUserInfoPool.onRespKick(message)
      // Turned off before the tip opens, so it is already false while the player reads. Both
      // choices of the tip reload the game.
      GNet.setNeedReconnect(false)
      const leave = () => Handler.create(GFun, GFun.forceReLoad)
      GFun.showTip2(leave(), leave(), kicks[message.code] ?? '您的账号已被登出')
    },
  }) satisfies HubSlice

/**
 * Without a chosen server, its id and name are empty texts. Ids become text: 3 is sent as '3'.
 */
function createReportData(situation: Situation): PlayerReport {
  const { uid, name, level } = GData.myUserInfoPool
  const server = GData.mySettingInfoPool.curServerInfo?.data
  return {
    createrole: situation === Situation.created ? 1 : 0,
    serverId: String(server?.sid ?? ''),
    serverName: server?.name ?? '',
    roleId: String(uid),
    roleName: name,
    roleLevel: level,
    situation,
  }
}
