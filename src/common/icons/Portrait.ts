import { PortraitUI } from '#gen/ui/Common'

/** Where a portrait is shown. */
export enum PortraitType {
  CHAT = 1,
  PANEL,
  BATTLEBEFORE,
}

/** A place for a portrait that moves. */
export class Portrait extends PortraitUI {
  private readonly portraitid?: number

  getPortraitid() {
    return this.portraitid
  }
}
