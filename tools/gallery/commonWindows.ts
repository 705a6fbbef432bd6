/** Windows, questions, toasts, announcements and rewards: each button opens one as the game does. */
import { btn_blue3UI } from '#gen/ui/Common'
import type { CommonTip } from '../../src/common/dialogs/CommonTip'
import { GData } from '../../src/core/GData'
import { GEvent } from '../../src/core/GEvent'
import { ComfirmType, GFun } from '../../src/core/GFun'
import { GModule } from '../../src/core/GModule'
import type { PanelName } from '../../src/core/GView'
import { ItemClazz, ResType } from '../../src/tables'
import { item, section } from './commonSheet'

const tables = GData.aaa
/**
 * Looks up the static data of one item of a class. The `!` holds only for ids that are found.
 */
const describe = (itemclazz: ItemClazz, itemid: number) =>
  GData.myBagInfoPool.getItemStaticInfo(item(itemid, 1, itemclazz))!
const panel = (name: PanelName, param: unknown) => GModule.openPanel('Common', name, { param })

function gain(op: number, ids: number[], special: number[] = []) {
  // The cube spreads the amounts over many lengths: id 2 gives 56, id 30 gives 189,000.
  const items = (ids: number[]) => ids.map(id => ({ clazz: 1, id, num: 7 * id ** 3 }))
  GEvent.dispatch('EVENT_COMMON_REWARD', { op, items: items(ids), sp: items(special) })
}

function windows(title: string, entries: Record<string, () => void>) {
  const buttons = Object.entries(entries).map(([name, open]) => {
    const button = btn_blue3UI.create()
    button.title = name
    return button.on('tap', open)
  })
  section(title, ...buttons)
}

const long = '是否花费[color=#3a76b1]50 钻石[/color]刷新全部订单？'
windows('Questions', {
  one: () => GFun.showTip1(undefined, '服务器断开连接'),
  two: () => GFun.showTip2(undefined, undefined, '是否出售该装备？'),
  again: () =>
    GFun.showTip2(undefined, undefined, long, undefined, undefined, ComfirmType.TREASUREORDERREFRESH),
  // The count is added to the question that `showTip2` has just opened, so the call must return
  // the dialog at once.
  count: () => (GFun.showTip2(undefined, undefined, '是否购买一次挑战？') as CommonTip).setCount('3/5'),
  long: () => GFun.showTip2(undefined, undefined, long.repeat(8), '继续刷新', '下次再说'),
  lost: () => GFun.showDisconnectTip(),
})
windows('Toasts, announcements, numbers', {
  toast: () => GFun.showMessage('所需道具不足'),
  'long toast': () => GFun.showMessage('当前服务器爆满，请更换区服后重试。'.repeat(3)),
  horn: () => GFun.showAllRaceMessage(1, ['星野', '星辰之剑']),
  // The same two numbers both ways, a rise and a fall of 2,442.
  up: () => GFun.showScrollNumberMessage(128_600, 131_042),
  down: () => GFun.showScrollNumberMessage(131_042, 128_600),
})
const all = tables.sItemDataPool.getLines().map(({ id }) => id)
// The numbers are totals of ordinary and special items: 4 + 1 makes 5, and `slice(2, 30)` gives
// 28, which with 2 makes 30 if the table has that many rows. JavaScript puts whole-number keys
// first, in rising order, so the buttons would keep this order even if the entries were moved.
windows('Rewards', {
  '1': () => gain(3, [2]),
  '5': () => gain(3, all.slice(0, 4), [8]),
  '30': () => gain(3, all.slice(2, 30), [1, 2]),
  closing: () => gain(50, [1, 2]),
})

/**
 * Looked up while the page loads, whereas the `describe` calls below wait for a tap. If this table
 * were empty, the next line would throw and the tips would be missing.
 */
const equip = tables.sCustomEquipDataPool.getLines().at(-1)!
const piece = describe(ItemClazz.EQUIP, equip.id).cfg as { fixed_attr: object[]; random_attr: object[] }
windows('Tips', {
  item: () => panel('TipsItem', item(1, 12345)),
  gem: () => panel('TipsItem', item(101, 1, ItemClazz.GEM)),
  equip: () => panel('TipsEquip', { equipData: piece }),
  // Spread into a new object, so `piece` stays as the `equip` button shows it. Its random
  // attributes serve as the cloned ones too.
  clone: () =>
    panel('TipsEquip', {
      equipData: { ...piece, equipId: 108, talent_level: 3, clone_attr: piece.random_attr },
      showHuanHua: true,
    }),
  rune: () => panel('TipsFuShi', { id: 2, level: 3 }),
  fashion: () => panel('TipsRolePanel', { avatar: describe(ItemClazz.SHIZHUANG, 102) }),
  frame: () => panel('TipsRolePanel', { avatarFrame: describe(ItemClazz.TOUXIANGKUANG, 204) }),
  title: () => panel('TipsRolePanel', { title: describe(ItemClazz.TITLE, 3) }),
  // Passes the table row itself, as `servitor` does, and looks it up by id on each tap.
  fairy: () => panel('TipsFairyPanel', tables.sFairyDataPool.getLine(5)),
  servitor: () => panel('TipsShiMoPanel', tables.sCustomServitorDataPool.getLine(9)),
  artifact: () => panel('TipsTreasurePanel', { cfg: tables.sTreasureDataPool.getLine(102), isPre: true }),
  words: () => GModule.call('Common', 'openTips', 'TipsDesc', { param: '每日零点重置' }),
})
windows('Sources and rules', {
  sources: () => GFun.showGetWay(item(ResType.DIAMOND)),
  'no source': () => GFun.showGetWay(item(ResType.DDJ)),
  rules: () => panel('DescriptionPanel', 10001),
  help: () => panel('TipsPanel', 10006),
  'no ad': () => panel('TipsAdSkipPanel', 6),
})
