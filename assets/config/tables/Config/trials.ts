import { pack } from '../../goods'
import { questIds, questLists } from '../../questLists'

export default {
  /** Endless tower: price of each further retry. */
  59: [50, 80, 120, 180, 250].flatMap(diamond => pack({ diamond })),

  /** Seal trial: best level that allows to skip fights, quests of its two reward lists. */
  98: [[10]],
  99: [questIds(questLists.sealTargets)],
  100: [questIds(questLists.sealLevels)],
  /** What a box may hold. */
  104: pack({ diamond: 30, starSand: 30, sealMark: 50, gold: 5000, thunderCharm: 1, fairyBell: 3 }),
  /** Stakes of the dice. */
  105: pack({ diamond: 20, starSand: 20, sealMark: 40 }),
  /** The charm that beats an enemy, and how often it may be used. */
  109: pack({ thunderCharm: 1 }),
  111: [[10]],
}
