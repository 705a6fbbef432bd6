/** Floors of the seal trial that a player can leave behind him in a day. */
export const sealFloorsADay = 50

/** Attempts at the endless tower that he can have at once. */
export const towerAttemptsMost = 20
