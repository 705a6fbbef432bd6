/** `graph_type` of `Guide` rows. */
export enum GuideType {
  /** A hint: the first tap anywhere ends it, and it may come again. */
  GUIDE_WEAK,
  /** Only the highlighted control can be used. A finished guide never comes again. */
  GUIDE_FORCE,
}

/** `attch_type` of `Guide` rows: the trigger. */
export enum GuideAttchType {
  /** A quest has become the current one of the main line. */
  TASK_DONE = 1,
  OPEN_PANEL,
  PRE_GUIDE_DONE,
}

/** `performance` of `Guide` rows. */
export enum GuideShowType {
  CHAT = 1,
  /** A control to tap. */
  FINGER,
  /** A control to press. The guide ends on pointer down. */
  FINGER_MOVE,
}
