import { qualityNames } from './quests'

/** How much stronger a piece of each quality is than a plain one. */
export const strength = [1, 1.25, 1.55, 1.95, 2.4, 2.95, 3.6, 4.3, 5.2]
if (strength.length !== qualityNames.length) throw new Error('Each quality needs a strength')

/** Two leading digits and zeros: numbers that players can remember. */
export function round(value: number) {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(value)) - 1)
  return Math.round(value / unit) * unit
}

/** Life, attack, defence and speed that a level itself gives. */
export const attributesOfLevel = (level: number) => [100 + level * 40, 10 + level * 6, 5 + level * 3, 10 + level]

/** What selling a piece gives at its first level, and for each further one. */
export const saleGold = { first: 20, more: 6 }
export const saleExperience = { first: 10, more: 2 }

/** Pieces to summon and sell on a level of the hero: a handful at first, minutes on the first evening, days at the end. */
const piecesOnLevel = (level: number) => 3 + 4.5 * (level - 1) ** 1.35 * Math.min(1, (level + 4) / 34)

/** The quality of what heroes of a level wear, mostly between two whole ones: the circle grows with them. */
export const qualityAt = (level: number) => Math.min(qualityNames.length, 1.3 + level / 12)

/** The value at a number between two whole ones. */
export function between(place: number, valueAt: (whole: number) => number) {
  const whole = Math.floor(place)
  const part = place - whole
  return part ? valueAt(whole) * (1 - part) + valueAt(whole + 1) * part : valueAt(whole)
}

/** Pieces are of the hero's level, and a little better than those he wears. */
export function experienceOfLevel(level: number) {
  const { first, more } = saleExperience
  const usual = between(qualityAt(level), quality => strength[quality - 1]!)
  return round(piecesOnLevel(level) * (first + more * (level - 1)) * 1.3 * usual)
}
