/*
 * Seven rewards, numbered by their place in the list, so moving or inserting one renumbers others.
 */
import { numbered, pack } from '../goods'

export default numbered([
  pack({ stoneFire: 10, gemDust: 100 }),
  pack({ stoneSea: 10, gemDust: 100 }),
  pack({ stoneWind: 10, gemDust: 100 }),
  pack({ stoneLight: 8, gemShard: 20 }),
  pack({ stoneNight: 8, gemShard: 20 }),
  pack({ stoneLight: 8, gemShard: 30 }),
  pack({ stoneNight: 10, gemEssence: 10 }),
].map(reward => ({ reward })))
