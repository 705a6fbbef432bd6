import { GData } from '../../core/GData'

/** Which pieces auto-summon sells. `FILTERED` means only those that fail the filters. */
export enum SaleWay {
  /**
   * Pieces that fail the filters, and those that would make the hero weaker, unless they have an attribute that the
   * player looks for.
   */
  WEAKER,
  FILTERED,
}

/**
 * Which pieces auto-summon keeps, and how many it requests at once. Members with `_ui` store the index of the chosen
 * entry in its list. Attribute 0 means none.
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
  /** Missing until the player has chosen a quality. */
  equip_quality: number
  equip_quality_ui: number
  summonnum: number
  summonnum_ui: number
  sellway_ui: SaleWay
  /** Never sell pieces of the highest qualities. */
  iskeep: boolean
  /** Stop when the arena tickets are full. */
  isstop: boolean
}

const key = () => `AUTO_SUMMON_SETTING${GData.myUserInfoPool.uid}`

/** The setting of this player on this device; empty until he has chosen something. */
export const loadSetting = (): Partial<AutoSummonSetting> => JSON.parse(GData.getLocalData(key(), '{}'))

export const saveSetting = (setting: Partial<AutoSummonSetting>) =>
  GData.setLocalData(key(), JSON.stringify(setting))

/**
 * The quality that the panel proposes: the fourth choice, or the last one if there are fewer. It rises with the circle
 * until the player chooses a quality himself.
 */
export function proposedQuality() {
  const choices = GData.myMoFaZhenDataPool.row.auto
  const index = Math.min(3, choices.length - 1)
  return { index, quality: choices[index]![0]! }
}
