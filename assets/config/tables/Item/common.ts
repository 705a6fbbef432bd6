/*
 * Defines the common items, keyed by item id, and converts the compact lines into table rows.
 * Descriptions that mention experience or saved time take their numbers from the Config tables, so
 * a changed rule also changes the text. `from` turns the names of an item's sources into the
 * `getway` value, and the `WayName` type lets the compiler reject a misspelled source.
 */
import { from, type WayName } from '../../ways'
import rules from '../Config/common'
import unitRules from '../Config/units'

/**
 * The values are told apart by position alone, so name and icon, both strings, can be swapped
 * without a type error. `red_check` may be left out and then becomes an empty list.
 */
type Line = [
  name: string,
  icon: string,
  quality: number,
  sources: WayName[],
  desc: string,
  red_check?: number[],
]

/** When the count changes, 0 raises the general event, 5 updates the arena, and 12 the raw stones. */
const arena = [0, 5]
const rawStones = [0, 12]

/**
 * Taken by row order, not by item id: the rows for items 13, 14 and 15 give 50, 200 and 1000.
 * Reordering the rows of rule 40 would put wrong numbers into the descriptions of these three
 * foods.
 */
const [candy, cake, feast] = unitRules[40].map(([, experience]) => experience)
/**
 * Second value of the first row of rule 30, in seconds, because the hourglass text divides it by
 * 60. A value of 300 would read as 5 minutes; one that isn't a multiple of 60 would show a
 * fraction. If the row were absent, loading this module would throw.
 */
const saved = rules[30][0]![1]!

/**
 * Other tables refer to these keys, for example rule 40 to the foods 13 to 15 and rule 62 to the
 * gem dust 25, so an existing item must keep its number. Gaps between the numbers are harmless,
 * since nothing here counts positions.
 */
