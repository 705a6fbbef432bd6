import { type Feature, part } from '../feature'
import { take } from '../items'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { stageOf } from './stage'

/** Keys of the `StageActivation` rows that the player has bought. */
const learned = part('stageAbilities', () => ({ ids: [] as number[] }))

const rowOf = (id: number) => tables.sStageActivationDataPool.getLine(id)

export const stageAbility: Feature = {
  login: player => player.send('RespStageActivation', { bought_id: learned(player).ids }),

  /** An ability raises the attribute `typp` by `param`. */
  attributes: player =>
    learned(player).ids.flatMap(id => {
      const row = rowOf(id)
      return row ? [{ id: row.typp, value: row.param }] : []
    }),

  /** An inhabitant has passed about as many stages as a player of his level. */
  fitOut(inhabitant) {
    const passed = 4 * inhabitant.role.level - 30
    learned(inhabitant).ids = tables.sStageActivationDataPool
      .getLines()
      .filter(({ stage }) => stage <= passed)
      .map(({ id }) => id)
  },

  requests: {
    ReqBuyStageActivation(player, { id }) {
      const { ids } = learned(player)
      const { stage, cost } = rowOf(id) ?? refuse(`No ability ${id}`)
      if (!stage || stage >= stageOf(player).id || ids.includes(id))
        refuse(`Ability ${id} can't be learned yet`)
      take(player, ...cost)
      ids.push(id)
      player.send('RespBuyStageActivation', { id })
    },
  },
}
