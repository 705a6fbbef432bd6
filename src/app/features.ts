import { mail } from '../features/mail/feature'
import type { Feature } from './Feature'

/** Every feature of the client, a line each. */
export const features: Feature[] = [mail]
