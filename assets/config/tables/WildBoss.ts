/*
 * Gives each wild boss its fight, unlock level, sweep prices and two rewards. Both rewards come
 * from the same spoils, which grow with the boss's place in the list.
 */
import { wildBosses } from '../fights/wildBosses'
import { type Good, numbered, type Pack, pack } from '../goods'

const stones: Good[] = ['stoneFire', 'stoneSea', 'stoneWind', 'stoneLight', 'stoneNight']

/** Prices of a day's sweeps in diamonds. The first one is free. */
const price = [0, 20, 40, 60, 100].flatMap(diamond => pack({ diamond }))

export default numbered(
  wildBosses.map(({ chapter, level, fight }, index) => {
    // The stones repeat after five bosses: index 5 gives stoneFire again.
    const stone = stones[index % stones.length]!
    // For index 2, spoils(4) holds (10 + 4) * 4 = 56 fireFeather and 8 stoneWind.
    const spoils = (times: number): Pack => ({
      fireFeather: (10 + 2 * index) * times,
      [stone]: 2 * times,
      fairyBell: times,
      dragonScale: 12 * times,
      honeyCake: times,
    })
    return {
      name: fight.foe.name,
      chapter,
      unlock_level: level,
      battle_id: fight.id,
      reward: pack({ diamond: 50, ...spoils(4) }),
      reward_2: pack({ gold: 1000 + 500 * index, ...spoils(1) }),
      price,
    }
  }),
)
