/**
 * The icons on the right of the home screen. Sort 1 stays when the column is folded, 2 is hidden then, and 3 is hidden
 * then but needs no unlocking. Icons with -1 are never in the column. Without a name, an icon shows that of the
 * function that unlocks it.
 */
const icons: Record<number, [icon: string, sort: number, name?: string]> = {
  1: ['act_daily', -1],
  2: ['act_newgift', 1],
  5: ['act_seven', 1],
  6: ['act_gifts', 1, '礼包'],
  7: ['act_limit', 1],
  8: ['act_sect', 2],
  9: ['act_mine', 2],
  10: ['act_garden', 2],
  11: ['act_loop', 2],
  12: ['act_knight', 2],
  13: ['act_dig', 2],
  14: ['act_pass', 1],
  15: ['act_share', 3, '分享有礼'],
  16: ['act_servitorgift', -1],
  17: ['act_fund', 2],
  18: ['act_journey', 2],
  19: ['act_key', 2],
  20: ['act_sign', 2],
  21: ['act_forestbox', 2],
}

export default Object.fromEntries(
  Object.entries(icons).map(([id, [icon, icon_type, name = '']]) => [id, { icon, icon_type, name }]),
)
