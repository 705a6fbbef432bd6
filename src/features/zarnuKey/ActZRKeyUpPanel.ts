import { ActZRKeyUpPanelUI } from '#gen/ui/ActZRKey'
import { seniorKeyGoods } from '../../tables'
import { KeyPanel } from './KeyPanel'
import { Key } from './MyActZRDataPool'

/** The senior key: faster summons. It is for sale once the junior key has its highest level. */
export class ActZRKeyUpPanel extends KeyPanel {
  static view = ActZRKeyUpPanelUI
  protected readonly key = Key.SENIOR
  protected readonly goods = seniorKeyGoods
  protected readonly grown = 321
  protected readonly look = {
    title: '高级星环钥匙',
    picture: 'key_high',
    promise: '召唤越多，魔法阵召唤得越快',
  }

  protected override get isForSale() {
    return this.pool.isMaxLevel(Key.JUNIOR)
  }
}
