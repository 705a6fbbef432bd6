import { pack } from '../../goods'
/** Rules that several screens share. An item is [class, id, count]. */
export default {
  /** The hourglass: item id, and seconds that it saves. */
  30: [[16, 300]],
  /** Headings of the item store. */
  37: { parameter: [], parameter1: '常用道具|培养材料|稀有珍品|宝石|入门图纸|进阶图纸|传世图纸' },
  /** Price of renaming the player. */
  54: pack({ nameCard: 1 }),
  /** Maximum number of mails. */
  56: [[100]],
  /** Seconds between two chat messages. */
  78: [[5]],
  /** Highest player level that still gets the idle hint. */
  87: [[5]],
  /** The voucher item. */
  160: pack({ voucher: 1 }),
  /** Seconds that an ad saves while the circle or the treasure house is levelling up. */
  166: [[600]],
  /** Yuan per point of the paid total. */
  164: [[1]],
}
