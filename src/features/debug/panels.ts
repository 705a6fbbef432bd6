export { DebugHelpPanel } from './DebugHelpPanel'
export { DebugLogPanel } from './DebugLogPanel'
export { DebugPanel } from './DebugPanel'
export { DebugPerPanel } from './DebugPerPanel'