const items: Record<number, Line> = {
  1: ['金币', 'gold', 2, ['gold', 'summon', 'adventure'], '闪闪发亮的金币，冒险者的好朋友。'],
  2: ['钻石', 'diamond', 5, ['diamonds', 'quests', 'stageQuests', 'arena'], '珍贵的钻石，在商店里几乎什么都能换到。'],
  3: ['经验', 'experience', 3, ['summon', 'adventure'], '冒险途中的收获，积攒足够便能升级。'],
  4: [
    '星砂',
    'starsand',
    4,
    ['quests', 'shop', 'adventure', 'territory'],
    '坠落星辰化成的细砂，撒入魔法阵可以召唤装备。',
  ],
  5: ['挑战券', 'ticket', 3, ['shop', 'summon', 'quests'], '竞技场的入场凭证，每次挑战消耗一张。', arena],
  6: ['火羽', 'fireFeather', 3, ['wildBoss', 'shop'], '带着余温的羽毛，翅膀升级的材料。'],
  7: ['凤凰羽', 'phoenixFeather', 5, ['legionBoss', 'shop'], '凤凰涅槃时留下的尾羽，翅膀升阶的材料。'],
  8: ['水滴石', 'dropStone', 4, ['tower', 'shop'], '千年水滴凝成的灵石，用于翅膀附灵。'],
  10: ['封印之证', 'sealMark', 4, ['seal'], '镇压魔王的证明，可以在封印商店兑换宝物。'],
  11: ['金叶子', 'goldLeaf', 4, ['territory', 'shop'], '农夫们最认可的酬劳，用于雇佣新的农夫。'],
  12: ['精灵之心', 'servitorHeart', 5, ['release', 'shop'], '精灵留下的羁绊结晶，用于精灵升阶。'],
  13: ['星星糖', 'starCandy', 2, ['adventure', 'shop'], `精灵爱吃的小糖果，每颗带来${candy}点经验。`],
  14: ['蜂蜜蛋糕', 'honeyCake', 3, ['wildBoss', 'shop'], `松软的蜂蜜蛋糕，每块为精灵带来${cake}点经验。`],
  15: ['精灵盛宴', 'feast', 5, ['legionBoss', 'shop'], `一桌丰盛的宴席，为精灵带来${feast}点经验。`],
  16: ['加速沙漏', 'hourglass', 4, ['shop', 'adventure'], `让时间走得更快，每个可以缩短${saved / 60}分钟的等待。`],
  17: ['灵宠石', 'fairyStone', 4, ['releaseFairy', 'quests', 'shop'], '凝聚着灵气的石头，用于宠物升阶。'],
  18: ['龙鳞', 'dragonScale', 4, ['labor', 'wildBoss', 'legionBoss'], '宠物们打工时捡回来的龙鳞，用于宠物升级。'],
  19: ['唤宠铃', 'fairyBell', 4, ['wildBoss', 'shop', 'eggChances'], '清脆的铃声能引来新的宠物蛋。'],
  20: ['赤焰原石', 'stoneFire', 3, ['wildBoss', 'shop'], '触手温热的原石，打开后也许藏着宝石。', rawStones],
  21: ['沧海原石', 'stoneSea', 3, ['wildBoss', 'shop'], '能听见潮声的原石，打开后也许藏着宝石。', rawStones],
  22: ['翠风原石', 'stoneWind', 3, ['wildBoss', 'shop'], '轻如落叶的原石，打开后也许藏着宝石。', rawStones],
  23: [
    '曜光原石',
    'stoneLight',
    4,
    ['wildBoss', 'shop'],
    '在夜里发光的原石，打开后也许藏着宝石。',
    rawStones,
  ],
  24: ['幽夜原石', 'stoneNight', 4, ['wildBoss', 'shop'], '吞没光线的原石，打开后也许藏着宝石。', rawStones],
  25: ['宝石尘', 'gemDust', 3, ['stones', 'territory', 'shop'], '切割原石时落下的粉尘，可以在宝石商店换取宝石。'],
  26: ['宝石精华', 'gemEssence', 5, ['stones', 'events'], '宝石中最纯净的部分，用于兑换稀有图纸。'],
  27: ['宝石碎晶', 'gemShard', 4, ['stones', 'shop'], '破碎的宝石晶体，用于兑换图纸。'],
  28: ['勇气值', 'courage', 4, ['dig'], '勇者挖宝活动中，每次挖掘都需要勇气。'],
  29: ['雷霆符', 'thunderCharm', 5, ['sealShop', 'seal'], '召来天雷的符咒，可以直接击败封印之地的一个敌人。'],
  30: ['改名卡', 'nameCard', 3, ['shop'], '写下新的名字，开始新的故事。'],
  31: ['无尽之息', 'endlessBreath', 4, ['tower'], '无尽之塔中流动的气息，可以在无尽商店兑换宝物。'],
  33: ['战令经验', 'passPoint', 4, ['pass'], '完成卷轴任务获得，积累后提升战令等级。'],
  35: ['矿工号角', 'minerHorn', 4, ['mineTasks', 'minePacks'], '吹响号角，矿场里的精灵会挖得更快。'],
  36: ['森林钥匙', 'forestKey', 5, ['shop'], '带着苔藓的钥匙，用于打开森林宝盒。'],
  51: ['地图碎片', 'mapPiece', 3, ['regrowth', 'treasureShop', 'shop'], '残缺的藏宝图，每次寻宝都要用到。'],
  52: ['银币', 'silver', 3, ['treasure'], '古老王国的银币，用于扩建宝库。'],
  53: ['宝藏币', 'treasureCoin', 4, ['treasure', 'treasureShop'], '刻着罗盘的钱币，用于升级寻宝工具。'],
  54: ['订单重置券', 'orderTicket', 3, ['treasureShop'], '重置一个寻宝订单。'],
  55: ['订单刷新券', 'ordersTicket', 4, ['treasureShop'], '刷新全部寻宝订单。'],
  56: ['工匠锤', 'craftHammer', 4, ['treasureShop', 'treasure', 'shop'], '工匠惯用的小锤，用于重铸寻宝工具。'],
  97: ['游园券', 'gardenTicket', 4, ['garden'], '宠物花园活动的抽奖券。'],
  98: ['森林精华', 'forestEssence', 4, ['garden'], '宠物们在花园里采集的精华，决定活动排名。'],
  99: ['矿工口粮', 'minerFood', 3, ['mineTasks', 'minePacks'], '精灵矿工出发前要吃饱，每次派遣都会消耗。'],
  101: ['星矿', 'starOre', 4, ['mine'], '精灵矿场出产的矿石，用于活动抽奖。'],
  102: ['龙骨币', 'boneCoin', 4, ['dig'], '深埋地下的古币，用于勇者挖宝活动抽奖。'],
  999: ['代金券', 'voucher', 5, ['vouchers'], '购买礼包时可以抵用现金，一张抵一元。'],
}

/**
 * `Object.entries` yields integer keys in ascending order, wherever an item stands in the list
 * above. The default applies just to a missing `red_check`; given lists pass through unchanged,
 * and the same array is shared by all five raw stones.
 */
export default Object.fromEntries(
  Object.entries(items).map(([id, [name, icon, quality, sources, desc, red_check = []]]) => [
    id,
    { name, icon, quality, getway: from(...sources), desc, red_check },
  ]),
)
