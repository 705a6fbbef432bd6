import type { RespZarnuKey, RespZarnuKeyCount, ZarnuKey } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'

export enum Key {
  JUNIOR = 1,
  SENIOR,
}

/** The keys that the player has bought, and how far they have grown. */
export class MyActZRDataPool implements PlayerPool {
  /** The junior key, then the senior one. */
  zrKeyData: (ZarnuKey | undefined)[] = []
  zrKeyExp?: RespZarnuKeyCount

  init() {
    this.zrKeyData = []
    this.zrKeyExp = undefined
  }

  onRespZarnuKey({ data }: RespZarnuKey) {
    for (const key of data) this.zrKeyData[key.group - 1] = key
  }

  onRespZarnuKeyCount(message: RespZarnuKeyCount) {
    this.zrKeyExp = message
  }

  /** 0 if the player doesn't have the key. */
  levelOf(key: Key) {
    return this.zrKeyData[key - 1]?.level ?? 0
  }

  /** The rows of a key's levels. */
  ladder(key: Key) {
    return GData.aaa.sZarnuKeyDataPool.getLines().filter(({ key_type }) => key_type === key)
  }

  isMaxLevel(key: Key) {
    return this.levelOf(key) >= this.ladder(key).length
  }

  /** Number of pieces summoned for a key. At its highest level, the number that this level needs. */
  countOf(key: Key) {
    if (!this.levelOf(key)) return 0
    if (this.isMaxLevel(key)) return this.ladder(key).at(-1)!.cost
    return this.zrKeyExp?.group === key ? this.zrKeyExp.num : 0
  }

  /** The bonus of a key in percent. */
  bonusOf(key: Key) {
    return bonusAt(this.ladder(key)[this.levelOf(key) - 1])
  }

  canActivate(key: Key) {
    const next = this.ladder(key)[this.levelOf(key)]
    return this.levelOf(key) > 0 && !!next && this.countOf(key) >= next.cost
  }
}

export const bonusAt = (row?: { param: readonly number[] }) => Math.floor((row?.param[1] ?? 0) / 100)
