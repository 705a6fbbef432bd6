import { GTime } from './GTime'

type Method = (...args: never[]) => unknown

const free: Handler[] = []
let lastUse = 0

/**
 * A callback with the object it runs on and its first arguments. A once-handler ends after its first run and may
 * then serve somebody else, so its owner forgets it.
 */
export class Handler {
  caller: unknown = null
  method: Method | null = null
  args: unknown[] | null = null
  once = true
  /** Another number each time the handler is taken from the pool, and 0 while it lies there. */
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

  /** Adds arguments to the bound ones: each element of a list, or the one value. */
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

  /** Gives the handler back; it is free from the next tick on. */
  recover() {
    if (!this.use) return
    this.use = 0
    GTime.nextFrame(this, this.becomeFree)
  }

  private becomeFree() {
    free.push(this.clear())
  }
}
