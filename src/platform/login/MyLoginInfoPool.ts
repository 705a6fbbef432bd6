import type { PlayerPool } from '../../core/GData'

export enum ServerStatus {
  FULL,
  OPEN,
  /** Only debug accounts may enter. */
  MAINTENANCE,
}

export interface ServerInfo {
  /** Id for the account service and the login. */
  id: number
  /** Number shown to players, also used for server groups. */
  sid: number
  name: string
  status: ServerStatus
  /** 1 before the opening date. */
  wait_open: number
  open_date: string
}

export interface ServerRole {
  id: number
  sid: number
  /** JSON: name, level, vip, avatar, job. */
  user_data: string
}

export interface ServerListReply {
  code: number
  msg?: string
  data?: {
    server_list: ServerInfo[]
    /** Server ids, the latest first. */
    last_server_list: number[]
    server_role_info: ServerRole[]
    /** Whether the account may use debug tools, for logins without a publisher. */
    isdebuguser?: boolean
  }
}

const canEnter = ({ status, wait_open }: ServerInfo) => status === ServerStatus.OPEN && !wait_open

/** The newest open server, where other players have just begun too. */
export const recommended = (servers: readonly ServerInfo[]) => servers.findLast(canEnter) ?? servers.at(-1)

/** The game servers. The list stays when the player returns to the login screen. */
export class MyLoginInfoPool implements PlayerPool {
  allServerInfo?: ServerListReply

  init() {}

  private get servers() {
    return this.allServerInfo?.data?.server_list ?? []
  }

  getServerInfoBySid(id: number | string): ServerInfo | undefined {
    return this.servers.find(server => server.id === Number(id))
  }

  /** For an unknown id, returns a server that players can enter, or else any. */
  getServerInfo(id: number): ServerInfo | undefined {
    const hasPlayed = !!this.allServerInfo?.data?.last_server_list.length
    return (
      (hasPlayed ? this.servers.find(server => server.id === id) : undefined) ??
      this.servers.find(canEnter) ??
      this.servers[0]
    )
  }
}
