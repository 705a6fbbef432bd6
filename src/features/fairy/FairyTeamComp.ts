/*
 * Shows one team of the handbook with its members, its attributes and the button that activates
 * it. `setInfo` redraws all of this from the pool and keeps the team for the tap handler.
 */
import { FairyTeamCompUI } from '#gen/ui/Fairy'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import type { UIEvent } from '../../engine/ui'
import type { Row } from '../../tables'
import { FairyProxy } from './FairyProxy'
import type { FairyTeamIcon } from './FairyTeamIcon'

/** A team of fairies. It is complete once the player has owned each of them. */
export class FairyTeamComp extends FairyTeamCompUI {
  private team!: Row<'FairyHandbook'>

  override onCreate() {
    // The team is read at the time of the tap, so the handler stays right when `setInfo` gives
    // this row another team.
    this.btn_active.on('tap', () => FairyProxy.reqFairyTeamActive(this.team.id))
    this.ls_fairy.on('item', ({ data: { kind } }: UIEvent<FairyTeamIcon>) => {
      if (kind.Roster) GModule.openPanel('Common', 'TipsFairyPanel', { param: kind.cfg })
    })
  }

  setInfo(team: Row<'FairyHandbook'>) {
    const { fairyList, fairyActiveTeam } = GData.myFairyDataPool
    // Ids count from 1, so the combination 1, 4 takes the indexes 0 and 3.
    const members = team.combination.map(id => fairyList[id - 1]!)
    const isComplete = members.every(({ Roster }) => Roster)
    const isActive = fairyActiveTeam.includes(team.id)
    this.team = team
    this.lbl_team.setVar('value', team.name).flushVars()
    this.lbl_team.color = CommonFunction.getQualityColor(team.quality)
    this.ls_fairy.show(members, (icon, kind) => icon.setInfo(kind))
    this.ls_attr.show(team.attr, (row, attribute) => row.setInfo(attribute))
    this.c1.page = isActive ? 1 : 0
    this.btn_active.grayed = !isComplete
    this.btn_active.touchable = isComplete
    this.btn_active.img_reward.visible = isComplete
    // Unlike the reward image, the red point goes out once the team is active.
    this.btn_active.img_red.visible = GData.myFairyDataPool.canActivate(team)
  }
}
