import { common } from '../common/feature'
import { mail } from '../features/mail/feature'
import { role } from '../features/role/feature'
import { activity } from '../hud/activity/feature'
import { hud } from '../hud/feature'
import { task } from '../hud/task/feature'
import { loading } from '../platform/loading/feature'
import { login } from '../platform/login/feature'
import { setting } from '../platform/settings/feature'
import { start } from '../platform/start/feature'
import type { Feature } from './Feature'

/** Every feature of the client, a line each. */
export const features: Feature[] = [loading, start, login, setting, common, hud, task, activity, mail, role]
