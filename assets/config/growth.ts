import { qualityNames } from './quests'

/** Strength of equipment by quality, relative to the lowest one. */
export const strength = [1, 1.25, 1.55, 1.95, 2.4, 2.95, 3.6, 4.3, 5.2]
if (strength.length !== qualityNames.length) throw new Error('Each quality needs an entry in `strength`')

/** Rounds to two leading digits, as such numbers are easy to remember. */
export function round(value: number) {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1)
  return Math.round(value / unit) * unit
}

/** Health, attack, defence and speed that the level itself gives. */
export const attributesOfLevel = (level: number) => [100 + level * 40, 10 + level * 6, 5 + level * 3, 10 + level]

/** Gold and experience for a sold piece: at level 1, and for each further level. */
export const saleGold = { first: 20, more: 6 }
export const saleExperience = { first: 10, more: 2 }

/**
 * Pieces that a hero summons and sells to complete a level: a few at first, some minutes' worth on the first evening,
 * days' worth at the end.
 */
const piecesOnLevel = (level: number) => 3 + 4.5 * (level - 1) ** 1.35 * Math.min(1, (level + 4) / 34)

/** Average quality of a hero's equipment at this level, as a fraction. It rises with the summoning circle. */
export const qualityAt = (level: number) => Math.min(qualityNames.length, 1.3 + level / 12)

/** Interpolates between the two neighbouring integers. */
export function between(place: number, valueAt: (whole: number) => number) {
  const whole = Math.floor(place)
  const part = place - whole
  return part ? valueAt(whole) * (1 - part) + valueAt(whole + 1) * part : valueAt(whole)
}

/** Sold pieces have the hero's level, and are slightly better than those he wears. */
export function experienceOfLevel(level: number) {
  const { first, more } = saleExperience
  const usual = between(qualityAt(level), quality => strength[quality - 1]!)
  return round(piecesOnLevel(level) * (first + more * (level - 1)) * 1.3 * usual)
}
