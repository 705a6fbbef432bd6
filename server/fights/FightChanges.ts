import { type RespFightUpdate, STAGE_DAMAGE_TYPE } from '#gen/proto'
import type { Buff, Fighter } from './Fighter'

const nothing = () => ({ add: [], remove: [], hp: [] }) as NonNullable<RespFightUpdate['buffs']>

/** Collects what happens to the fighters, until the record takes it at the end of a step. */
export class FightChanges {
  private readonly touched = new Set<Fighter>()
  private buffs = nothing()

  /** The fighter's life or shield has changed. */
  touch(fighter: Fighter) {
    this.touched.add(fighter)
  }

  added({ pos }: Fighter, { tid, stack = 1, until }: Buff) {
    const buff_add = { buff_id: tid, buff_tid: tid, stack, end_round: until }
    this.buffs.add.push({ owner_pos: pos, buff_add })
  }

  removed({ pos }: Fighter, { tid }: Buff) {
    this.buffs.remove.push({ owner_pos: pos, buff_id: tid })
  }

  /** Shows a number over a fighter: the life that a buff has taken or given. */
  number({ pos }: Fighter, tid: number, value: number) {
    const damage_type = value < 0 ? STAGE_DAMAGE_TYPE.DAMAGE : STAGE_DAMAGE_TYPE.HEAL
    this.buffs.hp.push({ owner_pos: pos, buff_id: tid, value: Math.abs(value), damage_type })
  }

  take(): RespFightUpdate | undefined {
    const { buffs } = this
    const hp = [...this.touched].map(({ pos, life, shield, most }) => ({
      pos,
      hp: life,
      shield,
      damage_taken: most - life,
    }))
    this.buffs = nothing()
    this.touched.clear()
    const hasBuffs = buffs.add.length + buffs.remove.length + buffs.hp.length > 0
    if (!hp.length && !hasBuffs) return
    return { hp, buffs: hasBuffs ? buffs : undefined }
  }
}
