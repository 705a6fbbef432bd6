import { GData } from './GData'

/** What the core itself asks of the player's pools. None is there before the login screen has opened. */
interface CorePools {
  myPanelDataPool?: {
    getPanelOpenInfo(name: string, page: number): { open_eff: number; close_eff: number } | null | undefined
  }
  myGuideDataPool?: { checkForceGuidePanelOpen(name: string): boolean }
  myUserInfoPool?: { disconnectReason: number }
  mySettingInfoPool?: { confirmList: Record<number, unknown> }
}

export const corePools: CorePools = GData
