/*
 * A sample list row for the gallery: `setInfo` fills it from its index alone, and a tap on its
 * button turns `c1` to page 1.
 */
import { GalleryRowUI } from '#gen/ui/Gallery'

export class GalleryRow extends GalleryRowUI {
  override onCreate() {
    this.btn_get.on('tap', this.onGet, this)
  }

  setInfo(index: number) {
    this.c1.page = index % 3 === 2 ? 1 : 0
    this.lbl_title.text = `Row ${index}`
    this.lbl_time.setVar('days', index).flushVars()
    this.ls_reward.show([1, 2, 3], (gem, quality) => {
      gem.quality.page = quality % 3
      gem.lbl_count.text = quality * 10
    })
  }

  private onGet() {
    this.c1.page = 1
  }
}
