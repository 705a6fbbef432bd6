import { VipDescCompUI } from '#gen/ui/Vip'

/** A privilege. */
export class VipDescComp extends VipDescCompUI {
  /** `1##…` when the level brings it, else `0##…`. */
  setInfo(line: string) {
    const [flag, text = ''] = line.split('##')
    this.c1.page = flag === '1' ? 1 : 0
    this.lbl_desc.text = text
  }
}
