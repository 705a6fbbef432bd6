import type { IncomingMessage, ServerResponse } from 'node:http'
import { announcements } from './announcements'
import { sendContract } from './contracts'
import { checkGiftCode, redeemGiftCode } from './features/giftCode'
import { gameServers, ServerStatus } from './servers'
import type { Tickets } from './tickets'
import type { World } from './world'

type Reply = { code: number; msg?: string; data?: unknown }

/**
 * The account service: what clients request outside the game session. The HTTP status is always 200, as each reply has
 * a `code` of its own.
 */
export class Accounts {
  constructor(
    private readonly world: World,
    private readonly tickets: Tickets,
  ) {}

  answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const contract = url.pathname === '/api/contract' && (url.searchParams.get('id') ?? '')
    if (contract && sendContract(response, contract)) return
    const reply = this.reply(request, url) ?? { code: 404, msg: 'Not found' }
    // Discards the request's body. Clients report their roles in it, but the server knows them already.
    request.resume()
    response.writeHead(200, {
      'Content-Type': 'application/json; charset=utf-8',
      'Cache-Control': 'no-store',
    })
    response.end(JSON.stringify(reply))
  }

  private reply(request: IncomingMessage, url: URL): Reply | undefined {
    const query = url.searchParams
    const path = url.pathname.replace(/^\/api\//, '')
    if (path === 'servers') return this.serverList(query.get('open_id') ?? '')
    if (path === 'announcements') return { code: 200, data: announcements }
    if (path === 'gift-code/use') return this.useGiftCode(Number(query.get('uid')), query.get('code') ?? '')
    if (path === 'user/server-role' && request.method === 'POST') return { code: 200 }
    const id = /^servers\/(\d+)$/.exec(path)?.[1]
    if (id) return this.enter(Number(id), request)
  }

  private serverList(account: string): Reply {
    const roles = this.world.rolesOf(account)
    return {
      code: 200,
      data: {
        isdebuguser: this.world.debug,
        server_list: gameServers.map(({ id, name, status, opens }) => ({
          id,
          sid: id,
          name,
          status,
          wait_open: Date.parse(opens) > Date.now() ? 1 : 0,
          open_date: opens,
        })),
        last_server_list: roles.map(role => role.sid),
        server_role_info: roles.map(({ sid, role: { name, level, vip, avatar, job } }) => ({
          id: sid,
          sid,
          user_data: JSON.stringify({ name, level, vip, avatar, job }),
        })),
      },
    }
  }

  /** The address of a game server, with a token for one login there. */
  private enter(id: number, { headers }: IncomingMessage): Reply {
    const server = gameServers.find(server => server.id === id)
    if (!server) return { code: 404, msg: 'No such server' }
    if (!this.world.debug) {
      if (Date.parse(server.opens) > Date.now()) return { code: 404, msg: 'Not open yet' }
      if (server.status === ServerStatus.maintenance) return { code: 503, msg: 'Maintenance' }
    }
    const { hostname, port } = new URL(`http://${headers.host}`)
    const token = this.tickets.issue(id)
    return {
      code: 200,
      data: { id, sid: id, name: server.name, ip: hostname, port: Number(port), token },
    }
  }

  /**
   * Redeems a gift code for a player who is online. Anybody can send this request, as it needs no login. So it loads no
   * player, and runs no rule for an invalid code.
   */
  private useGiftCode(uid: number, code: string): Reply {
    const player = this.world.findPresent(uid)
    if (!player) return { code: 404, msg: 'No such player' }
    const result = checkGiftCode(player, code)
    if (!result) player.run(() => redeemGiftCode(player, code))
    return { code: 200, data: { result } }
  }
}
