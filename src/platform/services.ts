import { Report } from './Report'
import { startPlatform } from './startPlatform'
import { WebLog } from './WebLog'

/** What the start-up takes from this room. */
export const services = { startPlatform, report: Report, webLog: WebLog }
