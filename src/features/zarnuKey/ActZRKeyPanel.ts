/*
 * Specialises KeyPanel for the junior key. The base class draws the levels and handles buying;
 * this one supplies the key, goods and texts, and adds the way to the senior key's panel.
 */
import { ActZRKeyPanelUI } from '#gen/ui/ActZRKey'
import { GView } from '../../core/GView'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { juniorKeyGoods } from '../../tables'
import { KeyPanel } from './KeyPanel'
import { Key } from './MyActZRDataPool'

/** The junior key: more experience. */
export class ActZRKeyPanel extends KeyPanel {
  static view = ActZRKeyPanelUI
  protected readonly key = Key.JUNIOR
  protected readonly goods = juniorKeyGoods
  protected readonly grown = 320
  protected readonly look = {
    title: '初级星环钥匙',
    picture: 'key_low',
    promise: '召唤越多，获得的角色经验越多',
  }

  override initView() {
    // Each call registers another handler, which lasts until the dot is disposed.
    GRedPoint.show(RedPoint.MODULE_ACTZRKEY_GAOJIE, this.baseui.btn_look.img_red)
  }

  override addListeners() {
    // Registers the base buttons and the key events, without which the panel wouldn't refresh.
    super.addListeners()
    this.onTap(this.baseui.btn_look, () => GView.showUI('ActZRKeyUpPanel'))
  }
}
