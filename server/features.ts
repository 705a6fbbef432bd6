import { readdirSync } from 'node:fs'
import { clock } from './clock'
import type { Feature } from './feature'

const names = readdirSync(`${import.meta.dirname}/features`)
  .filter(file => /^\w+\.ts$/.test(file))
  .map(file => file.slice(0, -3))
const found = new Map<string, Feature>()
/** For tools that need the names of features. */
export const featuresByName: ReadonlyMap<string, Feature> = found
for (const name of names) {
  const feature = (await import(`./features/${name}.ts`))[name] as Feature | undefined
  if (!feature) throw new Error(`server/features/${name}.ts exports no feature "${name}"`)
  found.set(name, feature)
}

/** Sorts features by `after` and `last`, otherwise alphabetically. Returns their names. */
export function inOrder(features: ReadonlyMap<string, Pick<Feature, 'after' | 'last'>>): string[] {
  const placed = new Set<string>()
  const place = (name: string, waiting: string[]) => {
    if (placed.has(name)) return
    const feature = features.get(name)
    if (!feature) throw new Error(`Feature ${waiting.at(-1)} depends on ${name}, which does not exist`)
    if (waiting.includes(name))
      throw new Error(`Features depend on each other: ${[...waiting, name].join(', ')}`)
    for (const other of feature.after ?? ['unlock']) place(other, [...waiting, name])
    placed.add(name)
  }
  const all = [...features.keys()].sort()
  for (const last of [false, true])
    for (const name of all) if (!!features.get(name)!.last === last) place(name, [])
  return [...placed]
}

/**
 * All features. Each file of `features/` exports one with the file's name. A client that logs in gets their state in
 * this order.
 */
export const features: readonly Feature[] = [clock, ...inOrder(found).map(name => found.get(name)!)]
