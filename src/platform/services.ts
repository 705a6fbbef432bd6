import { GPlatform } from './GPlatform'
import { Report } from './Report'
import { WebLog } from './WebLog'

/** What the start-up takes from this room. */
export const services = { platform: GPlatform, report: Report, webLog: WebLog }
