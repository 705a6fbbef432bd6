import { SettingServerGroupCompUI } from '#gen/ui/Setting'
import type { ServerGroup } from './serverGroups'

/** The tab of a group of servers. */
export class SettingServerGroupComp extends SettingServerGroupCompUI {
  declare data: ServerGroup

  setInfo(group: ServerGroup) {
    this.data = group
    this.title = group.row?.name ?? '其他'
  }
}
