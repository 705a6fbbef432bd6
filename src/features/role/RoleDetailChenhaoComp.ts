/*
 * Sets up the page on which the player chooses a title. LooksPage runs it with the list, texts,
 * picture and request given here.
 */
import { RoleDetailChenhaoCompUI } from '#gen/ui/Role'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { isValid } from './looks'
import { RoleProxy } from './RoleProxy'

/** The page of titles. */
export class RoleDetailChenhaoComp extends RoleDetailChenhaoCompUI {
  page!: LooksPage<Row<'Title'>>

  override onCreate() {
    this.page = new LooksPage(this, {
      title: '称号',
      /** Titles that the player can wear come first. */
      looks() {
        const titles = GData.myRoleDataPool.roleTitleInfoList
        // Filtering twice keeps the table's order within both groups and leaves the pool's array
        // alone: if only 2 and 3 of 1, 2, 3 are valid, the result is 2, 3, 1.
        return [...titles.filter(isValid), ...titles.filter(title => !isValid(title))]
      },
      texts: ({ title_name, title_desc }) => [title_name, title_desc],
      draw: ({ cfg }) => {
        this.img_title.url = `ui://IconCommon/${cfg.pic_name}`
      },
      wear: id => RoleProxy.reqTitle(id),
    })
  }
}
