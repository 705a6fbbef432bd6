import { Component } from './Component'
import { List } from './List'

/** A node of a tree: a folder, or an item in one. */
export interface TreeNode<Cell extends Component = Component> {
  readonly data: unknown
  readonly cell: Cell
  /** The folder that contains the item. Undefined if the node is a folder itself. */
  readonly folder?: TreeNode<Cell>
}

/**
 * Folders with items: `<ul folder="FolderRow" item="ItemRow">`. A tap on a folder opens or closes it, and every tap
 * raises `item` with the node.
 */
export class Tree<Cell extends Component = Component> extends Component {
  protected static override readonly tag = 'ul'
  nodes: TreeNode<Cell>[] = []

  constructor(element?: HTMLElement) {
    super(element)
    this.on('tap', event => {
      let cell = event.target
      while (cell && cell.parent !== this) cell = cell.parent
      const node = this.nodes.find(other => other.cell === cell)
      if (!node) return
      if (!node.folder) this.setOpen(node, !this.isOpen(node))
      this.emit('item', { ...event, data: node })
    })
  }

  renderer?(node: TreeNode<Cell>): void

  clear() {
    for (const { cell } of this.nodes) cell.dispose()
    this.nodes = []
  }

  /** Adds a closed folder, or with `folder` an item at its end. */
  add(data: unknown, folder?: TreeNode<Cell>): TreeNode<Cell> {
    const cell = List.createRow(this.element.getAttribute(folder ? 'item' : 'folder')!) as Cell
    const node = { data, cell, folder }
    this.nodes.push(node)
    this.element.append(cell.element)
    if (folder) cell.visible = this.isOpen(folder)
    this.renderer?.(node)
    return node
  }

  isOpen(folder: TreeNode<Cell>) {
    return folder.cell.element.classList.contains('open')
  }

  setOpen(folder: TreeNode<Cell>, open: boolean) {
    folder.cell.element.classList.toggle('open', open)
    for (const node of this.nodes) if (node.folder === folder) node.cell.visible = open
  }
}
