import { round } from '../growth'

const levels = 20
const keys = [1, 2]

/** Summons in all that a level needs: the first ones take a day each, the last one a fortnight. */
export default Object.fromEntries(
  keys.flatMap(key_type =>
    Array.from({ length: levels }, (_, index) => {
      const key_level = index + 1
      return [
        `${key_type}_${key_level}`,
        {
          id: key_type * 100 + key_level,
          key_type,
          key_level,
          cost: index ? round(200 * index ** 1.7) : 0,
          param: [key_type, 500 * key_level],
        },
      ]
    }),
  ),
)
