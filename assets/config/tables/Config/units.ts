import { pack } from '../../goods'

export default {
  /** Maximum of uncollected fairies' wages. */
  28: [[300]],
  /** Servitor food: item, experience. */
  40: [
    [13, 50],
    [14, 200],
    [15, 1000],
  ],
  /** Servitors that can wait outside the team. Another player's page has as many places. */
  42: [[20]],
  /** Share of its costs that a released fairy returns, in ten-thousandths. */
  55: [[8000]],
  /** Luck that guarantees the best egg. */
  57: [[100]],
  /** Price of renaming a servitor, and the level that it needs. */
  83: pack({ diamond: 50 }),
  85: [[10]],
  /** Pictures that flash by during recruiting. */
  129: {
    parameter: [],
    parameter1: 'weapon2|weapon4|armor3|armor5|hat4|shoes3|necklace5|ring4|shield4|glove3',
  },
  /** Hours of fairies' wages that an ad gives. */
  167: [[4]],
}
