import { pack } from '../../goods'
import { questIds, questLists } from '../../questLists'

export default {
  /** Endless tower: prices of further retries. */
  59: [50, 80, 120, 180, 250].flatMap(diamond => pack({ diamond })),

  /** Seal trial: best floor that is needed to skip fights, and the quests of the two reward lists. */
  98: [[10]],
  99: [questIds(questLists.sealTargets)],
  100: [questIds(questLists.sealLevels)],
  /** Possible contents of a box. */
  104: pack({ diamond: 30, starSand: 30, sealMark: 50, gold: 5000, thunderCharm: 1, fairyBell: 3 }),
  /** Prizes of the dice game. */
  105: pack({ diamond: 20, starSand: 20, sealMark: 40 }),
  /** The charm that defeats an enemy, and its uses per period. */
  109: pack({ thunderCharm: 1 }),
  111: [[10]],
}
