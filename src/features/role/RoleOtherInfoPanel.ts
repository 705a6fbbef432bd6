/*
 * Shows the player that was looked up last, reading the answer from the role pool, so it must have
 * arrived before the window opens. Opening fills the card, the attributes and the feature buttons
 * once; equipment and servitors are drawn when their page is shown. From here the user reaches the
 * comparison of attributes and the panels of single features.
 */
import type { RespQueryRole } from '#gen/proto'
import { RoleOtherInfoPanelUI } from '#gen/ui/Role'
import type { IconEquip } from '../../common/icons/IconEquip'
import { TitleSize } from '../../common/icons/PlayerTitleComp'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { StringTool } from '../../core/StringTool'
import { MsgStructAdapter } from '../../net/MsgStructAdapter'
import { configNumber, EquipType, sumAttributes, UnitAttrType } from '../../tables'
import { otherFeatures } from './otherFeatures'

const none = '无'

/** All extra attributes with the value 0, so that the list also shows those that the other player lacks. */
const extraAttributes = Array.from({ length: UnitAttrType.JIYUN - UnitAttrType.XIXUE + 1 }, (_, at) => ({
  id: UnitAttrType.XIXUE + at,
  value: 0,
}))

/** Shows another player: his name and legion, equipment, team and attributes. */
export class RoleOtherInfoPanel extends PanelBase<RoleOtherInfoPanelUI> {
  static view = RoleOtherInfoPanelUI
  private readonly hero = new PvpUnitSkinAdapter()

  override initView() {
    this.baseui.nd_skin.addChild(this.hero.rootNode)
  }

  override addListeners() {
    const { btn_close, btn_attrcompare, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_attrcompare, this.compare)
    this.onChange(c1, this.showPage)
  }

  /** There is nothing to show until the data of a player has arrived. */
  override checkNeedOpen() {
    // The `other` getter relies on this check, as it asserts that the data exists.
    return !!GData.myRoleDataPool.roleOthersAllInfo
  }

  override beforeAdd() {
    const { player, skin, offline_data } = this.other
    this.hero.setPlayerSkin(skin)
    this.showCard(player!)
    this.showAttributes()
    // The keys of otherFeatures are also the names of the buttons in the UI, so both must change
    // together.
    for (const [name, feature] of Object.entries(otherFeatures))
      this.baseui[name as keyof typeof otherFeatures].setInfo(feature, offline_data)
    // Called directly because c1 may already be on its page, in which case no change event would
    // draw it.
    this.showPage()
  }

  private get other() {
    return GData.myRoleDataPool.roleOthersAllInfo!
  }

  private showCard(player: NonNullable<RespQueryRole['player']>) {
    const { legion_title, arena_score } = this.other
    const ui = this.baseui
    // Row ids are one higher than the message's value: 0 looks up row 1. Without a row the label
    // shows `none`.
    const position = GData.aaa.sLegionPositionDataPool.getLine(legion_title + 1)?.position
    ui.lbl_name.setVar('value', player.name).flushVars()
    ui.lbl_level.setVar('value', player.level).flushVars()
    ui.lbl_score.setVar('value', arena_score).flushVars()
    ui.lbl_zhanli.text = StringTool.formatNumberThousand(player.battle, 0)
    // An empty legion name also counts as none, which `??` would let through.
    ui.lbl_juntuan.setVar('value', player.gang_name || none).flushVars()
    ui.lbl_position.setVar('value', position ?? none).flushVars()
    ui.nd_title.setInfo(player.title, TitleSize.SIZE70)
    ui.lbl_title.text = GData.aaa.sTitleDataPool.getLine(player.title)?.title_name ?? ''
    ui.nd_avatarframe.setInfo(player, false)
  }

  private showAttributes() {
    const { ls_baseattr, ls_extraattr } = this.baseui
    const attributes = GData.myRoleDataPool.roleOthersAttrInfo
    // The order of ids in UnitAttrType splits the lists: up to SPEED is base, from there to JIYUN
    // is extra, and higher ids are not shown.
    const base = attributes.filter(({ id }) => id <= UnitAttrType.SPEED)
    const extra = attributes.filter(({ id }) => id > UnitAttrType.SPEED && id <= UnitAttrType.JIYUN)
    ls_baseattr.show(base, (row, attribute) => row.setInfo(attribute))
    ls_extraattr.show(sumAttributes(extraAttributes, extra), (row, attribute) => row.setInfo(attribute))
  }

  private showPage() {
    // Page 1 holds the servitors; every other value shows the equipment.
    if (this.baseui.c1.page === 1) this.showServitors()
    else this.showEquipment()
  }

  private showEquipment() {
    // Slots start at 1 and MAX itself is not a slot. The UI needs a child named nd_equip1,
    // nd_equip2 and so on for each.
    for (let slot = 1; slot < EquipType.MAX; slot++) {
      const cell = this.baseui.getChild(`nd_equip${slot}`) as IconEquip
      const piece = this.other.equip.find(worn => worn.slot === slot)?.equip
      cell.setInfo(piece ? MsgStructAdapter.getMyEquipData(piece) : null, true, false, !!piece)
      // An empty cell is told its slot, since it has no piece that could show the type.
      if (!piece) cell.setEquipType(slot)
    }
  }

  private showServitors() {
    const { equipped_servitor } = this.other
    // One entry per place, filled or not: with 4 places and 2 servitors the last two are
    // undefined, and servitors beyond the number of places are left out.
    const places = Array.from({ length: configNumber('servitorsAtRest') }, (_, at) => equipped_servitor[at])
    this.baseui.nd_shimo.ls_use.show(places, (cell, servitor) => cell.setInfo(servitor))
  }

  private compare() {
    // These attributes come without `AP`, which the pool's getter filters out.
    const param = { attr: GData.myRoleDataPool.roleOthersAttrInfo, name: this.other.player!.name }
    GView.showUI('RoleOtherAttrUpDownPanel', { param })
  }
}
