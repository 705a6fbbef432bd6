/*
 * Fills a row of the server list. Each call sets every field, so a row can be reused for another
 * server.
 */
import { SettingXuanFuCompUI } from '#gen/ui/Setting'
import type { ServerInfo, ServerListReply } from '../../platform/login/MyLoginInfoPool'
import { isWaiting, roleOn } from './serverGroups'

/** A server, with the player's role on it. */
export class SettingXuanFuComp extends SettingXuanFuCompUI {
  declare data: ServerInfo

  setInfo(server: ServerInfo, reply: NonNullable<ServerListReply['data']>) {
    this.data = server
    const role = roleOn(server, reply.server_role_info)
    this.c1.page = server.status
    // Marks the server that heads the list of recent ones.
    this.c2.page = reply.last_server_list?.[0] === server.id ? 1 : 0
    this.lbl_server.text = server.name
    this.lbl_name.visible = this.lbl_level.visible = !!role
    this.lbl_name.text = role?.name ?? ''
    this.lbl_level.text = `Lv.${role?.level ?? 0}`
    // The opening date appears only for a server still waiting to open on which the player has no
    // role.
    this.lbl_time.visible = !role && isWaiting(server)
    this.lbl_time.setVar('value', server.open_date).flushVars()
  }
}
