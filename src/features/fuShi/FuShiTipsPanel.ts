import { TipsPanel } from '../../common/tips/TipsPanel'

/** Row of Description. */
const help = 10006

/** How runes work, for ways that lead straight there. */
export class FuShiTipsPanel extends TipsPanel {
  override beforeAdd() {
    super.beforeAdd(help)
  }
}
