import type { RespRole } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLoading } from '../core/GLoading'
import { GLog } from '../core/GLog'
import { Handler } from '../core/Handler'
import type { QueryValues } from '../net/HtmlTool'
import { HttpTool } from '../net/HttpTool'
import { notices } from '../tables'
import { GPlatform } from './GPlatform'
import type { ServerListReply } from './login/MyLoginInfoPool'
import type { ServerDetail } from './settings/MySettingDataPool'

/*
 * Requests to the account service. Replies come as events. Failures are logged; if the player waits after a tap, he is
 * told as well.
 */

interface Notice {
  title: string
  content: string
}
export interface NoticeReply {
  code: number
  data?: Notice[]
}

interface LoginReply {
  code: number
  msg?: string
  data: { account: string; nickname: string; apitoken: string; apitime: string; isdebuguser: boolean }
}

/** Escapes the values, since players type some of them. */
function get<Reply>(
  path: string,
  values: QueryValues,
  onReply: (reply: Reply) => void,
  onFailure: (reason: unknown) => void = () => {},
) {
  const query = Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, encodeURIComponent(value)]),
  )
  const fail = (reason: unknown) => {
    GLog.logSDK(`请求失败:${path} ${reason}`)
    onFailure(reason)
  }
  const read = (text = '') => {
    let reply: Reply
    try {
      reply = JSON.parse(text)
    } catch {
      fail('JSON')
      return
    }
    onReply(reply)
  }
  HttpTool.GET(GPlatform.phpApiUrl + path, query, Handler.create(null, read), Handler.create(null, fail))
}

/** Like `get`, with a spinner and a message on failure, for a player who waits. */
function getNow<Reply>(path: string, values: QueryValues, onReply: (reply: Reply) => void) {
  GLoading.setCovered(true)
  const answer = (reply: Reply) => {
    GLoading.setCovered(false)
    onReply(reply)
  }
  const fail = (reason: unknown) => {
    GLoading.setCovered(false)
    tellFailure(reason)
  }
  get(path, values, answer, fail)
}

/** Takes the code of a reply or an HTTP status: they mean the same. */
export function tellFailure(code?: unknown) {
  if (Number(code) === 503) GFun.showMessageNotice(notices.inMaintenance)
  else GFun.showMessage('网络异常，请稍后重试')
}

/** Logs a refusal. The screens decide how to handle it. */
function logRefusal({ code, msg }: { code: number | string; msg?: string }, path: string) {
  if (code !== 200) GLog.logSDK(`请求被拒绝:${path} ${code} ${msg ?? ''}`)
}

// --- before the login

/** Asks the account service to verify the host's login. `data` is the whole message of the host. */
export function apkLoginCallBack(userId: string, data: string) {
  GPlatform.userId = userId
  GPlatform.loginParam = data
  const { operation_plat: plat, operation_channel: channel } = GPlatform
  get<LoginReply>('loginsdk.php', { plat, channel, test: 0, data }, gameStart, onLoginFailed)
}

function gameStart({ code, msg, data }: LoginReply) {
  if (!(code > 0)) {
    GLog.logSDK(`登录验证失败 ${msg ?? ''}`)
    onLoginFailed()
    return
  }
  GPlatform.userId = data.account
  GPlatform.userName = data.nickname
  GPlatform.apitoken = data.apitoken
  GPlatform.apitime = data.apitime
  GPlatform.isdebuguser = !!data.isdebuguser
  GEvent.dispatch('EVENT_SDK_LOGIN_SUCCESS')
}

function onLoginFailed() {
  const again = () => Handler.create(null, () => GPlatform.toNativeCall('login'))
  GFun.showTip2(again(), again(), '登录失败')
}

/** Asks whether the installed package is too old. Always ends with one event, also when no request is needed. */
export function checkNeedApkUpdate() {
  const done = () => GEvent.dispatch('EVENT_PLATFORM_APPUPDATERESULT')
  const plat = GPlatform.operation_plat
  const row = GData.aaa.sPlatformDataPool.getLine(plat)
  if (!GPlatform.isPhone() || row?.is_apk_update !== 1) {
    done()
    return
  }
  GPlatform.needUpdateApk = false
  const check = ({ code, data }: { code: number; data?: { version_min_code: number | string } }) => {
    // Rounded, as 0.29 * 100 is slightly less than 29.
    const installed = Math.round(Number.parseFloat(GPlatform.nativeVersionName) * 100)
    if (code === 1 && installed < Number(data?.version_min_code)) {
      GPlatform.needUpdateApk = true
      const update = Handler.create(null, () => GPlatform.callNative('updateApk', {}))
      GFun.showTip1(update, GData.aaa.sNoticeDataPool.getLine(notices.updateFirst)!.notice)
    }
    done()
  }
  get('appversion.php', { plat }, check, done)
}

// --- servers

export function reqServerList(openId: string) {
  const take = (reply: ServerListReply) => {
    logRefusal(reply, 'servers')
    if (reply.code !== 200) tellFailure(reply.code)
    GData.myLoginInfoPool.allServerInfo = reply
    GEvent.dispatch('EVENT_GET_SERVER_LIST')
  }
  getNow('api/servers', { open_id: openId }, take)
}

export function reqServerDetail(id: number) {
  const take = (reply: ServerDetail) => {
    logRefusal(reply, 'server')
    if (reply.code !== 200) tellFailure(reply.code)
    GEvent.dispatch('EVENT_GET_SERVER_DETAIL', reply)
  }
  getNow(`api/servers/${id}`, {}, take)
}

/** Saves what the server list shows of the player's role. */
export function reqSaveUserServerRole({ uid, name, level, vip, avatar, job }: RespRole) {
  const { userId, serverID } = GPlatform
  if (!userId || !serverID || !uid) return
  const role = {
    open_id: userId,
    server_id: Number(serverID),
    uid: String(uid),
    user_data: JSON.stringify({ name, level, vip, avatar, job }),
  }
  const log = (result: string) => Handler.create(null, () => GLog.logSDK(`保存角色信息${result}`))
  HttpTool.POST(`${GPlatform.phpApiUrl}api/user/server-role`, role, log('成功'), log('失败'))
}

// --- settings

export function reqNotice(onFailure?: (reason: unknown) => void) {
  const take = (reply: NoticeReply) => {
    logRefusal(reply, 'announcements')
    GEvent.dispatch('EVENT_NOTICE_DETAIL', reply)
  }
  get('api/announcements', {}, take, onFailure)
}

export interface GiftCodeReply {
  code: number
  data?: { result: number }
}

export function reqGiftCode(code: string, uid: number) {
  const { operation_plat: plat, operation_channel: channel, serverID: sid = '' } = GPlatform
  const take = (reply: GiftCodeReply) => {
    logRefusal(reply, 'gift-code')
    GEvent.dispatch('EVENT_PLATFORM_GIFTCODERESULT', reply)
  }
  getNow('api/gift-code/use', { plat, channel, sid, code, uid }, take)
}
