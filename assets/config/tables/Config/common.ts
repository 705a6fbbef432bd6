import { pack } from '../../goods'
/** Rules that several screens share. An item is [class, id, count]. */
export default {
  /** Speed-up item, and the seconds that one saves. */
  30: [[16, 300]],
  /** Names of the store's groups of goods. */
  37: { parameter: [], parameter1: '常用道具|培养材料|稀有珍品|宝石|入门图纸|进阶图纸|传世图纸' },
  /** Renaming the player. */
  54: pack({ nameCard: 1 }),
  /** Letters that the mailbox holds. */
  56: [[100]],
  /** Seconds between two chat messages. */
  78: [[5]],
  /** Highest level that still gets the idle hint. */
  87: [[5]],
  /** The voucher. */
  160: pack({ voucher: 1 }),
  /** Seconds that an ad takes off the wait for a level of the circle or of the treasure house. */
  166: [[600]],
  /** Yuan for one point of the paid total. */
  164: [[1]],
}
