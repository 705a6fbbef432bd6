import { GData } from '../../core/GData'

/** Which finds auto-hunt leaves to the player, and what it does with the others. */
interface AutoHuntSetting {
  /** From this quality on, and its place in the list that the player sees. */
  artifact_quality: number
  equip_quality_ui: number
  /** Leaves him what finds a free place in the house, too, unless an order takes it. */
  fillsHouse: boolean
  /** Hands in what an order asks for. */
  isup: boolean
  /** Stops at what was never found before, and at what is more perfect than before. */
  isstopnew: boolean
  isstopflaw: boolean
}

/** Its place in the list. While he has chosen none, the house fills up as well. */
const proposedQuality = 3
const key = () => `AUTO_TREASURE_SETTING${GData.myUserInfoPool.uid}`

/** Qualities to choose from, and how they read. */
export const qualityChoices = () => GData.aaa.sAutoDataPool.getLine(1)!

/** What this player has chosen on this device. */
const chosen = (): Partial<AutoHuntSetting> => JSON.parse(GData.getLocalData(key(), '{}'))

/** A choice that the list no longer has becomes its last one. */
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

/** What he has not touched stays as it is proposed. */
export const saveSetting = (change: Partial<AutoHuntSetting>) =>
  GData.setLocalData(key(), JSON.stringify({ ...chosen(), ...change }))
