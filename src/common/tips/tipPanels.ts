import './tips.css'
import { DescriptionPanel } from './DescriptionPanel'
import { GetPathPanel } from './GetPathPanel'
import { TipsAdSkipPanel } from './TipsAdSkipPanel'
import { TipsEquip } from './TipsEquip'
import { TipsFairyPanel } from './TipsFairyPanel'
import { TipsFuShi } from './TipsFuShi'
import { TipsItem } from './TipsItem'
import { TipsPanel } from './TipsPanel'
import { TipsRolePanel } from './TipsRolePanel'
import { TipsShiMoPanel } from './TipsShiMoPanel'
import { TipsTreasurePanel } from './TipsTreasurePanel'

/** Tip panels by name. */
export const tipPanels = {
  TipsItem,
  TipsEquip,
  TipsFuShi,
  TipsPanel,
  TipsAdSkipPanel,
  TipsRolePanel,
  TipsFairyPanel,
  TipsShiMoPanel,
  TipsTreasurePanel,
  GetPathPanel,
  DescriptionPanel,
}
