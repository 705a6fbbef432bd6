/** State of a rune. Lists show the last state first. */
export enum RuneStatus {
  MISSING = 1,
  OWNED,
  CAN_ACTIVATE,
  CAN_LEVEL_UP,
  EQUIPED,
}

/** Looks of a rune's icon: pages of `c3`. */
export enum RuneLook {
  MISSING,
  CAN_ACTIVATE,
  OWNED,
  CAN_LEVEL_UP,
}
