import { GTime } from './GTime'

type Method = (...args: never[]) => unknown

const free: Handler[] = []
let lastUse = 0

/**
 * A callback with its object and first arguments. Handlers are pooled: a once-handler may be reused for something else
 * after its run, so its owner must drop the reference.
 */
export class Handler {
  caller: unknown = null
  method: Method | null = null
  args: unknown[] | null = null
  once = true
  /** A different number for each use, and 0 while the handler is in the pool. */
  private use = 0

  static create<Args extends unknown[]>(
    caller: unknown,
    method: (...args: Args) => unknown,
    args: unknown[] | null = null,
    once = true,
  ): Handler {
    return (free.pop() ?? new Handler()).setTo(caller, method, args, once)
  }

  setTo<Args extends unknown[]>(
    caller: unknown,
    method: ((...args: Args) => unknown) | null,
    args: unknown[] | null = null,
    once = false,
  ): this {
    this.use = ++lastUse
    this.caller = caller
    this.method = method as Method | null
    this.args = args
    this.once = once
    return this
  }

  run(): unknown {
    return this.runWith()
  }

  /** Appends arguments to the bound ones: a list's elements, or a single value. */
  runWith(data?: unknown): unknown {
    if (!this.method) return
    const { use } = this
    const more = Array.isArray(data) ? data : data === undefined || data === null ? [] : [data]
    const result = this.method.apply(this.caller, [...(this.args ?? []), ...more] as never[])
    if (this.once && this.use === use) this.recover()
    return result
  }

  clear(): this {
    this.caller = this.method = this.args = null
    return this
  }

  /** Returns the handler to the pool. It can be reused from the next tick on. */
  recover() {
    if (!this.use) return
    this.use = 0
    GTime.nextFrame(this, this.becomeFree)
  }

  private becomeFree() {
    free.push(this.clear())
  }
}
