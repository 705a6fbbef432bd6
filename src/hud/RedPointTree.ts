import type { Handler } from '../core/Handler'

export class RedPointNode {
  /** Of this key and of all below it. */
  redpointCnt = 0
  isKey = false
  readonly children = new Map<string, RedPointNode>()
  /** By tag, in the order in which the tags came. */
  readonly updateCb = new Map<string, Handler>()

  constructor(readonly name: string) {}
}

/** Counted keys such as "ROOT|YEWAI|MAIL": what is counted on one is counted on all above it, too. */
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

  /** The nodes from the top down to a key's own; none when there is no such key. */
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

  /** Adds to a key and to every node above it, and returns these nodes. No count falls below 0. */
  change(key: string, delta: number): RedPointNode[] {
    const path = this.path(key)
    const held = path.at(-1)?.redpointCnt ?? 0
    for (const node of path) node.redpointCnt += Math.max(delta, -held)
    return path
  }

  /** Takes all counts back to 0, and gives the nodes that had one. */
  clear(node = this.root): RedPointNode[] {
    const below = [...node.children.values()].flatMap(child => this.clear(child))
    if (!node.redpointCnt) return below
    node.redpointCnt = 0
    return [node, ...below]
  }
}
