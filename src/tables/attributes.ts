import type { MyAttrData } from './cells'

type Attributes = readonly MyAttrData[]

/** Adds attributes to a list in place: existing ones grow, others are appended. Copy the rows of tables first. */
export function addAttributes(source: Attributes, destination: MyAttrData[], factor = 1) {
  for (const { id, value } of source) {
    const held = destination.find(attribute => attribute.id === id)
    if (held) held.value += value * factor
    else destination.push({ id, value: value * factor })
  }
}

/** The sum of the lists: each attribute once, in the order of its first appearance. */
export function sumAttributes(...lists: (Attributes | undefined)[]): MyAttrData[] {
  const total: MyAttrData[] = []
  for (const list of lists) addAttributes(list ?? [], total)
  return total
}

export const timesAttributes = (attributes: Attributes, factor: number) =>
  attributes.map(({ id, value }) => ({ id, value: value * factor }))
