/** Keys of the notes that the game server stores for the client. */
export enum MySettingInfoKey {
  SHIMO_UNLOCK = 'SHIMO_UNLOCK',
  GUIDE = 'GUIDE',
  /** The servers use this spelling. */
  DETECTOR_SET = 'DETECTOE_SET',
  ROLE = 'ROLE',
  TOUXIANG = 'TOUXIANG',
  NEW_EQUIP = 'NEW_EQUIP',
  NEW_GIFT_POP = 'NEW_GIFT_POP',
  WEEKCARD_POP = 'WEEKCARD_POP',
}

/** Content of each note. */
export interface ClientNotes {
  /** Number of open servitor places that the player has seen. */
  [MySettingInfoKey.SHIMO_UNLOCK]: { openNum: number }
  /** Finished guides. */
  [MySettingInfoKey.GUIDE]: { guidedone: number[] }
  /** Id of the chosen treasure detector. */
  [MySettingInfoKey.DETECTOR_SET]: { curid: number }
  /** Ids of looks and portraits that the player has viewed. */
  [MySettingInfoKey.ROLE]: { id: number[] }
  [MySettingInfoKey.TOUXIANG]: { id: number[] }
  /** Equipment slots that have held a piece. */
  [MySettingInfoKey.NEW_EQUIP]: { slot: number[] }
  /** Whether the offer has opened by itself. */
  [MySettingInfoKey.NEW_GIFT_POP]: { isPop: boolean }
  [MySettingInfoKey.WEEKCARD_POP]: { isPop: boolean; hasCome?: boolean }
}
