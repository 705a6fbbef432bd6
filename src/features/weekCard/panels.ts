export { YuanShiCardPanel } from './YuanShiCardPanel'
