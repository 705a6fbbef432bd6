import { MainHUDRUCompUI } from '#gen/ui/MainHUD'

/** The column of offers and events that are open to the player. */
export class MainHUDRUComp extends MainHUDRUCompUI {
  addListeners() {}

  removeListeners() {}

  /** With each show of the home screen. */
  setInfo() {}
}
