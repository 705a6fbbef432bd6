/*
 * Checks how servers are grouped for the selection list, which ones a player sees as his own, and
 * how a stored role is read. The group ranges come from a small table loaded by
 * `StaticDataManager.init`, which has to run before the first call of `groupServers`, since that
 * looks up its rows there.
 */
import { expect, it } from 'vitest'
import type { ServerInfo } from '../../platform/login/MyLoginInfoPool'
import { StaticDataManager } from '../../tables'
import { groupServers, myServers, roleOn } from './serverGroups'

StaticDataManager.init({
  'ServerGourp.json': {
    1: { id: 1, name: 'a', min: 1, max: 100 },
    2: { id: 2, name: 'b', min: 101, max: 200 },
  },
})

/** A server whose `id` differs from its number. */
const server = (sid: number, wait_open = 0): ServerInfo => ({
  id: sid + 1000,
  sid,
  name: `${sid}`,
  status: 1,
  wait_open,
  open_date: '',
})
/**
 * Server 120 is waiting to open, so it precedes 199 and 150 despite its lower number. 900 lies
 * outside both ranges and gets key 0, which sorts last.
 */
const servers = [server(5), server(150), server(199), server(120, 1), server(900)]

it('the latest group comes first, and within a group the servers that are about to open', () => {
  const groups = groupServers(servers).map(({ row, servers }) => [row?.min, ...servers.map(({ sid }) => sid)])
  expect(groups).toEqual([
    [101, 120, 199, 150],
    [1, 5],
    [undefined, 900],
  ])
})

it('a player sees the servers of his roles, a new player the newest open server', () => {
  const role = (sid: number, user_data = '{"name":"星野","level":3}') => ({ id: sid + 1000, sid, user_data })
  const mine = (...server_role_info: ReturnType<typeof role>[]) =>
    myServers({ server_list: servers, last_server_list: [], server_role_info }).map(({ sid }) => sid)
  expect(mine()).toEqual([900])
  expect(
    myServers({ server_list: [server(1), server(2, 1)], last_server_list: [], server_role_info: [] }),
  ).toEqual([server(1)])
  // The result follows the order of the roles, not of the servers, and role 7 drops out because no
  // server has that number.
  expect(mine(role(150), role(7), role(5))).toEqual([150, 5])
  expect(roleOn(server(5), [role(5)])).toEqual({ name: '星野', level: 3 })
  expect(roleOn(server(5), [role(5, '{"name":'), role(150)])).toBeUndefined()
})
