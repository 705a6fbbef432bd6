export * from './adGifts'
export * from './attributes'
export * from './cells'
export * from './circle'
export * from './climbs'
export * from './config'
export * from './events'
export * from './fairies'
export * from './gemBoard'
export * from './homes'
export * from './ids'
export { type LanguageSource, setLanguageSource } from './language'
export * from './notices'
export { SLanguageDataPool, SMaskWordsDataPool } from './PlainPool'
export * from './ranks'
export * from './runes'
export {
  type GameData,
  type Registry,
  type Row,
  StaticDataManager,
  type TableName,
} from './StaticDataManager'
export * from './servitors'
export * from './shop'
export { TablePool } from './TablePool'
export * from './tasks'
export * from './territory'
export * from './treasure'
export * from './vip'
export * from './ways'
export * from './wings'
