/** How far the player is with a rune, in the order in which lists show them: the last ones first. */
export enum RuneStatus {
  MISSING = 1,
  OWNED,
  CAN_ACTIVATE,
  CAN_LEVEL_UP,
  EQUIPED,
}

/** How an icon shows a rune: pages of its `c3`. */
export enum RuneLook {
  MISSING,
  CAN_ACTIVATE,
  OWNED,
  CAN_LEVEL_UP,
}
