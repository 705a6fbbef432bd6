import type { PlayerPools } from '../core/GData'
import type { ModuleFile } from '../core/GModule'
import type { RedPointChecks } from '../hud/GRedPoint'
import type { HubSlice } from '../net/DataCenter'

/** What a feature plugs into the client. All of it is optional, and all of it is there before the first login. */
export interface Feature {
  /** By name, where a module's class is: it loads on its first call, with its panels. */
  modules?: Record<string, ModuleFile>
  /** Panels of modules that several features share: by the module's name, a file that exports their classes. */
  panels?: Record<string, ModuleFile>
  /** The player's state: fields of `GData`. */
  pools?: Partial<PlayerPools>
  /** What the server's messages do. */
  hub?: HubSlice
  /** When its red points are on. */
  redPoints?: RedPointChecks
}
