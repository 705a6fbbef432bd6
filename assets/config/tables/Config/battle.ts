import { pack } from '../../goods'

export default {
  /** Arena: prices of new rivals and of a fight, displayed reward, maximum tickets without and with the card. */
  9: pack({ gold: 2000 }),
  11: pack({ arenaTicket: 1 }),
  14: pack({ gold: 1000, diamond: 5 }),
  15: [[10], [15]],

  /** Stage gift of the adventure: number of stages from one to the next, `Shop` row that unlocks it, item. */
  146: [[5]],
  147: [[2401]],
  148: pack({ servitorHeart: 1 }),

  /** Cross-server arena: free fights per day, displayed reward, prices of further fights, price of new rivals. */
  151: [[5]],
  152: pack({ diamond: 10 }),
  153: [50, 50, 100, 100, 150].flatMap(diamond => pack({ diamond })),
  155: pack({ gold: 5000 }),
}
