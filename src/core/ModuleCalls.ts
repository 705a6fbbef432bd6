export interface ModuleCall {
  funName?: string
  args: unknown[]
}

/** Calls queued while a module loads. Repeated calls, as from a double tap, are dropped. */
export class ModuleCalls {
  private calls: ModuleCall[] = []
  /** The player has left, and nothing waits for the module. */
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
