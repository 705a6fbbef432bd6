/** `graph_type` of Guide rows. */
export enum GuideType {
  /** A hint: the first tap anywhere ends it, and it may come again. */
  GUIDE_WEAK,
  /** Only the control that it shows can be used. Once it has ended, it never returns. */
  GUIDE_FORCE,
}

/** `attch_type` of Guide rows: what begins a guide. */
export enum GuideAttchType {
  /** A quest is the current one of the main line. */
  TASK_DONE = 1,
  OPEN_PANEL,
  PRE_GUIDE_DONE,
}

/** `performance` of Guide rows. */
export enum GuideShowType {
  CHAT = 1,
  /** A control to tap. */
  FINGER,
  /** A control to press: it ends as the finger comes down. */
  FINGER_MOVE,
}
