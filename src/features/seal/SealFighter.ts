import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'

const battleRow = (id: number) => GData.aaa.sBattleIdDataPool.getLine(id)!

export const monsterRow = (battle: number) => GData.aaa.sMonsterDataPool.getLine(battleRow(battle).monsterid)!

/** A fighter on the floor. His animation continues while the floor around him is redrawn. */
export class SealFighter extends PvpUnitSkinAdapter {
  private shown = 0

  /** `battle` is a `BattleId` row. */
  setFighter(battle: number) {
    if (battle === this.shown) return
    this.shown = battle
    this.setMonsterSkin(monsterRow(battle).id)
  }
}

/** Opens the details of a fighter, such as his attributes. */
export function showFighter(battle: number) {
  GModule.openPanel('MaoXian', 'MaoXianBossDetailPanel', { param: battleRow(battle) })
}
