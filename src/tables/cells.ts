/**
 * Table cells pack lists into texts: "|" separates the entries, "#" the parts of an entry. A list cell that is missing,
 * "", "-1", 0, -1 or false is empty. A part that is no number reads as NaN, an empty part as 0.
 */

/** A cost, a reward or an owned item. */
export interface MyItemData {
  /** Item class (`ItemClazz`), which decides in which table the item is. */
  itemclazz: number
  itemid: number
  count: number
}

export interface MyAttrData {
  /** Key of a `BasicAttribute` row. */
  id: number
  value: number
}

/** An entry of a random draw. The scale of the weight depends on the table. */
export interface DrawItem {
  id: number
  prob: number
}

function split(cell: unknown, separator = '|'): string[] {
  return cell && cell !== '-1' && cell !== -1 ? String(cell).split(separator) : []
}

const numbersOf = (entry: string) => entry.split('#').map(Number)

/** A missing part reads as NaN too. */
const part = (parts: number[], index: number) => parts[index] ?? Number.NaN

export const MyDataHelper = {
  analysisNumList(cell: unknown): number[] {
    return split(cell).map(Number)
  },

  analysisStrList(cell: unknown, separator?: string): string[] {
    return split(cell, separator)
  },

  analysisTwoNumList(cell: unknown): number[][] {
    return split(cell).map(numbersOf)
  },

  analysisCostItemList(cell: unknown): MyItemData[] {
    return split(cell)
      .map(numbersOf)
      .map(parts => ({ itemclazz: part(parts, 0), itemid: part(parts, 1), count: part(parts, 2) }))
  },

  analysisAttrList(cell: unknown): MyAttrData[] {
    return split(cell)
      .map(numbersOf)
      .map(parts => ({ id: part(parts, 0), value: part(parts, 1) }))
  },

  analysisDrawList(cell: unknown): DrawItem[] {
    return split(cell)
      .map(numbersOf)
      .map(parts => ({ id: part(parts, 0), prob: part(parts, 1) }))
  },

  /** Converts one group of a `Config` parameter into an item. */
  buildItemDataByArr(group: readonly number[]): MyItemData {
    return { itemclazz: group[0]!, itemid: group[1]!, count: group[2]! }
  },
}
