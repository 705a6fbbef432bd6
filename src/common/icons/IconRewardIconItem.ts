import type { IconRewardIconItemUI } from '#gen/ui/Common'
import { IconItem } from './IconItem'

/** An item in a list of rewards, with a badge for where it comes from. */
export class IconRewardIconItem extends IconItem {
  declare readonly c2: IconRewardIconItemUI['c2']
  /** Page 1 on a servitor that only comes with the gift. */
  declare readonly c3: IconRewardIconItemUI['c3']

  /** 0 and 1 for the adventure's gift, 2 for what came on top, 3 for everything else. */
  setStage(stage = 3) {
    this.c2.page = stage
  }
}
