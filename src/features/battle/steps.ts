import { type RespFight, type RespFightUpdate, STAGE_DAMAGE_TYPE } from '#gen/proto'

/** The kinds of steps of a fight's playback. */
export enum RoundStatus {
  /** A round begins. */
  START = 1,
  /** A fighter steps up for his turn. */
  ACTION_START,
  /** A fighter has attacked. */
  ACTION_RESULT,
  /** The fighter steps back. */
  END,
}

/** 0 left, 1 right. */
export type Pos = 0 | 1

type Result = RespFight['rounds'][number]['round_unit'][number]['actions'][number]['result'][number]

export type FightStep = { round: number } & (
  | { roundStatus: RoundStatus.START; update?: RespFightUpdate }
  | { roundStatus: RoundStatus.ACTION_START | RoundStatus.END; roundPos: Pos }
  | { roundStatus: RoundStatus.ACTION_RESULT; actorPos: Pos; result: Result }
)

export type HitStep = Extract<FightStep, { roundStatus: RoundStatus.ACTION_RESULT }>

/** Flattens the record of a fight into a list of steps. */
export function parseMsg({ rounds }: RespFight): FightStep[] {
  return rounds.flatMap(({ round, update, round_unit }) => [
    { round, roundStatus: RoundStatus.START, update } as const,
    ...round_unit.flatMap(({ pos, actions }): FightStep[] => {
      const roundPos = pos as Pos
      return [
        { round, roundStatus: RoundStatus.ACTION_START, roundPos },
        ...actions.flatMap(({ actorPos, result }) =>
          result.map(
            (result): HitStep => ({
              round,
              roundStatus: RoundStatus.ACTION_RESULT,
              actorPos: actorPos as Pos,
              result,
            }),
          ),
        ),
        { round, roundStatus: RoundStatus.END, roundPos },
      ]
    }),
  ])
}

/** The change of health as a number. Damage is negative. */
export const signed = ({ value, damage_type }: { value: number; damage_type: number }) =>
  damage_type === STAGE_DAMAGE_TYPE.DAMAGE ? -value : value
