import { RoleDetailChenhaoCompUI } from '#gen/ui/Role'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { LooksPage } from './LooksPage'
import { isValid } from './looks'
import { RoleProxy } from './RoleProxy'

/** Titles. */
export class RoleDetailChenhaoComp extends RoleDetailChenhaoCompUI {
  page!: LooksPage<Row<'Title'>>

  override onCreate() {
    this.page = new LooksPage({
      kind: '称号',
      list: this.ls_chenghao,
      count: this.lbl_titlenum,
      status: this.lbl_status,
      state: this.c2,
      time: this.lbl_time,
      hasTime: this.c1,
      attributes: this.ls_attr1,
      use: this.btn_use,
      sum: this.btn_detail,
      /** Those that the player can wear come first. */
      looks() {
        const titles = GData.myRoleDataPool.roleTitleInfoList
        return [...titles.filter(isValid), ...titles.filter(title => !isValid(title))]
      },
      show: ({ cfg }) => {
        this.img_title.url = `ui://IconCommon/${cfg.pic_name}`
        this.lbl_name.text = cfg.title_name
        this.lbl_name.color = CommonFunction.getQualityColor(cfg.quality)
        this.lbl_desc.setVar('value', cfg.title_desc).flushVars()
      },
      wear: ({ cfg }) => RoleProxy.reqTitle(cfg.id),
    })
  }
}
