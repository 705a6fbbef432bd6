type Line = [name: string, icon: string, quality: number, kind: number, attribute: number]

/** Kinds 1 to 4 have a place in the treasure house: weapons, jewels, books, wonders of nature. */
const trinket = 5

/** What lies on each map: two of every kind, and two trinkets that are only sold. */
const maps: { name: string; finds: Line[] }[] = [
  {
    name: '月影森林',
    finds: [
      ['猎人的短弓', 'bow', 2, 1, 2],
      ['月牙弯刀', 'sickle', 4, 1, 2],
      ['露珠项链', 'dewNecklace', 3, 2, 1],
      ['精灵王的指环', 'elfRing', 5, 2, 22],
      ['树皮手抄本', 'barkBook', 2, 3, 3],
      ['占星师日记', 'starDiary', 4, 3, 4],
      ['千年琥珀', 'amber', 3, 4, 1],
      ['不谢之花', 'everflower', 5, 4, 6],
      ['破旧的陶罐', 'oldJar', 1, trinket, 0],
      ['生锈的铃铛', 'rustyBell', 2, trinket, 0],
    ],
  },
  {
    name: '黄沙王城',
    finds: [
      ['卫兵长矛', 'guardSpear', 3, 1, 2],
      ['太阳王之剑', 'sunSword', 5, 1, 23],
      ['圣甲虫胸针', 'scarab', 3, 2, 3],
      ['黄金面具', 'goldMask', 6, 2, 22],
      ['残破的石板', 'tablet', 3, 3, 3],
      ['亡者之书', 'deadBook', 5, 3, 8],
      ['沙漠玫瑰石', 'desertRose', 3, 4, 1],
      ['古兽头骨', 'beastSkull', 4, 4, 2],
      ['空酒壶', 'emptyJug', 1, trinket, 0],
      ['褪色的地毯', 'oldRug', 2, trinket, 0],
    ],
  },
  {
    name: '沉船海湾',
    finds: [
      ['海盗佩刀', 'pirateBlade', 3, 1, 2],
      ['海神三叉戟', 'seaTrident', 6, 1, 23],
      ['珍珠耳坠', 'pearls', 4, 2, 1],
      ['女王的王冠', 'queenCrown', 5, 2, 24],
      ['船长的航海图', 'seaChart', 3, 3, 4],
      ['漂流瓶里的诗', 'bottlePoem', 4, 3, 7],
      ['鹦鹉螺化石', 'nautilus', 4, 4, 3],
      ['人鱼之泪', 'mermaidTear', 6, 4, 9],
      ['锈船锚', 'oldAnchor', 1, trinket, 0],
      ['航海罗盘残件', 'brokenCompass', 2, trinket, 0],
    ],
  },
]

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

export const finds = treasureMaps.flatMap(map => map.finds)
