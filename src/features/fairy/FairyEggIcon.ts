/*
 * Shows an egg in a frame two steps above its icon number, so icon 1 gets frame 3.
 */
import { FairyEggIconUI } from '#gen/ui/Fairy'
import { framePicture } from '../../common/icons/pictures'
import type { Row } from '../../tables'

export class FairyEggIcon extends FairyEggIconUI {
  setInfo({ icon }: Row<'FairyIncubate'>) {
    this.img_bd.url = framePicture(icon + 2)
    this.img_fairy.url = `ui://Fairy/img_xiaodan${icon}`
  }
}
