import type { NoticeId } from '#gen/names'

/**
 * Codes for which the client has a text; it shows none for `other`. Any code above 9 is the row of Notice that says
 * why, so `fault` stands in that table.
 */
export const ErrorCode = {
  token: 1,
  database: 2,
  nameTaken: 3,
  nameLong: 4,
  locked: 5,
  fight: 6,
  other: 7,
  muted: 8,
  chatInvalid: 9,
  fault: 342,
} as const

/** A request that the rules do not allow: the client gets `RespErr`, and nothing has changed. */
export class Refusal extends Error {
  constructor(
    /** For the client's log. */
    reason: string,
    readonly code: number = ErrorCode.other,
  ) {
    super(reason)
  }
}

/**
 * What a player can run into gets its row of Notice, which he then reads: `refuse(notices.notEnough)`. What only a client gone
 * astray asks for gets a reason for its log, and no words on the screen: `refuse('No such mail')`.
 */
export function refuse(notice: NoticeId): never
export function refuse(reason: string, code?: number): never
export function refuse(why: string | number, code?: number): never {
  throw typeof why === 'number' ? new Refusal(`Notice ${why}`, why) : new Refusal(why, code)
}

/** A number that a client sent: refused unless it is whole and within the bounds. */
export function within(value: number | string, least: number, most: number): number {
  const number = Number(value)
  if (!Number.isInteger(number) || number < least || number > most) refuse(`${value} is out of bounds`)
  return number
}
