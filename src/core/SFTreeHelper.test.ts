/*
 * Runs `SFTreeHelper` on a hand-made tree that records the opened folders and the marked cells. It
 * checks the selection made by filling the list and the one made by taps.
 */
import { expect, test } from 'vitest'
import type { Tree, TreeNode, UIEvent } from '../engine/ui'
import { Handler } from './Handler'
import { SFTreeHelper } from './SFTreeHelper'

/** A tree list without a page, whose cells know whether they are selected. */
function makeTree() {
  const nodes: TreeNode[] = []
  const open: unknown[] = []
  let tap = (_event: UIEvent) => {}
  const tree = {
    // Empties the array in place, as `marked` and `tapOn` read the same one.
    clear: () => nodes.splice(0),
    add(data: unknown, folder?: TreeNode) {
      const select = { page: 0 }
      // `getChild` returns the very `select` object that the cell holds, so `marked` sees the page
      // that the helper sets.
      const node = { data, folder, cell: { getChild: () => ({ select }), select } } as unknown as TreeNode
      nodes.push(node)
      return node
    },
    setOpen: (node: TreeNode) => open.push(node.data),
    on: (_: string, callback: typeof tap, context: unknown) => {
      tap = callback.bind(context)
    },
  }
  const marked = () =>
    nodes
      .filter(({ cell }) => (cell as unknown as { select: { page: number } }).select.page)
      .map(node => node.data)
  const tapOn = (data: unknown) => tap({ data: nodes.find(node => node.data === data) } as UIEvent)
  return { tree: tree as unknown as Tree, open, marked, tapOn }
}

test('the first item is selected when the list is filled, then the tapped one', () => {
  const { tree, open, marked, tapOn } = makeTree()
  const helper = new SFTreeHelper()
  helper.setBaseUI(tree)
  let chosen = 0
  helper.clickItemHandler = Handler.create(null, () => chosen++, null, false)
  for (const folder of ['empty', 'gems', 'runes']) {
    helper.addFolder(folder)
    if (folder !== 'empty') for (const item of [1, 2]) helper.addChild(`${folder} ${item}`)
  }
  helper.flashTree()
  // The folder without items is passed over: "gems" opens, its first item is marked, and the item
  // handler has run once without a tap.
  expect([open, marked(), chosen]).toEqual([['gems'], ['gems 1'], 1])
  tapOn('runes 2')
  // A tap on a folder leaves the selection and the count alone; the rise from 1 to 2 comes from
  // "runes 2".
  tapOn('gems')
  expect([marked(), chosen]).toEqual([['runes 2'], 2])
})
