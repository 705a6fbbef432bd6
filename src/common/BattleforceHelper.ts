import type { MyEquipData } from '../net/MsgStructAdapter'

/** The battle power is the server's: it tells the whole, and no share of a single piece. */
export const BattleforceHelper = {
  getEquipBattle: (_piece: MyEquipData, _other?: unknown, _flag = false) => 0,
}
