import { runes, skillLevels } from '../../runes'

/** The skill of each rune: a general row, then one for each skill level. */
export default Object.fromEntries(
  runes.flatMap(({ skill, skillName, icon, buff, descOf }) =>
    Array.from({ length: skillLevels + 1 }, (_, level) => [
      skill + level,
      { name: skillName, desc: descOf(Math.max(1, level)), icon, proc_buff: [buff] },
    ]),
  ),
)
