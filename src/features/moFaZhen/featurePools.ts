import type { ZarnuKey } from '#gen/proto'
import { GData, type PlayerPools } from '../../core/GData'

/** What the circle asks of features that may not be there. */
interface FeaturePools extends Partial<PlayerPools> {
  /** The player's keys: the normal one, then the senior one. */
  myActZRDataPool?: { zrKeyData: readonly (ZarnuKey | undefined)[] }
}

export const featurePools: FeaturePools = GData
