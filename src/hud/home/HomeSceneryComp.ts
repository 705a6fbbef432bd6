import { HomeSceneryCompUI } from '#gen/ui/MainHUD'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import { GData } from '../../core/GData'

/** What the hero stands there with while he owns nothing better. */
const outfit = { weapon: 104, shield: 904, wing_level: 1, wing_skin: 1 }

/** The land around the hero, for as long as no summoning circle is there. */
export class HomeSceneryComp extends HomeSceneryCompUI {
  private readonly hero = new PvpUnitSkinAdapter()

  override onCreate() {
    for (const [holder, body] of [
      [this.nd_left, 3],
      [this.nd_right, 6],
    ] as const) {
      const servitor = new ShiMoSkinAdapter()
      servitor.setSkin([body, body, body, 0, body])
      holder.addChild(servitor.rootNode)
    }
    this.nd_hero.addChild(this.hero.rootNode)
  }

  setInfo() {
    const skin = GData.myUserInfoPool.getSelfSkin()
    const { weapon, shield, wing_level, wing_skin } = skin
    this.hero.setPlayerSkin(
      {
        ...skin,
        weapon: weapon || outfit.weapon,
        shield: shield || outfit.shield,
        wing_level: wing_level || outfit.wing_level,
        wing_skin: wing_skin > 0 ? wing_skin : outfit.wing_skin,
      },
      true,
    )
  }
}
