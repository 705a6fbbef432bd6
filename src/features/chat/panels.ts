/*
 * Binds the generated chat classes as the module loads, and exports the panel.
 */
import { ChatBinder } from '#gen/ui/ChatBinder'

export { ChatMainPanel } from './ChatMainPanel'

ChatBinder.bindAll()
