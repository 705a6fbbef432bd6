/** Cells that a gem covers, at most 3 × 3, with colours 1 to 4. */
const patterns: string[][] = [
  ['12'],
  ['3', '4'],
  ['11', '2 '],
  ['234'],
  ['4', '1', '1'],
  ['22', '33'],
  ['1 ', '34', ' 4'],
  ['222', ' 1 '],
  ['343', '3  '],
  [' 1 ', '121', ' 1 '],
]
const levels = 6

/** Five patterns per level, which become larger. Those of the last level are for experts. */
const patternsOf = (level: number) => patterns.map((pattern, index) => ({ pattern, index })).slice(level - 1, level + 4)

export default Object.fromEntries(
  Array.from({ length: levels }, (_, place) => place + 1).flatMap(level =>
    patternsOf(level).map(({ pattern, index }) => {
      const rows = [0, 1, 2].map(y => [0, 1, 2].map(x => Number(pattern[y]?.[x]?.trim() || 0)))
      return [
        level * 100 + index + 1,
        {
          level,
          shape: rows.flat(),
          // Centred: half a cell for each row or column that is left free.
          site_x: (3 - pattern[0]!.length) / 2,
          site_y: (3 - pattern.length) / 2,
        },
      ]
    }),
  ),
)
