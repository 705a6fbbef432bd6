import { MainTaskCompUI } from '#gen/ui/MainHUD'

/** The current quest of the main line: a tap leads to it, and claims it once it is done. */
export class MainTaskComp extends MainTaskCompUI {
  addRedPointAddListeners() {}

  addListeners() {}

  removeListeners() {}

  /** With each refresh of the bar that holds it. */
  setInfo() {}
}
