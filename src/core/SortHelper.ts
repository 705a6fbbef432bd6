import type { MyItemData } from '../tables'
import { GData } from './GData'

type Key<T> = keyof T & string

/** Sorts lists in place. The sort is stable. */
export class SortHelper {
  /** Sorts by several keys, the first one first. Ascending, unless the key's flag is set. */
  static sortOn<T extends object>(list: T[], keys: Key<T>[], descending: boolean[] = []): T[] {
    return list.sort((a, b) => compare(a, b, keys, descending))
  }

  /** Like `sortOn`, by keys of a record inside each element. */
  static sortOnEx<T extends object, M extends Key<T>>(
    list: T[],
    member: M,
    keys: Key<T[M]>[],
    descending: boolean[] = [],
  ): T[] {
    return list.sort((a, b) => compare(a[member] as object, b[member] as object, keys, descending))
  }

  static sortItem<T extends { quality: number }>(list: T[]): T[] {
    return SortHelper.sortOn(list, ['quality'])
  }

  /** Best quality first, then the highest id. */
  static sortItemByQuality<T extends MyItemData>(list: T[]): T[] {
    return list.sort(SortHelper.sortOnByQuality)
  }

  static sortOnByQuality(a: MyItemData, b: MyItemData): number {
    const bag = GData.myBagInfoPool
    return compare(bag.getItemStaticInfo(a)!, bag.getItemStaticInfo(b)!, ['quality', 'itemid'], [true, true])
  }
}

function compare(a: object, b: object, keys: string[], descending: boolean[]): number {
  for (const [at, key] of keys.entries()) {
    const difference = (a as Record<string, number>)[key]! - (b as Record<string, number>)[key]!
    if (difference) return descending[at] ? -difference : difference
  }
  return 0
}
