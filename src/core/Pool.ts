interface Reusable {
  reset?(): void
}

const idle = new Map<string, object[]>()
const resting = new WeakSet<object>()

/** Object pools by name. */
export class Pool {
  /** Returns an idle object or a new one, in its initial state. */
  static getItemByClass<T extends object>(sign: string, type: new () => T): T {
    const item = Pool.getItem<T>(sign) ?? new type()
    ;(item as Reusable).reset?.()
    return item
  }

  static getItemByCreateFun<T extends object>(sign: string, context: unknown, create: () => T): T {
    return Pool.getItem<T>(sign) ?? create.call(context)
  }

  static getItem<T extends object>(sign: string): T | null {
    const item = Pool.getPoolBySign(sign).pop()
    if (!item) return null
    resting.delete(item)
    return item as T
  }

  /** Returns an object to its pool. A second call has no effect. */
  static recover(sign: string, item: object) {
    if (resting.has(item)) return
    resting.add(item)
    Pool.getPoolBySign(sign).push(item)
    ;(item as Reusable).reset?.()
  }

  static getPoolBySign(sign: string): object[] {
    const list = idle.get(sign) ?? []
    idle.set(sign, list)
    return list
  }

  /** The idle objects of every pool. */
  static getAllPool(): ReadonlyMap<string, object[]> {
    return idle
  }

  static clearBySign(sign: string) {
    idle.delete(sign)
  }
}
