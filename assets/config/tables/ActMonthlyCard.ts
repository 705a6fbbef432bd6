import { type Pack, pack } from '../goods'
import goods from './Shop/cards'

/** The goods of the `Shop` row arrive at once, `daily` every day. */
const card = (name: string, shop_id: number, daily: Pack) => ({
  name,
  shop_id,
  reward: goods[shop_id]!.goods,
  daily_reward: pack(daily),
})

export default {
  1: card('月卡', 1201, { diamond: 100, starSand: 150 }),
  2: card('终身卡', 1202, { diamond: 150, starSand: 150 }),
  3: card('寻宝特权卡', 1203, { mapPiece: 20, treasureCoin: 20 }),
}
