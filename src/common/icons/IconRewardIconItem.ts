import type { IconRewardIconItemUI } from '#gen/ui/Common'
import { IconItem } from './IconItem'

/** An item in a list of rewards, with a badge for its origin. */
export class IconRewardIconItem extends IconItem {
  declare readonly c2: IconRewardIconItemUI['c2']
  /** Page 1 marks a servitor that is only part of the gift. */
  declare readonly c3: IconRewardIconItemUI['c3']

  /** Badge: 0 and 1 for the adventure's gift, 2 for extra rewards, 3 for none. */
  setStage(stage = 3) {
    this.c2.page = stage
  }
}
