/** How much faster fights run than their animations were made for. */
export const timeScale = 1.3
