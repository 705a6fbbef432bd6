import type { Legion, PlayerAvatar, RespCross } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { homeOf } from '../../tables'

/** Where players and legions are at home, and which servers play together. */
export class MyCrossDataPool implements PlayerPool {
  private cross?: RespCross

  /** The groups are the same for every player. */
  init() {}

  onRespCross(message: RespCross) {
    this.cross = message
  }

  /** Each group with its main server, as the server list knows it. */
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

  /** Once servers were merged, names may be there twice: they show where they come from. */
  getMergedPlayerName({ uid, name }: Pick<PlayerAvatar, 'uid' | 'name'>) {
    return GServer.systemMergeTime && uid >= 0 ? `[S${homeOf(uid)}]${name}` : name
  }

  getMergedLegionName({ legion_id, name }: Pick<Legion, 'legion_id' | 'name'>) {
    return GServer.systemMergeTime ? `[S${homeOf(legion_id)}]${name}` : name
  }
}
