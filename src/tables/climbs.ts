/** Maximum number of seal trial floors per day. */
export const sealFloorsADay = 50

/** Bonus of each beaten minion to life, attack, defence or speed, in hundredths of a percent. */
export const sealStrength = 100

/** Maximum number of saved attempts at the endless tower. */
export const towerAttemptsMost = 20
