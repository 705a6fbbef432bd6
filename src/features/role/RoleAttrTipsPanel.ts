import { TipsPanel } from '../../common/tips/TipsPanel'

/** Row of Description. */
const help = 10007

/** What the attributes are about, for ways that lead straight there. */
export class RoleAttrTipsPanel extends TipsPanel {
  override beforeAdd() {
    super.beforeAdd(help)
  }
}
