import { Report } from './Report'
import { startPlatform } from './startPlatform'
import { WebLog } from './WebLog'

/** The services of this folder that the start-up uses. */
export const services = { startPlatform, report: Report, webLog: WebLog }
