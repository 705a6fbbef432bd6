import { ActLimitTabCompUI } from '#gen/ui/ActivityDaily'

/** The tab of an offer, shown if several offers run at the same time. */
export class ActLimitTabComp extends ActLimitTabCompUI {
  setInfo(name: string, isChosen: boolean) {
    this.lbl_name.text = name
    this.c1.page = isChosen ? 0 : 1
  }
}
