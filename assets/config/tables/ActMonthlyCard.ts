import { pack } from '../goods'
import { foreverTitle } from '../titles'

export default {
  1: {
    name: '月卡',
    shop_id: 1201,
    reward: pack({ diamond: 300 }),
    daily_reward: pack({ diamond: 100, starSand: 150 }),
  },
  2: {
    name: '终身卡',
    shop_id: 1202,
    reward: [...pack({ diamond: 980 }), ...foreverTitle],
    daily_reward: pack({ diamond: 150, starSand: 150 }),
  },
  3: {
    name: '寻宝特权卡',
    shop_id: 1203,
    reward: pack({ mapPiece: 50 }),
    daily_reward: pack({ mapPiece: 20, treasureCoin: 20 }),
  },
}
