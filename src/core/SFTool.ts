type Method<Args extends unknown[], Result> = (...args: Args) => Result

const nobody = {}
const bound = new WeakMap<object, WeakMap<object, unknown>>()

/** Gives 1, 2, 3 and so on. */
function counter() {
  let last = 0
  return () => ++last
}

export class SFTool {
  /** Numbers for objects and for functions that need one to be told apart by. */
  static readonly getGID = counter()
  static readonly getMID = counter()
  /** The same for the owners of lists and for their renderers. */
  static readonly getOID = counter()
  static readonly getFID = counter()

  /** The function bound to its owner: the identical one each time, so that setting it twice changes nothing. */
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
