import type { Legion, PlayerAvatar, RespCross } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { homeOf } from '../../tables'

/** The home servers of players and legions, and the groups of servers that play together. */
export class MyCrossDataPool implements PlayerPool {
  private cross?: RespCross

  /** Keeps the groups, as they are the same for every player. */
  init() {}

  onRespCross(message: RespCross) {
    this.cross = message
  }

  /** All groups, each with the server list's entry of its main server. */
  getCrossServersInfo() {
    return (this.cross?.Server ?? []).map(data => {
      const id = data.main?.node ?? 0
      const info = GData.myLoginInfoPool.getServerInfoBySid(id) ?? GData.myLoginInfoPool.getServerInfo(id)
      return { info, data }
    })
  }

  getPlayerSidByUid(uid: number) {
    return homeOf(uid)
  }

  getPlaerServerNameByUid(uid: number) {
    return GData.myLoginInfoPool.getServerInfoBySid(homeOf(uid))
  }

  legionid2sid(id: number) {
    return String(homeOf(id))
  }

  getServerInfoByLegionID(id: number) {
    return GData.myLoginInfoPool.getServerInfoBySid(homeOf(id))
  }

  /** After a merger of servers, several players may have the same name, so the home server is added. */
  getMergedPlayerName({ uid, name }: Pick<PlayerAvatar, 'uid' | 'name'>) {
    return GServer.systemMergeTime && uid >= 0 ? `[S${homeOf(uid)}]${name}` : name
  }

  getMergedLegionName({ legion_id, name }: Pick<Legion, 'legion_id' | 'name'>) {
    return GServer.systemMergeTime ? `[S${homeOf(legion_id)}]${name}` : name
  }
}
