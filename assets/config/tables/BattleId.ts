/*
 * Collects all fights under one set of ids: four duels between players, and the fights against
 * monsters, whose `monsterid` equals their id.
 */
import { FightType } from '../../../src/tables/ids'
import { fights } from '../fights/all'

/** A fight between two players. */
const duel = (name: string, battle_type: FightType, bg: string) => ({ name, battle_type, monsterid: 0, bg })

/**
 * The spread comes last, so a fight with an id from 1 to 4 would replace that duel.
 */
export default {
  1: duel('竞技场', FightType.JJC, 'arena'),
  2: duel('传奇竞技场', FightType.JJC, 'arena'),
  3: duel('领地争夺', FightType.LINGDI, 'meadow'),
  4: duel('狙击', FightType.XIELONGJUJI, 'volcano'),
  ...Object.fromEntries(
    fights.map(({ id, title, kind, ground }) => [
      id,
      { name: title, battle_type: kind, monsterid: id, bg: ground },
    ]),
  ),
}
