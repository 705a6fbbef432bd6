import type { PlayerPools } from '../core/GData'
import type { ModuleFile } from '../core/GModule'
import type { RedPointChecks } from '../hud/GRedPoint'
import type { HubSlice } from '../net/DataCenter'

/** Everything that a feature adds to the client before the first login. All fields are optional. */
export interface Feature {
  /** Files that export panels, by module. They load on the first call. Several features may add to one module. */
  panels?: Record<string, ModuleFile>
  /** Files with the classes of modules that do more than open panels. */
  modules?: Record<string, ModuleFile>
  /** The player's state: fields of `GData`. */
  pools?: Partial<PlayerPools>
  /** Handlers of server messages. */
  hub?: HubSlice
  /** Conditions of its red points. */
  redPoints?: RedPointChecks
}
