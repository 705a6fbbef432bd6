import type { MyEquipData } from '../net/MsgStructAdapter'

/** Only the server computes battle power, and only in total. Single pieces have no value here. */
export const BattleforceHelper = {
  getEquipBattle: (_piece: MyEquipData, _other?: unknown, _flag = false) => 0,
}
