/** A FIFO queue. When it is full, a new element replaces the oldest one. */
export class Queue<T> {
  private elements: T[] = []

  constructor(private readonly most = Number.POSITIVE_INFINITY) {}

  get size() {
    return this.elements.length
  }

  get empty() {
    return !this.size
  }

  push(element: T | null | undefined): boolean {
    if (element === null || element === undefined) return false
    if (this.size >= this.most) this.elements.shift()
    this.elements.push(element)
    return true
  }

  pop(): T | null {
    return this.elements.shift() ?? null
  }

  clear() {
    this.elements = []
  }
}
