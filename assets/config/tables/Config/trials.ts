import { questIds, questLists } from '../../questLists'

export default {
  /** Endless tower: price of each further retry. */
  59: [
    [1, 2, 50],
    [1, 2, 80],
    [1, 2, 120],
    [1, 2, 180],
    [1, 2, 250],
  ],

  /** Seal trial: best level that allows to skip fights, quests of its two reward lists. */
  98: [[10]],
  99: [questIds(questLists.sealTargets)],
  100: [questIds(questLists.sealLevels)],
  /** What a box may hold. */
  104: [
    [1, 2, 30],
    [1, 4, 30],
    [1, 10, 50],
    [1, 1, 5000],
    [1, 29, 1],
    [1, 19, 3],
  ],
  /** Stakes of the dice. */
  105: [
    [1, 2, 20],
    [1, 4, 20],
    [1, 10, 40],
  ],
  /** The charm that beats an enemy, and how often it may be used. */
  109: [[1, 29, 1]],
  111: [[10]],
}
