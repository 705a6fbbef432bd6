/*
 * Holds the gifts offered on a shortage, and the rule that turns a gift's number into its shop id.
 * The Record type demands a line for every Shortage value, so a new one does not compile without
 * its gift.
 */
import { Shortage } from '../../src/tables/ids'
import type { Pack } from './goods'

type Line = [name: string, pic: string, yuan: number, before: number, contents: Pack]

/** Offered for an hour to a player who has run out of something. */
export const timelyGifts: Record<Shortage, Line> = {
  [Shortage.STAR_SAND]: ['星砂救急', 'gift_sand', 6, 18, { starSand: 250, diamond: 60 }],
  [Shortage.DROP_STONES]: ['附灵救急', 'gift_enchant', 12, 40, { dropStone: 100, gold: 50000 }],
  [Shortage.FAIRY_BELLS]: ['孵蛋救急', 'gift_egg', 12, 45, { fairyBell: 35, diamond: 120 }],
  [Shortage.GEM_DUST]: ['宝石救急', 'gift_gem', 18, 60, { gemDust: 500, gemShard: 80 }],
  [Shortage.RAW_STONES]: ['原石救急', 'gift_stone', 12, 40, { stoneFire: 15, stoneSea: 15, stoneWind: 15 }],
  [Shortage.FEATHERS]: ['羽翼救急', 'gift_wing', 12, 40, { fireFeather: 300, phoenixFeather: 10 }],
  [Shortage.SILVER]: ['银币救急', 'gift_silver', 12, 40, { silver: 12000, hourglass: 20 }],
  [Shortage.TREASURE_COINS]: ['工具救急', 'gift_tool', 12, 40, { treasureCoin: 150, craftHammer: 10 }],
}

/**
 * The id follows from the enum value, so renumbering a Shortage also moves its shop row.
 */
export const timelyShop = (gift: number) => 1600 + gift
