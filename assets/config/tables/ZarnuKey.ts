const levels = 10

/** Bonus per level of each key, in hundredths of a percent: experience for key 1, summoning speed for key 2. */
const gains = { 1: 300, 2: 1000 }

/** Total number of summons that a level requires. A busy player completes the first key in three weeks. */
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
