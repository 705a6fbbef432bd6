import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { GServer } from '../core/GServer'
import { fillTemplate } from '../engine/ui'
import type { PlayerReport } from '../net/loginHub'
import { ResType } from '../tables'
import { GPlatform } from './GPlatform'

const serverDetail = () => GData.mySettingInfoPool?.curServerInfo?.data

/** Passes an order to the publisher's payment. The game server delivers the purchase later. */
export function zelpoPay(_productCode: string, payParam: string, shopId: number, realPrice: number) {
  const { uid, name, level } = GData.myUserInfoPool!
  const product = fillTemplate(GData.aaa.sShopDataPool.getLine(shopId)?.name ?? '', {})
  const order = {
    orderId: `${payParam.split('_')[0]}${GServer.systemTime}`,
    productId: String(shopId),
    productName: product,
    productDesc: product,
    // Rounded, as 0.29 * 100 is slightly less than 29.
    amount: Math.round(100 * realPrice),
    serverId: serverDetail()?.sid ?? 0,
    serverName: serverDetail()?.name ?? '',
    roleId: uid,
    roleName: name,
    roleLevel: level,
    extension: payParam,
  }
  GPlatform.zelpoOrderId = order.orderId
  GPlatform.toNativeCall('zelpoPay', JSON.stringify(order))
}

/** Tells the publisher about the player. */
export function uploadZelpoRoleInfo() {
  const user = GData.myUserInfoPool
  if (!GPlatform.isZelpoSDK || !user?.uid) return
  // -1 until the server has sent it.
  const power = GData.myRoleDataPool?.curBattleEffe ?? -1
  const role = {
    roleId: user.uid,
    roleName: user.name || '角色',
    roleLevel: user.level || 1,
    serverId: GPlatform.serverID ?? 1,
    serverName: serverDetail()?.name || '服务器',
    balance: user.getRes(ResType.DIAMOND).count,
    createTime: Math.floor(Date.now() / 1000),
    rolePower: power < 0 ? 100 : power,
  }
  const texts = Object.entries(role).map(([name, value]) => [name, String(value)])
  GPlatform.callSDKNative('zelpoUploadRole', { roleData: JSON.stringify(Object.fromEntries(texts)) })
}

/** Tells the host about a new role, a login, or a higher level. */
export function reportPlayer(report: PlayerReport) {
  GLog.logSDK(`角色上报 ${report.situation}`)
  GPlatform.callSDKNative('onPlayerReport', report)
}
