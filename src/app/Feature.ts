import type { PlayerPools } from '../core/GData'
import type { ModuleFile } from '../core/GModule'
import type { RedPointChecks } from '../hud/GRedPoint'
import type { HubSlice } from '../net/DataCenter'

/** What a feature plugs into the client. All of it is optional, and all of it is there before the first login. */
export interface Feature {
  /** By module, a file that exports its panels: it loads on the first call. Several features may add to a module. */
  panels?: Record<string, ModuleFile>
  /** Where the class of a module is that does more than open panels. */
  modules?: Record<string, ModuleFile>
  /** The player's state: fields of `GData`. */
  pools?: Partial<PlayerPools>
  /** What the server's messages do. */
  hub?: HubSlice
  /** When its red points are on. */
  redPoints?: RedPointChecks
}
