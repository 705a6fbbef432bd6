import type { Feature } from '../feature'
import { refuse } from '../refusal'

/** Fruit can't be upgraded yet, so its level stays 0. */
export const guoShi: Feature = {
  login: player => player.send('RespFruit', { level: 0, exp: 0 }),
  requests: { ReqFruitUpgrade: () => refuse("Fruit can't be upgraded") },
}
