import { numbered, pack } from '../goods'

/** Help with a level-up of the summoning circle, and of the treasure house. */
const texts = ['我的魔法阵正在升级，请帮帮我！', '我的宝库正在扩建，请帮帮我！']

/** Reward for the helper. */
const reward = pack({ starSand: 3, gold: 1000 })

export default numbered(texts.map(desc => ({ desc, reward })))
