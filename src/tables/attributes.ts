import type { MyAttrData } from './cells'

type Attributes = readonly MyAttrData[]

/** Adds to a list, in place: an attribute that it has grows, another one comes behind. Rows of tables need a copy. */
export function addAttributes(source: Attributes, destination: MyAttrData[], factor = 1) {
  for (const { id, value } of source) {
    const held = destination.find(attribute => attribute.id === id)
    if (held) held.value += value * factor
    else destination.push({ id, value: value * factor })
  }
}

/** Each attribute once, in the order in which the lists bring it. */
export function sumAttributes(...lists: (Attributes | undefined)[]): MyAttrData[] {
  const total: MyAttrData[] = []
  for (const list of lists) addAttributes(list ?? [], total)
  return total
}

export const timesAttributes = (attributes: Attributes, factor: number) =>
  attributes.map(({ id, value }) => ({ id, value: value * factor }))
