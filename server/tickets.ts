import { randomBytes } from 'node:crypto'

/** Seconds in which the client has to log in with its ticket. */
const life = 120
const most = 10_000

/** The account service hands out a token for one login on one server; the game server takes it back. */
export class Tickets {
  /** Oldest first. */
  private readonly open = new Map<string, { sid: number; until: number }>()

  issue(sid: number) {
    for (const [token, { until }] of this.open) {
      if (until > Date.now() && this.open.size < most) break
      this.open.delete(token)
    }
    const token = randomBytes(18).toString('base64url')
    this.open.set(token, { sid, until: Date.now() + life * 1000 })
    return token
  }

  redeem(token: string, sid: number) {
    const ticket = this.open.get(token)
    this.open.delete(token)
    return ticket !== undefined && ticket.sid === sid && ticket.until > Date.now()
  }
}
