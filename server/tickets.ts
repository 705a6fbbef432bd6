import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'

/** How long a ticket is valid, in milliseconds. */
const life = 120_000

/**
 * The account service issues tickets, each for one login to one server, and the game server redeems them. A ticket says
 * what it is valid for, and is signed. So only used tickets have to be remembered, until they expire.
 */
export class Tickets {
  private readonly key = randomBytes(32)

  /** `debugToken` lets developers log in as often as they like. */
  constructor(private readonly debugToken = '') {}

  /** Used tickets with the time at which they expire, oldest first. */
  private readonly used = new Map<string, number>()

  private sign(text: string) {
    return createHmac('sha256', this.key).update(text).digest()
  }

  issue(sid: number) {
    const text = `${sid}.${Date.now() + life}.${randomBytes(9).toString('base64url')}`
    return `${text}.${this.sign(text).toString('base64url')}`
  }

  redeem(ticket: string, sid: number) {
    if (this.debugToken && ticket === this.debugToken) return true
    const at = ticket.lastIndexOf('.')
    const text = ticket.slice(0, at)
    const signature = Buffer.from(ticket.slice(at + 1), 'base64url')
    const expected = this.sign(text)
    if (signature.length !== expected.length || !timingSafeEqual(signature, expected)) return false
    const [server, end] = text.split('.').map(Number)
    if (server !== sid || end! <= Date.now() || this.used.has(text)) return false
    for (const [other, end] of this.used) {
      if (end > Date.now()) break
      this.used.delete(other)
    }
    this.used.set(text, end!)
    return true
  }
}
