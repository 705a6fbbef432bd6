import { GetPathNodeUI } from '#gen/ui/Common'
import { GView } from '../../../core/GView'
import { JumpType, type Row } from '../../../tables'
import { CommonFunction } from '../../CommonFunction'

/** One source of an item, with a button if there is a way to it. */
export class GetPathNode extends GetPathNodeUI {
  private source?: Row<'Getway'>

  override onCreate() {
    this.btn_go.on('tap', this.onGo, this)
  }

  setInfo(source: Row<'Getway'>) {
    this.source = source
    this.lbl_name.markup = source.name
    this.btn_go.visible = source.clicktype === JumpType.OPEN_PANEL
  }

  private onGo() {
    const { clicktype, id } = this.source!
    GView.removeUI('GetPathPanel')
    CommonFunction.gotoFunction(clicktype, id)
  }
}
