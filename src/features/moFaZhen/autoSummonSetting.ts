import { GData } from '../../core/GData'

/** What else is sold than the pieces that the filters name. */
export enum SaleWay {
  /** Those that would make the hero weaker, unless an attribute that he looks for is on them. */
  WEAKER,
  FILTERED,
}

/**
 * What auto-summon keeps, and how many pieces it asks for. Each choice is kept with its place in the list that the
 * player sees; 0 for an attribute is none.
 */
export interface AutoSummonSetting {
  equip_attr1_1: number
  equip_attr1_1_ui: number
  equip_attr1_2: number
  equip_attr1_2_ui: number
  equip_attr2_1: number
  equip_attr2_1_ui: number
  equip_attr2_2: number
  equip_attr2_2_ui: number
  /** Once the player has chosen one. */
  equip_quality: number
  equip_quality_ui: number
  summonnum: number
  summonnum_ui: number
  sellway_ui: SaleWay
  /** Pieces of the highest qualities are never sold. */
  iskeep: boolean
  /** Stops when the tickets of the arena are full. */
  isstop: boolean
}

const key = () => `AUTO_SUMMON_SETTING${GData.myUserInfoPool.uid}`

/** Of this player on this device; empty before he has chosen anything. */
export const loadSetting = (): Partial<AutoSummonSetting> => JSON.parse(GData.getLocalData(key(), '{}'))

export const saveSetting = (setting: Partial<AutoSummonSetting>) =>
  GData.setLocalData(key(), JSON.stringify(setting))

/** The fourth choice, or the last one: it rises with the circle until the player chooses himself. */
export function proposedQuality() {
  const choices = GData.myMoFaZhenDataPool.row.auto
  const index = Math.min(3, choices.length - 1)
  return { index, quality: choices[index]![0]! }
}
