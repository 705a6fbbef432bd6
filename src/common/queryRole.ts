import type { RespQueryRole } from '#gen/proto'
import { GModule } from '../core/GModule'
import { GView } from '../core/GView'
import type { PanelBase } from '../core/PanelBase'
import { CommonProxy } from '../net/CommonProxy'

/** Players whose pages were requested and have not arrived yet. */
const awaited = new Set<number>()
/** The last of them, and the panel that asked. */
let asked: { uid: number; at?: PanelBase } | undefined

/** Requests another player's page. Rivals without an account have negative uids. */
export function queryRole(uid: number) {
  if (uid <= 0) return
  asked = { uid, at: GView.current }
  awaited.add(uid)
  CommonProxy.reqQueryRole(uid)
}

/** Shows the page if it is the one requested last. Requests of the debug console are not in `awaited`. */
export function showRole({ player }: RespQueryRole) {
  const isLast = asked?.uid === player?.uid && asked?.at === GView.current
  if (!awaited.delete(player!.uid) || isLast) GModule.openPanel('Role', 'RoleOtherInfoPanel')
}
