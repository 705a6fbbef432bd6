/**
 * Builds the treasure maps and their artifacts from compact tuples, giving ids by position. Each
 * tuple's `kind` is a number: 1 to 4 point into `keptKinds`, counted from 1, while 5 and 6 are the
 * two constants below it. Only artifacts of the first four kinds carry an attribute; the others
 * have 0 there. `treasureMaps` keeps the artifacts grouped by map, and `finds` is the same data as
 * one flat list.
 */
type Line = [name: string, icon: string, quality: number, kind: number, attribute: number]

/** Types that have slots in the treasure house, numbered from 1. */
export const keptKinds = ['晶石', '植物', '珍宝', '遗物']
/** Types that are only sold. */
const sundries = 5
/**
 * Follows directly after `sundries`, so a fifth name in `keptKinds` would clash with 5 unless both
 * constants move up.
 */
const collectible = 6

/** The artifacts of each map: two of every type with slots, and two others. */
const maps: { name: string; finds: Line[] }[] = [
  {
    name: '月影森林',
    finds: [
      ['千年琥珀', 'amber', 3, 1, 1],
      ['月光石', 'moonstone', 4, 1, 2],
      ['荧光蘑菇', 'glowMushroom', 2, 2, 3],
      ['不谢之花', 'everflower', 5, 2, 6],
      ['露珠项链', 'dewNecklace', 3, 3, 1],
      ['精灵王的指环', 'elfRing', 5, 3, 22],
      ['猎人的短弓', 'bow', 2, 4, 2],
      ['占星师日记', 'starDiary', 4, 4, 7],
      ['破旧的陶罐', 'oldJar', 1, sundries, 0],
      ['树皮手抄本', 'barkBook', 2, collectible, 0],
    ],
  },
  {
    name: '黄沙王城',
    finds: [
      ['沙漠玫瑰石', 'desertRose', 3, 1, 1],
      ['太阳石', 'sunstone', 5, 1, 23],
      ['开花的仙人掌', 'cactus', 3, 2, 3],
      ['千年沉香木', 'agarwood', 4, 2, 2],
      ['圣甲虫胸针', 'scarab', 3, 3, 3],
      ['黄金面具', 'goldMask', 6, 3, 22],
      ['卫兵长矛', 'guardSpear', 3, 4, 2],
      ['亡者之书', 'deadBook', 5, 4, 8],
      ['空酒壶', 'emptyJug', 1, sundries, 0],
      ['残破的石板', 'tablet', 2, collectible, 0],
    ],
  },
  {
    name: '沉船海湾',
    finds: [
      ['潮汐石', 'tidestone', 3, 1, 3],
      ['人鱼之泪', 'mermaidTear', 6, 1, 9],
      ['会唱歌的海藻', 'seaweed', 3, 2, 1],
      ['海底月见草', 'seaFlower', 4, 2, 7],
      ['珍珠耳坠', 'pearls', 4, 3, 1],
      ['女王的王冠', 'queenCrown', 5, 3, 24],
      ['船长的航海图', 'seaChart', 3, 4, 2],
      ['海神三叉戟', 'seaTrident', 6, 4, 23],
      ['锈船锚', 'oldAnchor', 1, sundries, 0],
      ['漂流瓶里的诗', 'bottlePoem', 2, collectible, 0],
    ],
  },
  {
    name: '霜龙冰原',
    finds: [
      ['永冻冰晶', 'frostCrystal', 3, 1, 3],
      ['极光石', 'auroraStone', 5, 1, 24],
      ['霜莓枝', 'frostBerry', 3, 2, 2],
      ['冰原雪莲', 'snowLotus', 5, 2, 7],
      ['白狼牙项链', 'fangNecklace', 4, 3, 1],
      ['冰后权杖', 'iceScepter', 6, 3, 23],
      ['猎龙者的号角', 'hunterHorn', 3, 4, 2],
      ['封冻的龙蛋', 'frozenEgg', 4, 4, 22],
      ['单只雪靴', 'snowBoot', 2, sundries, 0],
      ['雪人的日记', 'snowDiary', 2, collectible, 0],
    ],
  },
  {
    name: '云海浮岛',
    finds: [
      ['浮空石', 'floatStone', 3, 1, 1],
      ['雷云石', 'thunderStone', 5, 1, 8],
      ['云絮花', 'cloudFlower', 4, 2, 1],
      ['摘星藤', 'starVine', 4, 2, 3],
      ['风铃耳环', 'bellEarrings', 3, 3, 2],
      ['天空之翼', 'skyWing', 6, 3, 25],
      ['旧星图', 'oldStarChart', 3, 4, 3],
      ['风神的竖琴', 'windHarp', 6, 4, 22],
      ['断线的风筝', 'lostKite', 2, sundries, 0],
      ['飞鸟带来的信', 'birdLetter', 2, collectible, 0],
    ],
  },
  {
    name: '熔火矮人城',
    finds: [
      ['熔心石', 'magmaStone', 3, 1, 2],
      ['火焰钻石', 'fireDiamond', 6, 1, 23],
      ['炭火菇', 'emberMushroom', 3, 2, 1],
      ['不灭火莲', 'fireLotus', 5, 2, 6],
      ['矮人王的酒杯', 'dwarfGoblet', 3, 3, 3],
      ['秘银头冠', 'mithrilCrown', 6, 3, 24],
      ['符文战锤', 'runeHammer', 4, 4, 2],
      ['远古齿轮', 'ancientGear', 5, 4, 9],
      ['生锈的矿灯', 'rustyLamp', 2, sundries, 0],
      ['烧焦的账本', 'burntLedger', 2, collectible, 0],
    ],
  },
]

/**
 * An artifact's id is its map number times 100 plus its place from 1: 火焰钻石, second on the sixth
 * map, gets 602. Reordering maps or artifacts therefore changes ids, and a map can hold at most 99
 * before its ids run into the next hundred.
 */
export const treasureMaps = maps.map(({ name, finds }, index) => ({
  id: index + 1,
  name,
  finds: finds.map(([find, icon, quality, kind, attribute], place) => ({
    id: (index + 1) * 100 + place + 1,
    name: find,
    icon,
    quality,
    kind,
    attribute,
  })),
}))

/**
 * Holds the very objects that are in `treasureMaps`, not copies, so changing one here changes it
 * there too. Ids ascend, from 101 to 610, with gaps between maps, so an id can't serve as an
 * index.
 */
export const finds = treasureMaps.flatMap(map => map.finds)
