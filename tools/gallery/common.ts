/** Icons, heads and counters with the game's own items, in all their states. */
import * as ui from '#gen/ui/Common'
import { IconSize } from '../../src/common/icons/IconItem'
import { TitleSize } from '../../src/common/icons/PlayerTitleComp'
import { ResInfoShowMode } from '../../src/common/icons/ResInfoCost'
import { RuneLook } from '../../src/common/icons/runeStates'
import { GData } from '../../src/core/GData'
import { ItemClazz, ResType } from '../../src/tables'
import { fill, item, section } from './commonSheet'

// The player's purse, filled before the sections below are built; `own` reads it for the counters
// at the end. The diamond costs there lie on both sides of these 1260: 0 and 50 below, 9000 above.
GData.myUserInfoPool.onRespCoin({
  coins: [
    { id: ResType.GOLD, num: 84210 },
    { id: ResType.DIAMOND, num: 1260 },
  ],
})

const tables = GData.aaa
const [gold, diamond] = [item(ResType.GOLD, 12345), item(ResType.DIAMOND, 50)]

// --- items

const byQuality = new Map(tables.sItemDataPool.getLines().map(row => [row.quality, row.id]))
// The map keeps one id per quality, that of the last row with it, as later rows overwrite earlier
// ones. Counts vary with the id: 8 % 6 is 2, so id 8 would get 10 ** 2 * 3 = 300. They range from
// 3 to 300,000.
section(
  'IconItem: every quality, none, received, chosen, 80 %, costs',
  ...[...byQuality]
    .sort()
    .map(([, id]) => fill(ui.IconItemUI.create(), icon => icon.setInfo(item(id, 10 ** (id % 6) * 3)))),
  fill(ui.IconItemUI.create(), icon => icon.setInfo(null)),
  fill(ui.IconItemUI.create(), icon => {
    icon.setInfo(gold)
    icon.setGetted(true)
  }),
  fill(ui.IconItemUI.create(), icon => {
    icon.setInfo(diamond)
    icon.select.page = 1
  }),
  fill(ui.IconItemUI.create(), icon => icon.setInfo(gold, IconSize.SIZE80)),
  fill(ui.IconItemUI.create(), icon => {
    icon.setInfo(item(12, 3))
    icon.setCost(5)
  }),
  fill(ui.IconItemUI.create(), icon => {
    icon.setInfo(diamond)
    icon.setFYYWCost()
  }),
)
// The class decides which table an id belongs to: 2 stands here once for FUSHI and once for
// DETECTOR, 3 once for TITLE and once for WING.
section(
  'Items of other classes',
  ...[
    item(2, 1, ItemClazz.FUSHI),
    item(3, 1, ItemClazz.TITLE),
    item(102, 1, ItemClazz.SHIZHUANG),
    item(204, 1, ItemClazz.TOUXIANGKUANG),
    item(5, 1, ItemClazz.FAIRY),
    item(3, 1, ItemClazz.WING),
    item(2, 1, ItemClazz.DETECTOR),
  ].map(entry => fill(ui.IconItemUI.create(), icon => icon.setInfo(entry, IconSize.SIZE100, false))),
)
section(
  'IconRewardIconItem: stages 0 to 3, locked',
  ...[0, 1, 2, 3, 3].map((stage, index) =>
    fill(ui.IconRewardIconItemUI.create(), icon => {
      icon.setInfo(item(10 + index, 20))
      icon.setStage(stage)
      // Stage 3 occurs twice, so the index tells the two apart: only the fifth icon turns `c3` to
      // page 1.
      icon.c3.page = index === 4 ? 1 : 0
    }),
  ),
)
// `diamond` is copied to add `desc_brief`, as other icons share the entry; `never` gets the extra
// field past the type check. The two costs pass 6 and 3 with the same 5, one above it and one
// below.
section(
  'IconItemName, …NameTitle, …Cost, …Reward, …Use',
  fill(ui.IconItemNameUI.create(), icon => icon.setInfo(gold)),
  fill(ui.IconItemNameUI.create(), icon => icon.setInfo(diamond, true, true, IconSize.SIZE80)),
  fill(ui.IconItemNameTitleUI.create(), icon => icon.setInfo({ ...diamond, desc_brief: '每日' } as never)),
  fill(ui.IconItemCostUI.create(), icon => icon.setInfo(gold, 6, 5)),
  fill(ui.IconItemCostUI.create(), icon => icon.setInfo(gold, 3, 5, true, IconSize.SIZE80)),
  fill(ui.IconItemRewardUI.create(), icon => {
    icon.setInfo(diamond)
    icon.callBackEffect = true
  }),
  fill(ui.IconItemUseUI.create(), icon => {
    icon.setInfo(item(12, 9), true)
    icon.setUseCount(2)
  }),
)

