/*
 * Shows the server list by groups, with the player's own servers as the first view. Groups and
 * rows all derive from the account service's reply in the login pool, so the lists are empty until
 * `EVENT_GET_SERVER_LIST` arrives. A tap on a tab fills the right rows, and a tap on a row
 * announces the server's id and closes the panel.
 */
import { SettingXuanFuPanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { PanelBase } from '../../core/PanelBase'
import type { UIEvent } from '../../engine/ui'
import { GPlatform } from '../../platform/GPlatform'
import type { ServerInfo } from '../../platform/login/MyLoginInfoPool'
import { notices } from '../../tables'
import type { SettingServerGroupComp } from './SettingServerGroupComp'
import type { SettingXuanFuComp } from './SettingXuanFuComp'
import { groupServers, isWaiting, myServers } from './serverGroups'

/** Lets the player choose a server before he enters the game. */
export class SettingXuanFuPanel extends PanelBase<SettingXuanFuPanelUI> {
  static view = SettingXuanFuPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    this.onTap(this.baseui.btn_myserver, this.showMine)
    this.onItem(this.baseui.ls_server, this.showGroup)
    this.onItem(this.baseui.ls_info, this.choose)
    this.onEvent('EVENT_GET_SERVER_LIST', this.refresh)
  }

  override beforeAdd() {
    this.refresh()
  }

  /** Undefined until the account service has answered. */
  private get reply() {
    return GData.myLoginInfoPool.allServerInfo?.data
  }

  /**
   * Rebuilds the tabs and returns to the player's own servers, even if a group was selected.
   */
  private refresh() {
    this.baseui.ls_server.show(groupServers(this.reply?.server_list ?? []), (tab, group) =>
      tab.setInfo(group),
    )
    this.showMine()
  }

  private showMine() {
    this.selectTab()
    this.showServers(this.reply ? myServers(this.reply) : [])
  }

  private showGroup({ data: tab }: UIEvent<SettingServerGroupComp>) {
    this.selectTab(tab)
    this.showServers(tab.data.servers)
  }

  /**
   * Without an argument this selects the button for the player's own servers. Exactly that button
   * or the given tab ends up selected.
   */
  private selectTab(chosen?: SettingServerGroupComp) {
    this.baseui.btn_myserver.selected = !chosen
    for (const tab of this.baseui.ls_server.rows) tab.selected = tab === chosen
  }

  private showServers(servers: readonly ServerInfo[]) {
    // The reply exists whenever there are rows to fill, since the servers come from it; without
    // one the list is empty and the callback doesn't run.
    this.baseui.ls_info.show(servers, (row, server) => row.setInfo(server, this.reply!))
  }

  private choose({ data: row }: UIEvent<SettingXuanFuComp>) {
    // Debug users may enter a server before it opens. Others get a notice and the panel stays
    // open.
    if (isWaiting(row.data) && !GPlatform.isdebuguser) {
      GFun.showMessageNotice(notices.notOpenYet)
      return
    }
    GEvent.dispatch('EVENT_CHOOSE_SERVER', row.data.id)
    this.removeSelf()
  }
}
