import { MainHUDRUIconCompUI } from '#gen/ui/MainHUD'

export class MainHUDRUIconComp extends MainHUDRUIconCompUI {}
