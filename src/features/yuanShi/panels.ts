/*
 * Bundles the raw stone panels for the lazy import, and binds their UI classes on loading.
 */
import { YuanShiBinder } from '#gen/ui/YuanShiBinder'

export { YuanShiAnimPanel } from './YuanShiAnimPanel'
export { YuanShiPanel } from './YuanShiPanel'

YuanShiBinder.bindAll()
