import { runeLevels, runes, skillLevel } from '../runes'

const qualities = [...new Set(runes.map(rune => rune.quality))]

/** Level 0 is the price of the activation. Rarer runes need fewer pieces, as these are harder to find. */
export default Object.fromEntries(
  qualities.flatMap(quality =>
    Array.from({ length: runeLevels + 1 }, (_, level) => [
      `${quality}_${level}`,
      {
        cost: level ? Math.round((5 + 1.5 * level ** 1.35) * (1 - (quality - 3) * 0.15)) : 30 - 5 * (quality - 3),
        skill_level: skillLevel(level),
        // Rune level that brings the next skill level.
        prompt: level ? skillLevel(level) * 5 + 1 : 1,
      },
    ]),
  ),
)