// --- equipment and units

const piece = (equipId: number, quality: number, suprior = 0) => ({
  itemclazz: ItemClazz.EQUIP,
  id: equipId,
  equipId,
  level: 42,
  talent_level: 0,
  quality,
  suprior,
  fixed_attr: [],
  random_attr: [],
  clone_attr: [],
})
const equips = tables.sEquipDataPool.getLines()
// Steps of 7 pick rows far apart, and the remainder keeps the index inside the table: with 50 rows
// the ninth icon would take row 56 % 50 = 6. The quality comes from the loop, 1 to 13, whatever
// the row says. An empty table would fail on `.id`.
section(
  'IconEquip: qualities 1 to 13, superior, look changed, empty slots, locked',
  ...Array.from({ length: 13 }, (_, index) =>
    fill(ui.IconEquipUI.create(), icon =>
      icon.setInfo(piece(equips[(index * 7) % equips.length]!.id, index + 1)),
    ),
  ),
  fill(ui.IconEquipUI.create(), icon => icon.setInfo(piece(equips[0]!.id, 5, 1), true, false, true, true)),
  ...[1, 2, 3, 9].map(slot =>
    fill(ui.IconEquipUI.create(), icon => {
      icon.setInfo(null)
      icon.setEquipType(slot)
    }),
  ),
  fill(ui.IconEquipUI.create(), icon => {
    icon.setInfo(null)
    icon.setLock(true, '40级解锁')
  }),
)

const fairies = tables.sFairyDataPool.getLines()
/**
 * `index` is a position in the table, not an id; the row's id goes into `tid`. A position past the
 * end throws while the sheet loads, and no later section would appear, so `fairy(12)` needs a
 * table of at least 13 rows.
 */
const fairy = (index: number, cur = false) => ({
  cfg: fairies[index]!,
  msg: { id: index, tid: fairies[index]!.id, level: 12, rank: 1, rank_attr: [], refund: [] },
  cur,
})
section(
  'IconFairy: usual, current, chosen, none',
  fill(ui.IconFairyUI.create(), icon => icon.setInfo(0, fairy(3), false)),
  fill(ui.IconFairyUI.create(), icon => icon.setInfo(1, fairy(7, true), false, true)),
  fill(ui.IconFairyUI.create(), icon => icon.setInfo(2, fairy(12), true)),
  fill(ui.IconFairyUI.create(), icon => icon.setChooseInfo(0, null, false)),
)

const runes = tables.sRuneDataPool.getLines()
section(
  'IconFuShi: states 0 to 3, dimmed, worn, with names',
  ...[0, 1, 2, 3].map(status =>
    fill(ui.IconFuShiUI.create(), icon => {
      icon.setJiHuStatus(status)
      // The status decides the rest as well: 0 and 1 get only the table row, while 2 and 3 also
      // get a rune of level 8. The fourth argument runs from 1 to 4.
      icon.setInfo(status > 1 ? { id: runes[status]!.id, level: 8 } : null, runes[status], true, status + 1)
      icon.showName(true)
    }),
  ),
  fill(ui.IconFuShiUI.create(), icon => {
    // `undefined` leaves out the fourth argument, so that the fifth can dim the icon.
    icon.setInfo(null, runes[5], true, undefined, true)
    icon.showName(true)
  }),
  fill(ui.IconFuShiUI.create(), icon => {
    icon.setJiHuStatus(RuneLook.OWNED)
    icon.setInfo({ id: runes[6]!.id, level: 3 })
    icon.setUsed(true)
    icon.showName(true)
  }),
)

/**
 * All five parts are of one kind: `servitor(3)` has the skin 3, 3, 3, 3, 3. Without an owner
 * `share_info` is undefined, which stands for the player's own. `never` fits whatever type the
 * icon asks for.
 */
const servitor = (part: number, owner?: string) =>
  ({ conf_id: 4, level: 20, skin: Array(5).fill(part), share_info: owner && { owner } }) as never
/**
 * Rows by position again. The `!` checks nothing at run time: with fewer than seven wings a
 * `setInfo` below would get undefined.
 */
