/*
 * Exports the VIP panel and binds the generated views on loading.
 */
import { VipBinder } from '#gen/ui/VipBinder'

export { VipPanel } from './VipPanel'

VipBinder.bindAll()
