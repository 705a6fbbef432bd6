type Method<Args extends unknown[], Result> = (...args: Args) => Result

const nobody = {}
const bound = new WeakMap<object, WeakMap<object, unknown>>()

export class SFTool {
  /** Binds a function to its owner. Returns the identical function each time, so that it can be set twice. */
  static indexHandler<Args extends unknown[], Result>(
    owner: object | null,
    method: Method<Args, Result>,
  ): Method<Args, Result> {
    const key = owner ?? nobody
    const methods = bound.get(key) ?? new WeakMap<object, unknown>()
    bound.set(key, methods)
    const callable = methods.get(method) ?? ((...args: Args) => method.apply(owner, args))
    methods.set(method, callable)
    return callable as Method<Args, Result>
  }
}
