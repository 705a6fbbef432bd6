import { TipsPanel } from '../../common/tips/TipsPanel'

/** Key of a `Description` row. */
const help = 10006

/** Explains how runes work. It takes no parameter, so that it can be opened from anywhere. */
export class FuShiTipsPanel extends TipsPanel {
  override beforeAdd() {
    super.beforeAdd(help)
  }
}
