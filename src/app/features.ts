import type { Feature } from './Feature'

const files = import.meta.glob<Record<string, Feature>>('../**/feature.ts', { eager: true })

/** Everything that files named `feature.ts` export. */
export const features: Feature[] = Object.values(files).flatMap(file => Object.values(file))
