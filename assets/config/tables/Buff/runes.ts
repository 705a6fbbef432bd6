/*
 * Gives each rune's skill a buff row, whose text shows the numbers of level 1.
 */
import { runes } from '../../runes'

export default Object.fromEntries(
  runes.map(({ buff, skillName, icon, descOf, strength, fixed }) => [
    buff,
    { name: skillName, desc: descOf(1), icon, value: [strength], misc: [fixed] },
  ]),
)
