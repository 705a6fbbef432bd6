/** Figures, buttons and the small parts that screens are made of. */
import * as ui from '#gen/ui/Common'
import { ResInfoShowMode } from '../../src/common/icons/ResInfoCost'
import { PvpUnitSkinAdapter } from '../../src/common/looks/PvpUnitSkinAdapter'
import { ShiMoSkinAdapter } from '../../src/common/looks/ShiMoSkinAdapter'
import { SkinDir } from '../../src/core/SkinAdapter'
import { type Button, Component, type ProgressBar } from '../../src/engine/ui'
import { ResType } from '../../src/tables'
import { fill, section } from './commonSheet'

// --- figures

function figure(name: string, rootNode: Component) {
  const box = new Component()
  box.element.className = 'ui figure'
  box.element.innerHTML = `<p>${name}</p>`
  // Setting `innerHTML` throws away earlier children, so the figure's element goes in afterwards,
  // in front of the caption.
  box.element.prepend(rootNode.element)
  return box
}
const skin = { weapon: 108, armor: 205, shield: 906, fashion: 0, wing_level: 1, wing_skin: 4, fairy: 3 }
const heroes = [
  skin,
  { ...skin, fashion: 2, fairy: 0 },
  { ...skin, weapon: 0, armor: 0, shield: 0, wing_level: 0, fairy: 0 },
]
const looks = heroes.map(record => fill(new PvpUnitSkinAdapter(), look => look.setPlayerSkin(record)))
looks[1]!.setOrientation(SkinDir.LEFT)
const servitors = [
  [1, 2, 3, 4, 5],
  [7, 7, 7, 7, 7],
  [12, 12, 0, 0, 6],
].map(parts => fill(new ShiMoSkinAdapter(), look => look.setSkin(parts)))
servitors[2]!.setGray(true)
for (const look of looks) look.setScale(0.6)
// Captions go by position: the three heroes first, then the three servitors. A figure added to
// either list shifts the captions after it and needs one of its own, or the last would read
// `undefined`. `on` returns the box, which becomes part of the section.
section(
  'PvpUnitSkinAdapter, ShiMoSkinAdapter: a tap attacks',
  ...[...looks, ...servitors].map((look, index) =>
    figure(['usual', 'fashion, left', 'bare', 'usual', 'of one kind', 'grey'][index]!, look.rootNode).on(
      'tap',
      () => look.playAtk(),
    ),
  ),
)

// --- parts of the display layer

const rest = (start: string) =>
  Object.entries(ui)
    .filter(([name]) => name.startsWith(start))
    .map(([, view]) => (view as unknown as { create(): Component }).create())
/**
 * Found by the start of their names in the generated module, so a new `btn_` or `tab_` component
 * appears without a change here.
 */
const buttons = [...rest('btn_'), ...rest('tab_')] as Button[]
for (const [index, button] of buttons.entries()) {
  if (!button.icon) button.icon = 'ui://IconCommon/diamond'
  const dot = button.getChild('img_red')
  // Dots show on buttons 0, 4, 8 and so on; a button without `img_red` is skipped.
  if (dot) dot.visible = index % 4 === 0
}
/**
 * A button of its own, so that the yellow one among `buttons` keeps its colour.
 */
const grey = ui.btn_yellowUI.create()
grey.grayed = true
const bars = rest('progress_') as ProgressBar[]
for (const bar of bars) bar.value = 64
const cells = fill(ui.ProgressGridCompUI.create(), bar => {
  // The limit is set before the progress: 3 of 5 here, 17 of 30 below. The bar of ten gets
  // progress alone.
  bar.setMax(5)
  bar.setProgress(3)
})
const manyCells = fill(ui.ProgressGridCompUI.create(), bar => {
  bar.setMax(30)
  bar.setProgress(17)
})
const tenCells = fill(ui.ProgressGird10CompUI.create(), bar => bar.setProgress(7))
section('Buttons, tabs, bars', ...buttons, grey, ...bars, cells, manyCells, tenCells)
section('Stars', ui.IconItemStarUI.create(), ui.IconEquipStarCompUI.create())

const dialog = ui.DJJCostPanelUI.create()
// The same order as for the counters in common.ts: first the mode, then the item.
for (const amount of [dialog.nd_item, dialog.nd_cost]) amount.setShowMode(ResInfoShowMode.SHOW_NUM)
dialog.nd_item.setInfoItem({ itemclazz: 1, itemid: ResType.DDJ, count: 20 })
dialog.nd_cost.setInfoItem({ itemclazz: 1, itemid: ResType.DDJ, count: 6 })
section('The voucher dialog', dialog)
