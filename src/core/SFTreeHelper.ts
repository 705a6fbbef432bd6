import type { Component, Controller, Tree, TreeNode, UIEvent } from '../engine/ui'
import { GLog } from './GLog'
import type { Handler } from './Handler'

interface Folder {
  data: unknown
  items: unknown[]
}

/** Folders with items in a tree list, with one selected item. */
export class SFTreeHelper {
  /** Receives each node and its cell. */
  renderHandler?: Handler
  /** Receives the tap on a folder. */
  clickFolderHandler?: Handler
  /** Receives the cell of the selected item, after a tap or after the list was filled. */
  clickItemHandler?: Handler
  private folders: Folder[] = []
  private selected?: TreeNode
  private tree!: Tree
  private selectsFirst = true

  /** Sets the list, and whether filling it selects the first item. */
  setBaseUI(tree: Tree, selectsFirst = true) {
    Object.assign(this, { tree, selectsFirst, selected: undefined })
    tree.renderer = node => this.renderHandler?.runWith([node, node.cell])
    tree.on('item', this.onTap, this)
  }

  addFolder(data: unknown) {
    this.folders.push({ data, items: [] })
  }

  /** Adds an item to the last folder. */
  addChild(data: unknown) {
    this.folders.at(-1)!.items.push(data)
  }

  clearTree() {
    this.folders = []
    this.mark(0)
    this.selected = undefined
  }

  /** Fills the list. The first folder with items is open. */
  flashTree() {
    this.tree.clear()
    this.selected = undefined
    let first: TreeNode | undefined
    for (const { data, items } of this.folders) {
      const folder = this.tree.add(data)
      if (!first && items.length) this.tree.setOpen(folder, true)
      for (const item of items) {
        const node = this.tree.add(item, folder)
        first ??= node
      }
    }
    if (!first || !this.selectsFirst) return
    this.setSelectNode(first)
    this.clickItemHandler?.runWith(first.cell)
  }

  setSelectNode(node?: TreeNode) {
    if (!node) return
    this.mark(0)
    this.selected = node
    this.mark(1)
  }

  private mark(page: number) {
    const child = this.selected?.cell.getChild('nd_child') as (Component & { select: Controller }) | undefined
    if (child) child.select.page = page
  }

  private onTap(event: UIEvent) {
    const node = event.data as TreeNode
    GLog.logD(`${node.folder ? '点到子' : '点到根'}${node.data}`)
    if (!node.folder) {
      this.clickFolderHandler?.runWith(event)
      return
    }
    this.setSelectNode(node)
    this.clickItemHandler?.runWith(node.cell)
  }
}
