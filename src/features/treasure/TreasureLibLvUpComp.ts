/*
 * Shows the level of the house with its slots per type, and leaves the upgrade controls to a
 * `TimedLevelView`. That view gets functions instead of values, so it reads the pool and sends
 * requests at the moment it calls them. `setInfo` draws the levels and the list, then has the view
 * show itself.
 */
import { TreasureLibLvUpCompUI } from '#gen/ui/Treasure'
import { TimedLevelView } from '../../common/timedLevel/TimedLevelView'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { AdType, ResType, Shortage } from '../../tables'
import { TreasureProxy } from './TreasureProxy'

/** The level of the house, with the buttons to reach the next one. */
export class TreasureLibLvUpComp extends TreasureLibLvUpCompUI {
  levelUp!: TimedLevelView

  override onCreate() {
    this.levelUp = new TimedLevelView(this, {
      level: () => GData.myTreasureDataPool.timedLevel,
      raise: () => TreasureProxy.reqTreasureLibLevelUp(),
      speedUp: (item, count) => TreasureProxy.reqTreasureLibSpeedUp(item, count),
      ad: AdType.TREASURE_LIB_SPEED,
      help: 2,
      // A lack of silver also requests a gift offer; the ways to get the item are shown for every
      // item.
      lacks(item) {
        if (item.itemid === ResType.SILVERCOIN) GData.myLimitGiftDataPool.sendTimelyGiftReq(Shortage.SILVER)
        GFun.showGetWay(item)
      },
    })
  }

  setInfo() {
    const { TreasureLib, houseRow, nextHouseRow } = GData.myTreasureDataPool
    const level = TreasureLib?.level ?? 1
    this.lbl_levelcur.setVar('value', level).flushVars()
    this.lbl_levelnext.setVar('value', level + 1).flushVars()
    // List indexes start at 0 but types at 1, so `collage[0]` holds the slots of type 1. At the
    // highest level there is no next row, and `undefined` is passed on.
    this.ls_per.show(houseRow.collage, (line, slots, kind) =>
      line.setInfo(kind + 1, slots, nextHouseRow?.collage[kind]),
    )
    this.levelUp.show()
  }
}
