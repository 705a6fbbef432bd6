/*
 * Runs the hero's window, where the controller c1 decides which page is open. Page 0 shows
 * attributes and the others show looks. Each change of c1 leads to showPage, which leaves the old
 * page, stops the shared timer and fills the new one. Server events refresh just the open page,
 * and closing the window leaves that page as well.
 */
import { RoleDetailPanelUI } from '#gen/ui/Role'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { PanelBase } from '../../core/PanelBase'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { LooksPage } from './LooksPage'

/** Row of Description. */
const help = 10007
/**
 * Indexed by c1.page, so the order must match the controller's pages.
 */
const titles = ['属 性', '时 装', '称 号', '头像框', '头 像']

/** The hero's attributes, and the pages on which the player changes his looks. */
export class RoleDetailPanel extends PanelBase<RoleDetailPanelUI> {
  static view = RoleDetailPanelUI
  private readonly hero = new PvpUnitSkinAdapter()
  /** The open page of looks. Its new looks are marked as seen when the player leaves it. */
  private seen?: (typeof this.pages)[number]

  override initView() {
    const { nd_skin, btn_shizhuang, btn_chenhao, btn_avatar, btn_touxiang } = this.baseui
    nd_skin.addChild(this.hero.rootNode)
    GRedPoint.show(RedPoint.MODULE_ROLE_AVATAR, btn_shizhuang.img_red)
    GRedPoint.show(RedPoint.MODULE_ROLE_TITLE, btn_chenhao.img_red)
    GRedPoint.show(RedPoint.MODULE_ROLE_AVATARFRAME, btn_avatar.img_red)
    GRedPoint.show(RedPoint.MODULE_ROLE_TOUXIANG, btn_touxiang.img_red)
  }

  override addListeners() {
    const { btn_close, btn_detail, c1 } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_detail, () => GModule.openPanel('Common', 'DescriptionPanel', { param: help }))
    this.onChange(c1, this.showPage)
    for (const page of this.pages) page.addListeners(this)
    // While the attributes are open, `page` is undefined and these events do nothing here.
    for (const event of [
      'EVENT_ROLE_UNIFORM',
      'EVENT_ROLE_TITLE',
      'EVENT_ROLE_AVATAR',
      'EVENT_ROLE_AVATARFRAME',
      'EVENT_ROLE_TOUXIANGREFRESH',
    ] as const)
      this.onEvent(event, () => this.page?.refresh())
    this.onEvent('EVENT_MAINHUD_ROLEATTR_UPDATE', this.showAttributes)
    this.onEvent('EVENT_ROLE_REDPOINTREFRESH', () => GRedPoint.check(RedPoint.MODULE_ROLE))
  }

  override removeListeners() {
    super.removeListeners()
    LooksPage.stopTimer()
  }

  override beforeAdd(_param: unknown, page = 0) {
    // Loaded before a page is drawn, because the pool decides by these ids whether a look is new.
    GData.myRoleDataPool.loadRoleRedPointIdData()
    // Setting -1 first triggers the change event, even if the window was last closed on this page.
    this.baseui.c1.page = -1
    this.baseui.c1.page = page
    GRedPoint.check(RedPoint.MODULE_ROLE)
  }

  override beforeRemove() {
    // Closing the window changes no page, so showPage would not leave the last one. Clearing
    // `seen` keeps the next opening from leaving it a second time.
    this.seen?.leave()
    this.seen = undefined
  }

  /** The pages after the one with the attributes. */
  private get pages() {
    // The order must follow c1 from page 1 on, since `page` finds its entry by position.
    const { nd_roleavatar, nd_title, nd_avatarframe, nd_touxiang } = this.baseui
    return [nd_roleavatar.page, nd_title.page, nd_avatarframe.page, nd_touxiang]
  }

  private get page() {
    // The attributes take page 0, so c1 at 2 gives pages[1], the titles. At 0 or -1 the index is
    // negative and the result is undefined.
    return this.pages[this.baseui.c1.page - 1]
  }

  private showPage() {
    const { c1, lbl_title } = this.baseui
    // The old page is left before `seen` moves on; otherwise the new page's looks would be marked
    // as seen at once.
    this.seen?.leave()
    this.seen = this.page
    // The -1 that beforeAdd sets for a moment has no title and nothing to draw.
    if (c1.page < 0) return
    lbl_title.text = titles[c1.page]!
    LooksPage.stopTimer()
    if (this.page) this.page.setInfo()
    else this.showAttributes()
  }

  private showAttributes() {
    const { ls_attr1, ls_attr2, ls_attr3 } = this.baseui
    for (const [index, list] of [ls_attr1, ls_attr2, ls_attr3].entries()) {
      // The pool numbers its lists from 1, so index 0 asks for list 1.
      const attributes = GData.myRoleDataPool.getRoleAttrInfo((index + 1) as 1 | 2 | 3)
      list.show(attributes, (row, attribute) => row.setInfo(attribute))
    }
    this.hero.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
  }
}
