import { ActDigBinder } from '#gen/ui/ActDigBinder'

export { ActDigRewardPanel } from '../template/ActDigRewardPanel'
export { ActDigTipsPanel } from '../template/ActDigTipsPanel'
export { ActDigPanel } from './ActDigPanel'

ActDigBinder.bindAll()
