import { GData } from '../../core/GData'

/** Which finds auto-hunt leaves to the player, and how it treats the others. */
interface AutoHuntSetting {
  /**
   * Finds of at least this quality are left to the player. `equip_quality_ui` is its index in the list that he sees.
   */
  artifact_quality: number
  equip_quality_ui: number
  /** Also leaves him finds for which the house has a free slot, unless an order asks for them. */
  fillsHouse: boolean
  /** Hands in finds that an order asks for. */
  isup: boolean
  /**
   * Stops at artifacts that are new to the player (`isstopnew`), or more flawless than any he has found before
   * (`isstopflaw`).
   */
  isstopnew: boolean
  isstopflaw: boolean
}

/** Index of the default quality. Until the player has chosen one, `fillsHouse` is on as well. */
const proposedQuality = 3
const key = () => `AUTO_TREASURE_SETTING${GData.myUserInfoPool.uid}`

/** The qualities to choose from, with their names. */
export const qualityChoices = () => GData.aaa.sAutoDataPool.getLine(1)!

/** The settings that this player has changed on this device. */
const chosen = (): Partial<AutoHuntSetting> => JSON.parse(GData.getLocalData(key(), '{}'))

/** If the chosen quality is no longer in the list, the last one applies. */
export function loadSetting(): AutoHuntSetting {
  const kept = chosen()
  const { param1 } = qualityChoices()
  const equip_quality_ui = Math.min(kept.equip_quality_ui ?? proposedQuality, param1.length - 1)
  return {
    equip_quality_ui,
    artifact_quality: param1[equip_quality_ui]![0]!,
    fillsHouse: kept.equip_quality_ui === undefined,
    isup: kept.isup ?? true,
    isstopnew: !!kept.isstopnew,
    isstopflaw: !!kept.isstopflaw,
  }
}

/** Saves only what the player has changed. The defaults apply to everything else. */
export const saveSetting = (change: Partial<AutoHuntSetting>) =>
  GData.setLocalData(key(), JSON.stringify({ ...chosen(), ...change }))
