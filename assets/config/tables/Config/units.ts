import { pack } from '../../goods'

export default {
  /** Fairies' wages that can pile up. */
  28: [[300]],
  /** Servitor food: item, experience. */
  40: [
    [13, 50],
    [14, 200],
    [15, 1000],
  ],
  /** Servitors that can be at rest; another player's page has as many places for them. */
  42: [[20]],
  /** Percent of the costs that a released fairy gives back, in hundredths. */
  55: [[8000]],
  /** Full luck of the eggs. */
  57: [[100]],
  /** Renaming a servitor, and from which level. */
  83: pack({ diamond: 50 }),
  85: [[10]],
  /** Equipment that flits past while recruiting. */
  129: {
    parameter: [],
    parameter1: 'weapon2|weapon4|armor3|armor5|hat4|shoes3|necklace5|ring4|shield4|glove3',
  },
  /** Hours of fairies' wages that an ad brings. */
  167: [[4]],
}
