const instances = new WeakMap<object, object>()

/** Gives a class one shared instance, created on first use. */
export class Singleton {
  static getInstance<T extends object>(this: new () => T): T {
    const instance = instances.get(this) ?? new this()
    instances.set(this, instance)
    return instance as T
  }
}
