/*
 * Bundles the key panels for the lazy import, and binds their UI classes on loading.
 */
import { ActZRKeyBinder } from '#gen/ui/ActZRKeyBinder'

export { ActZRKeyAttrPanel } from './ActZRKeyAttrPanel'
export { ActZRKeyPanel } from './ActZRKeyPanel'
export { ActZRKeyUpPanel } from './ActZRKeyUpPanel'

ActZRKeyBinder.bindAll()
