/** Codes for which the client has a text; it shows none for `other`. */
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

export function refuse(reason: string, code?: number): never {
  throw new Refusal(reason, code)
}

/** A number that a client sent: refused unless it is whole and within the bounds. */
export function within(value: number | string, least: number, most: number): number {
  const number = Number(value)
  if (!Number.isInteger(number) || number < least || number > most) refuse(`${value} is out of bounds`)
  return number
}
