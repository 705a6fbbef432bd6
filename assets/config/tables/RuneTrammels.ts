/**
 * Expands each rune bond into six rows keyed `bond_level`, with the rune levels it demands and the
 * attribute it grants. Bond numbers come from the position in `bonds`, so a new bond belongs at
 * the end.
 */
type Line = [name: string, quality: number, runes: number[], desc: string, attribute: number, value: number]

/** Each level of a bond requires higher rune levels, and adds `value` once more. */
const bonds: Line[] = [
  ['晨间森林', 3, [2, 3], '露珠滋润藤蔓，', 1, 400],
  ['云开见日', 3, [1, 4], '火光穿过云层，', 2, 80],
  ['冰火两重', 4, [1, 6], '冰与火同时降临，', 26, 200],
  ['风起云涌', 4, [4, 8], '疾风卷动流云，', 9, 100],
  ['雷劈不动', 4, [5, 7], '惊雷也撼动不了磐石，', 3, 90],
  ['龙腾九霄', 5, [5, 9], '乘着雷电飞翔的巨龙，', 11, 120],
  ['日月同辉', 5, [10, 11], '月影与圣光交相辉映，', 22, 250],
  ['星环共鸣', 6, [9, 10, 12], '星环回应了呼唤，', 23, 300],
]
const levels = 6

/**
 * Level 2 of the first bond, key `1_2`, needs runes 2 and 3 at level 6 and gives 800; level 6
 * needs 26 and gives 2400.
 */
export default Object.fromEntries(
  bonds.flatMap(([name, quality, runes, desc, attribute, value], index) =>
    Array.from({ length: levels }, (_, place) => [
      `${index + 1}_${place + 1}`,
      {
        name,
        desc,
        group: index + 1,
        quality,
        combination: runes.map(rune => [rune, place * 5 + 1]),
        attr: [[attribute, value * (place + 1)]],
      },
    ]),
  ),
)
