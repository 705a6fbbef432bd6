import type { Handler } from '../core/Handler'

export class RedPointNode {
  /** Count of this key and all keys below it. */
  redpointCnt = 0
  isKey = false
  readonly children = new Map<string, RedPointNode>()
  /** Handlers by tag, in the order in which they were added. */
  readonly updateCb = new Map<string, Handler>()

  constructor(readonly name: string) {}
}

/** A tree of counted keys such as "ROOT|YEWAI|MAIL". The count of a key is added to all keys above it. */
export class RedPointTree {
  private readonly root: RedPointNode

  constructor(name: string) {
    this.root = new RedPointNode(name)
  }

  insertNode(key: string) {
    let node = this.root
    for (const segment of key.split('|')) {
      const child = node.children.get(segment) ?? new RedPointNode(segment)
      node.children.set(segment, child)
      node = child
    }
    node.isKey = true
  }

  /** The nodes from the root to a key; empty when there is no such key. */
  path(key: string): RedPointNode[] {
    const nodes: RedPointNode[] = []
    let node: RedPointNode | undefined = this.root
    for (const segment of key.split('|')) {
      node = node.children.get(segment)
      if (!node) return []
      nodes.push(node)
    }
    return node.isKey ? nodes : []
  }

  searchNode(key: string): RedPointNode | undefined {
    return this.path(key).at(-1)
  }

  /** Changes the count of a key and of every node above it, and returns these nodes. No count falls below 0. */
  change(key: string, delta: number): RedPointNode[] {
    const path = this.path(key)
    const held = path.at(-1)?.redpointCnt ?? 0
    for (const node of path) node.redpointCnt += Math.max(delta, -held)
    return path
  }

  /** Resets all counts, and returns the nodes that had one. */
  clear(node = this.root): RedPointNode[] {
    const below = [...node.children.values()].flatMap(child => this.clear(child))
    if (!node.redpointCnt) return below
    node.redpointCnt = 0
    return [node, ...below]
  }
}
