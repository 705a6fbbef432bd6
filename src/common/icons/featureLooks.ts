import { GData } from '../../core/GData'
import { FunctionUnLockType } from '../../tables'

/** What a button shows of a feature: the wing, rune, fairy … that somebody uses. */
export interface FeatureLook {
  icon: string
  /** Of the frame. */
  quality?: number
  stage?: number
}

const silhouettes: { [gate: number]: string } = {
  [FunctionUnLockType.WING]: 'img_jianyingchipang1',
  [FunctionUnLockType.FUSHI]: 'img_jianyingfushi2',
  [FunctionUnLockType.FAIRY]: 'img_jianyingjingling3',
  [FunctionUnLockType.BAOSHI]: 'img_jianyingbaoshi4',
  [FunctionUnLockType.TREASURE]: 'img_jianyingxunbao5',
}

/** Shown for who does not have the feature. */
export const silhouetteOf = (gate: FunctionUnLockType) => `ui://Common/${silhouettes[gate]}`

export function wingLook(skin: number | undefined): FeatureLook | undefined {
  const row = skin === undefined ? null : GData.aaa.sWingsSkinDataPool.getLine(skin)
  return row ? { icon: `ui://IconWing/${row.icon}`, quality: row.quality } : undefined
}

/** Without a rune it has no frame. */
export function runeLook(id: number | undefined): FeatureLook {
  const row = id ? GData.aaa.sRuneDataPool.getLine(id) : null
  return row
    ? { icon: `ui://IconItemBig/${row.icon}`, quality: row.quality }
    : { icon: 'ui://Common/icon_fushi2' }
}
