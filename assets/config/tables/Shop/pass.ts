import { goodsOf } from '../../gifts'
import { passGift, passLevels } from '../../pass'

/** Each level opens an offer: every fifth for money, the others for nothing. */
const offer = (level: number) =>
  level % 5
    ? { name: '战令补给', yuan: 0, contents: { starSand: 10 + level, gold: 1000 * level } }
    : {
        name: '战令珍藏',
        yuan: level % 10 ? 6 : 18,
        contents: { diamond: level % 10 ? 60 : 180, summons: level % 10 ? 2 : 6, starSand: 100 + level * 5 },
        look: 1,
      }

export default Object.fromEntries(
  Array.from({ length: passLevels }, (_, index) => index + 1).map(level => [
    passGift(level),
    goodsOf(passGift(level), offer(level)),
  ]),
)
