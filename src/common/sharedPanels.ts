import type { LayerName } from '../core/SFLayer'
import { CommonTip } from './dialogs/CommonTip'
import { DJJCostPanel } from './dialogs/DJJCostPanel'
import { RewardPanel } from './rewards/RewardPanel'
import { SpeedUpPanel } from './timedLevel/SpeedUpPanel'
import { tipPanels } from './tips/tipPanels'

/** Panels that every feature may open, by name. */
export const sharedPanels = {
  CommonTip,
  DJJCostPanel,
  RewardPanel,
  SpeedUpPanel,
  ...tipPanels,
}

/** Their layers. The default is "gui", and callers may choose another one. */
export const layerOfPanel: { [name: string]: LayerName } = {
  CommonTip: 'topmax',
  TipsItem: 'pop',
  TipsEquip: 'pop',
  TipsFuShi: 'pop',
  DebugPanel: 'pop',
  DebugHelpPanel: 'pop',
  DebugLogPanel: 'pop',
  DebugPerPanel: 'pop',
}
