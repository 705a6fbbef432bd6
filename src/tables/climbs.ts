/** Floors of the seal trial that a player can leave behind him in a day. */
export const sealFloorsADay = 50

/** What a minion who was beaten there adds to life, attack, defence or speed, in hundredths of a percent. */
export const sealStrength = 100

/** Attempts at the endless tower that he can have at once. */
export const towerAttemptsMost = 20
