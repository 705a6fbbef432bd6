import { Report } from './Report'
import { startPlatform } from './startPlatform'
import { WebLog } from './WebLog'

/** Services of this room for the start-up. */
export const services = { startPlatform, report: Report, webLog: WebLog }
