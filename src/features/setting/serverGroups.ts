import { GData } from '../../core/GData'
import {
  recommended,
  type ServerInfo,
  type ServerListReply,
  type ServerRole,
} from '../../platform/login/MyLoginInfoPool'
import type { Row } from '../../tables'

type ServerList = NonNullable<ServerListReply['data']>

export interface ServerGroup {
  /** null for servers outside all ranges. */
  row: Row<'ServerGourp'> | null
  servers: ServerInfo[]
}

/** Groups the servers, with the latest groups and servers first. Servers that are about to open lead their group. */
export function groupServers(servers: readonly ServerInfo[]): ServerGroup[] {
  const groups = new Map<number, ServerGroup>()
  for (const server of servers) {
    const id = groupOf(server)
    const row = GData.aaa.sServerGourpDataPool.getLine(id)
    if (!groups.has(id)) groups.set(id, { row, servers: [] })
    groups.get(id)!.servers.push(server)
  }
  const order = (a: ServerInfo, b: ServerInfo) => Number(isWaiting(b)) - Number(isWaiting(a)) || b.sid - a.sid
  for (const group of groups.values()) group.servers.sort(order)
  return [...groups].sort(([a], [b]) => b - a).map(([, group]) => group)
}

/** Key of the group's row; 0 if no range contains the server. */
function groupOf({ sid }: ServerInfo): number {
  for (let id = 1; ; id++) {
    const row = GData.aaa.sServerGourpDataPool.getLine(id)
    if (!row) return 0
    if (row.min <= sid && sid <= row.max) return id
  }
}

export const isWaiting = (server: ServerInfo) => server.wait_open === 1

/** The servers on which the account has roles. A new player sees the recommended server. */
export function myServers({ server_list, server_role_info }: ServerList): ServerInfo[] {
  if (!server_role_info?.length) {
    const server = recommended(server_list)
    return server ? [server] : []
  }
  return server_role_info.flatMap(role => server_list.find(server => server.sid === role.sid) ?? [])
}

/** The role on a server, as the account service has stored it. Undefined if its data is unreadable. */
export function roleOn(server: ServerInfo, roles: readonly ServerRole[] = []) {
  const role = roles.findLast(({ id }) => id === server.id)
  try {
    return role && (JSON.parse(role.user_data) as { name: string; level: number } | null)
  } catch {}
}
