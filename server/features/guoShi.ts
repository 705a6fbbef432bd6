import type { Feature } from '../feature'
import { refuse } from '../refusal'

/** Fruit has no rules yet: its level stays where it begins. */
export const guoShi: Feature = {
  login: player => player.send('RespFruit', { level: 0, exp: 0 }),
  requests: { ReqFruitUpgrade: () => refuse('Fruit does not grow') },
}
