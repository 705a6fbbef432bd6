import { VipDescCompUI } from '#gen/ui/Vip'

/** A privilege of a VIP level. */
export class VipDescComp extends VipDescCompUI {
  /** `line` begins with `1##` if the privilege is new on this level, otherwise with `0##`. */
  setInfo(line: string) {
    const [flag, text = ''] = line.split('##')
    this.c1.page = flag === '1' ? 1 : 0
    this.lbl_desc.text = text
  }
}
