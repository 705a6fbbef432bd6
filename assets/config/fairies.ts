type Line = [name: string, quality: number, special: number]

/**
 * Each fairy has one fighting attribute. Saved data and figures refer to fairies by number, so add new ones at the end.
 */
const lines: Line[] = [
  ['糯米', 2, 6],
  ['棉花兔', 2, 7],
  ['小柑橘', 2, 8],
  ['蜂蜜熊', 2, 10],
  ['嫩芽', 3, 6],
  ['向日蝶', 3, 9],
  ['梦独角', 3, 11],
  ['火苗苗', 3, 8],
  ['夜空猫', 4, 7],
  ['冰晶兔', 4, 11],
  ['月光狐', 4, 9],
  ['翡翠蝶', 4, 10],
  ['樱之角兽', 5, 6],
  ['蜜桃花灵', 5, 8],
  ['极光炎灵', 6, 9],
  ['晨曦圣兽', 6, 7],
]

export const fairies = lines.map(([name, quality, special], index) => ({ id: index + 1, name, quality, special }))

export const fairyQualities = [2, 3, 4, 5, 6]

export const ofQuality = (quality: number) => fairies.filter(fairy => fairy.quality === quality)
