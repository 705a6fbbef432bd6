import { GData } from '../../core/GData'
import { FunctionUnLockType } from '../../tables'

/** The look of a feature's button: the wings, rune or fairy in use. */
export interface FeatureLook {
  icon: string
  /** Quality of the frame. */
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

/** Shown while the feature is locked. */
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
