import { fairies } from '../fairies'
import { numbered, pack } from '../goods'
import { strength } from '../growth'

/** Stones that a released fairy returns, and that she is worth as material. */
const stones: Record<number, number> = { 2: 10, 3: 20, 4: 50, 5: 120, 6: 300 }

const levelsOfRank = 25
/** Highest rank by quality. Players train rare fairies for months. */
const ranks: Record<number, number> = { 2: 2, 3: 3, 4: 4, 5: 10, 6: 12 }

export default numbered(
  fairies.map(({ id, name, quality, special }) => {
    const times = (value: number) => Math.round(value * strength[quality - 1]!)
    return {
      name,
      icon: 200 + id,
      quality,
      show_skin: `fairy${id}`,
      skin: `companion${id}`,
      site: [-105, -160],
      attr: [
        [1, times(120)],
        [2, times(24)],
        [3, times(12)],
      ],
      attr_2: [[special, 50 * (quality - 1)]],
      attr_level: [
        [1, times(24)],
        [2, times(4)],
        [3, times(2)],
      ],
      max_level: levelsOfRank * ranks[quality]!,
      release_items: pack({ fairyStone: stones[quality] }),
      dispatch: 2 ** (quality - 2),
    }
  }),
)
