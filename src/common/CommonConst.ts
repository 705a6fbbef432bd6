/** Text colours of attribute lines. */
export const ATTR_COLOR = { WHITE: '#3F4255', BLACK: '#E6DCBD' } as const

/** Text sizes of attribute lines. */
export enum ATTR_SIZE {
  SIZE16,
  SIZE18,
  SIZE20,
  SIZE22,
  SIZE24,
}

/** Seconds until a window of rewards closes by itself. */
export const PANEL_AUTO_CLOSE_TIME = 3

/** Whether goods in the store show their discount. */
export const SHOW_DISCOUNT_TAGS = false
