export interface ModuleCall {
  funName?: string
  args: unknown[]
}

/** What is asked of a module while it loads. A call that repeats another, such as a double tap, is dropped. */
export class ModuleCalls {
  private calls: ModuleCall[] = []
  /** Nobody waits for the module any more. */
  isForgotten = false

  forget() {
    this.calls = []
    this.isForgotten = true
  }

  add(call: ModuleCall) {
    this.isForgotten = false
    if (!this.calls.some(other => isSame(other, call))) this.calls.push(call)
  }

  [Symbol.iterator]() {
    return this.calls[Symbol.iterator]()
  }
}

function isSame(a: unknown, b: unknown): boolean {
  if (a === b) return true
  if (!isPlain(a) || !isPlain(b)) return false
  const keys = Object.keys(a)
  return keys.length === Object.keys(b).length && keys.every(key => key in b && isSame(a[key], b[key]))
}

function isPlain(value: unknown): value is Record<string, unknown> {
  const type = value && Object.getPrototypeOf(value)
  return type === Object.prototype || type === Array.prototype
}
