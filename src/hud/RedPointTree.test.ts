/*
 * Checks how counts spread up the tree, on a small tree whose mail key starts with 2 + 1 = 3.
 */
import { expect, it } from 'vitest'
import { RedPointTree } from './RedPointTree'

const mail = 'ROOT|YEWAI|MAIL'
const [unread, gifts] = [`${mail}|MAILITEM`, `${mail}|MAILFUJIAN`]

function counted() {
  const tree = new RedPointTree('Root')
  for (const key of ['ROOT', 'ROOT|YEWAI', mail, unread, gifts]) tree.insertNode(key)
  tree.change(unread, 2)
  tree.change(gifts, 1)
  const count = (key: string) => tree.searchNode(key)?.redpointCnt
  return { tree, count }
}

it('counts a key on all keys above it, and never goes below 0', () => {
  const { tree, count } = counted()
  expect([mail, 'ROOT|YEWAI', 'ROOT'].map(count)).toEqual([3, 3, 3])
  // The key holds 2, so -5 is cut to -2, and the keys above drop from 3 to 1 rather than to 0.
  tree.change(unread, -5)
  expect([unread, gifts, mail, 'ROOT'].map(count)).toEqual([0, 1, 1, 1])
})

it('knows only the keys that were added, not the nodes between them', () => {
  const { tree, count } = counted()
  tree.insertNode('ROOT|MAINCITY|WINGPANEL')
  tree.change('ROOT|MAINCITY|WINGPANEL', 1)
  // This path ends on a node that was not added as a key, so nothing changes; ROOT reaches 3 + 1 =
  // 4 through WINGPANEL alone.
  tree.change('ROOT|MAINCITY', 1)
  expect(count('ROOT')).toBe(4)
  expect(['ROOT|MAINCITY', 'ROOT|TREASURE', 'Root'].map(count)).toEqual([undefined, undefined, undefined])
})
