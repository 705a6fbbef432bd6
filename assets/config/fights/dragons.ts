import { FightType } from '../../../src/tables/ids'
import { creature, type Fight, type Ground } from './foes'

type Line = [name: string, body: string, ground: Ground]

const dragons: Line[] = [
  ['赤焰魔龙', 'boss10', 'volcano'],
  ['霜鳞魔龙', 'monster24', 'snow'],
  ['紫晶魔龙', 'monster30', 'abyss'],
]

/** Attributes 12 to 17 resist what heroes are good at. Each dragon resists a different third of them more. */
const resistance = (dragon: number) =>
  [12, 13, 14, 15, 16, 17].map((id): [number, number] => [id, id % dragons.length === dragon ? 1200 : 500])

/** Dragons for whole legions, with too much health for a single player. */
export const dragonFights = dragons.map(([name, body, ground], index): Fight => {
  const foe = creature(body, 29, 0.65, name)
  const attr = foe.attr.map(([id, value]): [number, number] => [id, id === 1 ? value * 1000 : value])
  return {
    id: 301 + index,
    title: name,
    kind: FightType.XIELONG,
    ground,
    foe: { ...foe, attr: [...attr, ...resistance(index)] },
  }
})

/** Bosses that players may wake while digging; higher levels meet stronger ones. */
export const digBosses = ['monster20', 'boss3', 'boss7', 'monster30', 'boss10'].map(
  (body, index): Fight => ({
    id: 11 + index,
    title: '勇者挖宝',
    kind: FightType.DIGBOSS,
    ground: 'abyss',
    foe: creature(body, 26 + 15 * index, 0.6),
  }),
)
