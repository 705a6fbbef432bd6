import type { RespQueryRole } from '#gen/proto'
import { GModule } from '../core/GModule'
import { GView } from '../core/GView'
import type { PanelBase } from '../core/PanelBase'
import { CommonProxy } from '../net/CommonProxy'

/** The player whose page was asked for last, and where. */
let asked: { uid: number; at?: PanelBase } | undefined

/** Shows another player, once the server has told about him. Rivals without an account have a uid below 0. */
export function queryRole(uid: number) {
  if (uid <= 0) return
  asked = { uid, at: GView.current }
  CommonProxy.reqQueryRole(uid)
}

/** The debug console shows players that nobody has asked for here. */
export function showRole({ player }: RespQueryRole) {
  const isWanted = !asked || (asked.uid === player?.uid && asked.at === GView.current)
  if (asked?.uid === player?.uid) asked = undefined
  if (isWanted) GModule.openPanel('Role', 'RoleOtherInfoPanel')
}
