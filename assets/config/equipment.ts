/** First part of a piece's name, by quality. */
const makers = ['旅人', '猎户', '白银', '月影', '赤焰', '龙牙', '苍穹', '永夜', '星环']

/** The slots: icon name, prefix of the hero's figure part, and names of the nine pieces. */
const slots: [icon: string, look: string, pieces: string[]][] = [
  ['weapon', 'weapon', ['短匕', '碎刃剑', '利斧', '阔剑', '法杖', '太刀', '水晶杖', '雷锤', '三叉戟']],
  ['armor', 'skin', ['布衣', '皮甲', '锁子甲', '长袍', '胸甲', '鳞甲', '法袍', '夜行衣', '圣铠']],
  ['hat', '', ['草帽', '皮帽', '铁盔', '尖帽', '战盔', '角盔', '羽冠', '兜帽', '王冠']],
  ['shoes', '', ['草鞋', '皮靴', '铁靴', '软靴', '战靴', '龙鳞靴', '飞羽靴', '影步靴', '星辰靴']],
  ['necklace', '', ['木坠', '骨链', '银链', '月石坠', '红玉坠', '龙牙链', '翡翠链', '夜珠链', '星辉坠']],
  ['bracelet', '', ['草环', '铜环', '银环', '玉环', '火纹环', '龙骨环', '天青环', '黑曜环', '星轨环']],
  ['ring', '', ['木戒', '铜戒', '银戒', '月光戒', '烈焰戒', '龙眼戒', '晴空戒', '暗影戒', '星核戒']],
  ['belt', '', ['麻绳', '皮带', '扣带', '锦带', '战带', '龙筋带', '云纹带', '夜纹带', '星纹带']],
  ['shield', 'dun', ['圆盾', '铁盾', '十字盾', '木盾', '心盾', '方盾', '龙盾', '火盾', '魔眼盾']],
  ['bracer', '', ['布护腕', '皮护腕', '铁护腕', '绸护腕', '炎护腕', '龙护腕', '风护腕', '影护腕', '星护腕']],
  ['glove', '', ['布手套', '皮手套', '铁手套', '丝手套', '炎手套', '龙爪手套', '风手套', '影手套', '星手套']],
  [
    'pauldron',
    '',
    ['布肩垫', '皮护肩', '铁护肩', '轻护肩', '炎护肩', '龙鳞护肩', '羽翼护肩', '影护肩', '星护肩'],
  ],
]

/** Bodies of the hero that match the names of the nine pieces. */
const armour = [1, 2, 5, 3, 8, 6, 9, 7, 11]

/** Leaves out the first part if it shares a character with the piece's own name, to avoid names such as 龙牙龙牙链. */
const nameOf = (maker: string, piece: string) =>
  [...maker].some(letter => piece.includes(letter)) ? piece : maker + piece

export const equipmentId = (slot: number, quality: number) => slot * 100 + quality

/** One piece for each slot and quality. */
export const equipment = slots.flatMap(([icon, look, pieces], index) =>
  pieces.map((piece, place) => {
    const quality = place + 1
    return {
      id: equipmentId(index + 1, quality),
      name: nameOf(makers[place]!, piece),
      icon: `${icon}${quality}`,
      quality,
      buwei: index + 1,
      avatar: look ? `${look}${look === 'skin' ? armour[place] : quality}` : '-1',
    }
  }),
)
