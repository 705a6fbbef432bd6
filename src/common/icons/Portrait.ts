import { PortraitUI } from '#gen/ui/Common'

/** Places that show portraits. */
export enum PortraitType {
  CHAT = 1,
  PANEL,
  BATTLEBEFORE,
}

/** A holder for an animated portrait. */
export class Portrait extends PortraitUI {
  private readonly portraitid?: number

  getPortraitid() {
    return this.portraitid
  }
}
