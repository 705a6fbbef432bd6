import { goodsOf } from '../../gifts'
import type { Pack } from '../../goods'
import type { Items } from '../../quests'
import { foreverTitle } from '../../titles'

type Line = [name: string, yuan: number, contents: Pack, limit?: number, special?: Items]

/**
 * Goods that unlock something for money. Their contents arrive at once. With limit 0 they can be bought again, the
 * others only once.
 */
const goods: Record<number, Line> = {
  1201: ['月卡', 30, { diamond: 300 }, 0],
  1202: ['终身卡', 98, { diamond: 980 }, 1, foreverTitle],
  1203: ['寻宝特权卡', 30, { mapPiece: 50 }, 0],

  1211: ['水晶洞窟', 30, { diamond: 300 }],
  1212: ['熔岩洞窟', 68, { diamond: 680 }],
  1213: ['星光洞窟', 128, { diamond: 1280 }],

  1216: ['成长基金', 68, { diamond: 680 }],
  1217: ['召唤基金', 98, { diamond: 980 }],
  1218: ['登塔基金', 98, { diamond: 980 }],
  1222: ['限时基金', 30, { diamond: 300 }, 0],

  2010: ['进阶战令', 68, { diamond: 680, starSand: 200 }, 0],
  2101: ['原石周卡', 30, { diamond: 300, gemEssence: 10 }, 0],
  2102: ['初级星环钥匙', 30, { diamond: 300 }],
  2103: ['高级星环钥匙', 98, { diamond: 980 }],
  2104: ['豪华签到', 18, { diamond: 180 }, 0],
  2105: ['管家服务七天', 30, { diamond: 300 }, 0],
  2106: ['管家服务一个月', 68, { diamond: 680 }, 0],
}

/** Full price in cents: a month with the steward, paid by the week. */
const fullPrice: Record<number, number> = { 2106: 12800 }

export default Object.fromEntries(
  Object.entries(goods).map(([id, [name, yuan, contents, limit, special]]) => [
    id,
    { ...goodsOf({ id: Number(id), name, yuan, contents, limit, special }), discount: fullPrice[Number(id)] ?? 0 },
  ]),
)
