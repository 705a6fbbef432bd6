/*
 * Shows a ranked role with the player's own skin or, if it is a bot, as a monster. The figure is
 * hidden while its place has no player, and a tap queries the role that was set last.
 */
import type { ArenaRole, RoleSkin } from '#gen/proto'
import { JJCPlayerSkinCompUI } from '#gen/ui/JJC'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { queryRole } from '../../common/queryRole'
import { GData } from '../../core/GData'

/** One of the three best players, as an animated figure. */
export class JJCPlayerSkinComp extends JJCPlayerSkinCompUI {
  private readonly look = new PvpUnitSkinAdapter()
  private uid = 0

  override onCreate() {
    this.nd_anim.addChild(this.look.rootNode)
    this.nd_click.on('tap', () => queryRole(this.uid))
  }

  setInfo(role?: ArenaRole, skin?: RoleSkin) {
    const { player, rank = 0 } = role ?? {}
    this.visible = !!player
    if (!player) return
    this.uid = player.uid
    if (player.uid > 0) this.look.setPlayerSkin(skin)
    else this.look.setMonsterSkin(monsterOf(player.uid))
    this.lbl_level.setVar('value', player.level).flushVars()
    this.lbl_name.text = GData.myCrossDataPool.getMergedPlayerName(player)
    // Ranks start at 1 and pages at 0, so rank 3 selects page 2.
    this.c1.page = rank - 1
    this.nd_title.setInfo(player.title)
  }
}

/** Bots have negative uids. */
function monsterOf(uid: number) {
  // Uid -12 leads to row 12 of the bot table, its battle to a row that names the monster. A
  // missing row yields 0.
  const battle = GData.aaa.sArenaBotDataPool.getLine(-uid)?.battle_id ?? 0
  return GData.aaa.sBattleIdDataPool.getLine(battle)?.monsterid ?? 0
}
