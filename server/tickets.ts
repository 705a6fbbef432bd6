import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto'

/** Milliseconds in which the client has to log in with its ticket. */
const life = 120_000

/**
 * The account service hands out a ticket for one login on one server; the game server takes it back. It says itself
 * what it is good for, and is signed, so only those that have been used have to be remembered until their time is over.
 */
export class Tickets {
  private readonly key = randomBytes(32)

  /** With the developers' token, where there is one, everybody gets in as often as he likes. */
  constructor(private readonly debugToken = '') {}

  /** With their ends, the oldest first. */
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