const wings = tables.sWingsSkinDataPool.getLines()
section(
  'IconShiMo: own, shared. IconWing: usual, chosen, worn, locked, none',
  fill(ui.IconShiMoUI.create(), icon => icon.setInfo(servitor(3))),
  fill(ui.IconShiMoUI.create(), icon => icon.setInfo(servitor(7, '星野'))),
  fill(ui.IconWingUI.create(), icon => icon.setInfo(wings[1]!)),
  fill(ui.IconWingUI.create(), icon => {
    icon.setInfo(wings[3]!)
    icon.setSelected(true)
  }),
  fill(ui.IconWingUI.create(), icon => {
    icon.setInfo(wings[5]!)
    icon.setUsed(true)
  }),
  fill(ui.IconWingUI.create(), icon => {
    icon.setInfo(wings[6]!)
    icon.setLock(true)
  }),
  fill(ui.IconWingUI.create(), icon => icon.setInfo(null)),
)

const finds = tables.sTreasureDataPool.getLines()
const portraits = tables.sPortraitDataPool.getLines()
// `hold` and `cur` belong to the entry, while being chosen is the last argument. The two handbook
// entries differ in `record`, an empty object against `null`. The last portrait is at position 45,
// so that table needs 46 rows.
section(
  'IconArtifact: slot, handbook. IconTouXiang: held, chosen, worn, missing',
  fill(ui.IconArtifactUI.create(), icon => icon.setInfo(0, { cfg: finds[4]! })),
  fill(ui.IconArtifactUI.create(), icon => icon.setBookInfo(0, { cfg: finds[9]!, record: {} })),
  fill(ui.IconArtifactUI.create(), icon => icon.setBookInfo(0, { cfg: finds[12]!, record: null })),
  fill(ui.IconTouXiangUI.create(), icon =>
    icon.setInfo(0, { data: portraits[2]!, hold: true, cur: false }, false),
  ),
  fill(ui.IconTouXiangUI.create(), icon =>
    icon.setInfo(0, { data: portraits[9]!, hold: true, cur: false }, true),
  ),
  fill(ui.IconTouXiangUI.create(), icon =>
    icon.setInfo(0, { data: portraits[30]!, hold: true, cur: true }, false),
  ),
  fill(ui.IconTouXiangUI.create(), icon =>
    icon.setInfo(0, { data: portraits[45]!, hold: false, cur: false }, false),
  ),
)

// --- players

const player = (avatar: number, level: number) => ({
  ...GData.myUserInfoPool.getSelfPlayerAvatar(),
  avatar: String(avatar),
  level,
})
// `player` starts from the player's own avatar and then overrides picture and level, so the spread
// has to come first. The levels here are 5, 45, 85 and 125.
section(
  'PlayerHeadComp, PlayerTitleComp',
  ...[3, 12, 105, 207].map((avatar, index) =>
    fill(ui.PlayerHeadCompUI.create(), head => head.setInfo(player(avatar, 5 + index * 40))),
  ),
  fill(ui.PlayerTitleCompUI.create(), title => title.setInfo(5)),
  fill(ui.PlayerTitleCompUI.create(), title => title.setInfo(9, TitleSize.SIZE70)),
)

// --- counters

const own = (id: number) => GData.myUserInfoPool.getRes(id)
const cost = (
  show: (view: ReturnType<typeof ui.ResInfoCostUI.create>) => void,
  mode = ResInfoShowMode.SHOW_COST,
) =>
  fill(ui.ResInfoCostUI.create(), view => {
    // The mode is set before `show` fills the counter. Costs are the default; the plain amounts in
    // the section below ask for SHOW_NUM.
    view.setShowMode(mode)
    show(view)
  })
section(
  'ResInfo, ResInfoCost',
  fill(ui.ResInfoUI.create(), view => view.setInfo(own(ResType.GOLD))),
  fill(ui.ResInfoUI.create(), view => view.setInfo(own(ResType.DIAMOND))),
  ui.ResInfoUI.create(),
  cost(view => view.setInfo(own(ResType.GOLD)), ResInfoShowMode.SHOW_NUM),
  cost(view => view.setInfo(own(ResType.GOLD), false, false, true, true), ResInfoShowMode.SHOW_NUM),
  cost(view => view.setInfo(own(ResType.DIAMOND), true), ResInfoShowMode.SHOW_NUM),
  cost(view => view.setInfoItem(diamond)),
  cost(view => view.setInfoItem(item(ResType.DIAMOND, 9000))),
  cost(view => view.setInfoItem(item(ResType.DIAMOND, 0))),
  cost(view => view.setInfoItem(item(12, 5), 5)),
  cost(view => view.setInfoItem(item(12, 3), 5, false, false)),
  cost(view => view.setInfoItemShop(item(ResType.DIAMOND, 150), 3)),
)
