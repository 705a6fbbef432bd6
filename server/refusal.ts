import type { NoticeId } from '#gen/names'

/**
 * Codes for which the client has a text, except for `other`. Codes above 9, such as `fault`, are rows of the `Notice`
 * table.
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

/** A request that the rules don't allow. The client gets `RespErr`, and nothing changes. */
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
 * Refuses a request. If a player can cause this, pass the row of `Notice` that tells him why:
 * `refuse(notices.notEnough)`. If only a faulty client can cause it, pass a reason for its log, which the player
 * doesn't see: `refuse('No such mail')`.
 */
export function refuse(notice: NoticeId): never
export function refuse(reason: string, code?: number): never
export function refuse(why: string | number, code?: number): never {
  throw typeof why === 'number' ? new Refusal(`Notice ${why}`, why) : new Refusal(why, code)
}

/** Checks a number that a client has sent. Refuses it unless it is whole and within the bounds. */
export function within(value: number | string, least: number, most: number): number {
  const number = Number(value)
  if (!Number.isInteger(number) || number < least || number > most) refuse(`${value} is out of bounds`)
  return number
}
