import type { Feature } from '../../app/Feature'
import { GView } from '../../core/GView'
import { DebugHelpPanel } from './DebugHelpPanel'
import { DebugLogPanel } from './DebugLogPanel'
import { DebugPanel } from './DebugPanel'
import { DebugPerPanel } from './DebugPerPanel'

/** The console opens through the module Common, which cannot be told of panels in a lower room. */
for (const [name, panel] of Object.entries({ DebugPanel, DebugHelpPanel, DebugLogPanel, DebugPerPanel }))
  GView.addUI(name, panel, 'Common')

export const debug: Feature = {}
