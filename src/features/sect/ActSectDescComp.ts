/*
 * Shows one line of a sect's description, supplied by `ActSectPanel`.
 */
import { ActSectDescCompUI } from '#gen/ui/ActivityDaily'

export class ActSectDescComp extends ActSectDescCompUI {
  setInfo(text: string) {
    this.lbl_desc.text = text
  }
}
