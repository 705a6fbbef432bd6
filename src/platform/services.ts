import { Report } from './Report'
import { startPlatform } from './startPlatform'
import { WebLog } from './WebLog'

/** This folder's services for the start-up. */
export const services = { startPlatform, report: Report, webLog: WebLog }
