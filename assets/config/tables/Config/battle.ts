import { pack } from '../../goods'

export default {
  /** Arena: new rivals, one fight, what a rival shows as reward, most tickets without and with the card. */
  9: pack({ gold: 2000 }),
  11: pack({ arenaTicket: 1 }),
  14: pack({ gold: 1000, diamond: 5 }),
  15: [[10], [15]],

  /** Servitor gift of the adventure: every so many stages, its goods, its item. */
  146: [[5]],
  147: [[2401]],
  148: pack({ servitorHeart: 1 }),

  /** Cross-server arena: free fights a day, reward shown, price of each further fight, new rivals. */
  151: [[5]],
  152: pack({ diamond: 10 }),
  153: [50, 50, 100, 100, 150].flatMap(diamond => pack({ diamond })),
  155: pack({ gold: 5000 }),
}
