import { TipsPanel } from '../../common/tips/TipsPanel'

/** Row of Description. */
const help = 10007

/** Explains the attributes, for links that lead directly to this text. */
export class RoleAttrTipsPanel extends TipsPanel {
  override beforeAdd() {
    super.beforeAdd(help)
  }
}
