import { runes, skillLevels } from '../../runes'

/** The skill of each rune: in general, then at each of its levels. */
export default Object.fromEntries(
  runes.flatMap(({ skill, skillName, icon, buff, descOf }) =>
    Array.from({ length: skillLevels + 1 }, (_, level) => [
      skill + level,
      { name: skillName, desc: descOf(Math.max(1, level)), icon, proc_buff: [buff] },
    ]),
  ),
)
