import { MainHUDFairyCompUI } from '#gen/ui/MainHUD'

/** Flies about the home screen while a daily gift waits. */
export class MainHUDFairyComp extends MainHUDFairyCompUI {
  addListeners() {}

  removeListeners() {}

  /** With each show of the home screen. */
  setInfo() {}
}
