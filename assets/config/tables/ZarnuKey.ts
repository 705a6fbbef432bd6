const levels = 10

/** What a level of each key adds, in hundredths of a percent: experience, and the speed of summons. */
const gains = { 1: 300, 2: 1000 }

/** Summons in all that a level needs: a busy hero has the first key at its top after three weeks. */
export default Object.fromEntries(
  Object.entries(gains).flatMap(([key, gain]) =>
    Array.from({ length: levels }, (_, index) => {
      const [key_type, key_level] = [Number(key), index + 1]
      return [
        `${key}_${key_level}`,
        {
          id: key_type * 100 + key_level,
          key_type,
          key_level,
          cost: 120 * index ** 2,
          param: [key_type, gain * key_level],
        },
      ]
    }),
  ),
)
