import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'

const battleRow = (id: number) => GData.aaa.sBattleIdDataPool.getLine(id)!

export const monsterRow = (battle: number) => GData.aaa.sMonsterDataPool.getLine(battleRow(battle).monsterid)!

/** Who fights here: he goes on with what he does while the floor around him is drawn again. */
export class SealFighter extends PvpUnitSkinAdapter {
  private shown = 0

  /** By his row of BattleId. */
  setFighter(battle: number) {
    if (battle === this.shown) return
    this.shown = battle
    this.setMonsterSkin(monsterRow(battle).id)
  }
}

/** How strong he is. */
export function showFighter(battle: number) {
  GModule.openPanel('MaoXian', 'MaoXianBossDetailPanel', { param: battleRow(battle) })
}
