import type { RespQueryRole } from '#gen/proto'
import { GModule } from '../core/GModule'
import { GView } from '../core/GView'
import type { PanelBase } from '../core/PanelBase'
import { CommonProxy } from '../net/CommonProxy'

/** The last player whose page was requested, and the panel that asked. */
let asked: { uid: number; at?: PanelBase } | undefined

/** Requests another player's page. Rivals without an account have negative uids. */
export function queryRole(uid: number) {
  if (uid <= 0) return
  asked = { uid, at: GView.current }
  CommonProxy.reqQueryRole(uid)
}

/** Requests of the debug console are not in `asked`. */
export function showRole({ player }: RespQueryRole) {
  const isWanted = !asked || (asked.uid === player?.uid && asked.at === GView.current)
  if (asked?.uid === player?.uid) asked = undefined
  if (isWanted) GModule.openPanel('Role', 'RoleOtherInfoPanel')
}
