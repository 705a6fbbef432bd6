/** Fights run so much faster than their motions were made for. */
export const timeScale = 1.3
