import { counted, type MyItemData, ResType } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { sendMail, Template } from './mail'

/** Results of entering a code. The client has a text for each of them. */
const Result = { ok: 0, unknown: 1, used: 4 } as const

const codes: Record<string, MyItemData[]> = {
  XINGHUAN: [counted(ResType.GOLD, 20_000), counted(ResType.DIAMOND, 200)],
}

const used = part('giftCode', () => ({ codes: [] as string[] }))

const codeIn = (typed: string) => typed.trim().toUpperCase()

/** Returns the result that `redeemGiftCode` would have, without changing anything. */
export function checkGiftCode(player: Player, typed: string): number {
  const code = codeIn(typed)
  if (!Object.hasOwn(codes, code)) return Result.unknown
  return used.read(player).codes.includes(code) ? Result.used : Result.ok
}

/** Sends the gifts of a code by mail, once for each player. */
export function redeemGiftCode(player: Player, typed: string): number {
  const result = checkGiftCode(player, typed)
  if (result !== Result.ok) return result
  const code = codeIn(typed)
  used(player).codes.push(code)
  sendMail(player, { template: Template.giftCode, items: codes[code] })
  return result
}

export const giftCode: Feature = {
  requests: {
    ReqGiftCode(player, { param }) {
      player.send('RespGiftCode', { result: String(redeemGiftCode(player, param)) })
    },
  },
}
