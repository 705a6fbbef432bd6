/** Text colours of attribute rows. */
export const ATTR_COLOR = { WHITE: '#3F4255', BLACK: '#E6DCBD' } as const

/** Text sizes of attribute rows. */
export enum ATTR_SIZE {
  SIZE16,
  SIZE18,
  SIZE20,
  SIZE22,
  SIZE24,
}

/** Seconds until a reward window closes by itself. */
export const PANEL_AUTO_CLOSE_TIME = 3

/** Whether the store shows discount tags. */
export const SHOW_DISCOUNT_TAGS = false
