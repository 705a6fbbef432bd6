/** Small notes of the client that the game server keeps for the player, by key. */
export enum MySettingInfoKey {
  SHIMO_UNLOCK = 'SHIMO_UNLOCK',
  GUIDE = 'GUIDE',
  /** Servers know it by this spelling. */
  DETECTOR_SET = 'DETECTOE_SET',
  ROLE = 'ROLE',
  TOUXIANG = 'TOUXIANG',
  NEW_EQUIP = 'NEW_EQUIP',
  NEW_GIFT_POP = 'NEW_GIFT_POP',
  WEEKCARD_POP = 'WEEKCARD_POP',
}

/** What each note holds. */
export interface ClientNotes {
  /** How many of the servitors' places the player has seen open. */
  [MySettingInfoKey.SHIMO_UNLOCK]: { openNum: number }
  /** Guides that are done. */
  [MySettingInfoKey.GUIDE]: { guidedone: number[] }
  /** The chosen treasure detector. */
  [MySettingInfoKey.DETECTOR_SET]: { curid: number }
  /** Looks and portraits that the player has looked at. */
  [MySettingInfoKey.ROLE]: { id: number[] }
  [MySettingInfoKey.TOUXIANG]: { id: number[] }
  /** Equipment slots that have held a piece. */
  [MySettingInfoKey.NEW_EQUIP]: { slot: number[] }
  /** Whether the offer has opened by itself. */
  [MySettingInfoKey.NEW_GIFT_POP]: { isPop: boolean }
  [MySettingInfoKey.WEEKCARD_POP]: { isPop: boolean; hasCome?: boolean }
}
