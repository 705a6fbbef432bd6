import type { GoalName } from '../../src/tables/goals'

export interface Lesson {
  /** The lesson starts with the first main quest for this goal. `count` and `param` choose a later one. */
  quest: GoalName
  count?: number
  param?: number
  /** Words of the circle's spirit before the fingers appear. */
  says: string[]
  /**
   * Controls that a finger points at, one after the other. Each is a path: the panel, then the names of the children.
   */
  fingers: string[]
  /** Steps after which the progress is saved. The lesson then continues behind them, so that nobody pays twice. */
  saved?: string[]
  /** Only the first lesson can't be skipped. */
  isNeeded?: true
}

const home = 'MainHUDPanel'
const bar = `${home}#nd_rd`
const summon = `${bar}#btn_zhaohuan`
const quest = `${bar}#nd_maintask`
const wear = 'MoFaZhenEquipGetPanel#nd_getcomp#btn_confirm'
/** An entry in a menu of the home screen, by its id. */
const entry = (id: number) => `${home}#nd_entry#${id}`
const field = (id: number) => [`${bar}#btn_yewai`, entry(id)]
const challenge = (id: number) => [`${bar}#btn_tiaozhan`, entry(id)]
const beside = (id: number) => `${bar}#nd_equipshow#btn_lilian${id}`

const all: Record<number, Lesson> = {
  10: {
    quest: 'summon',
    says: [
      '冒险者，你终于醒了！我是住在魔法阵里的精灵。',
      '星环破碎之后，各地的魔物都躁动起来。要找回碎片，你得先有一身像样的装备。',
      '把[color=#b4690e]星砂[/color]撒进魔法阵，星光就会把装备送到你身边。来试试吧！',
    ],
    // The piece is the player's fifth, which also completes the next quest: both are claimed.
    fingers: [summon, wear, quest, quest],
    saved: [summon, wear],
    isNeeded: true,
  },
  20: {
    quest: 'takeMail',
    says: ['有你的信！里面装着旅费。'],
    fingers: [quest, 'MailPanel#btn_lingqu'],
  },
  30: {
    quest: 'stage',
    says: ['装备齐了，就去冒险吧！每过一关都有奖励。'],
    fingers: [`${bar}#btn_maoxian`, 'MaoXianPanel#btn_tiaozhan'],
  },
  40: {
    quest: 'circleLevel',
    says: ['用金币给魔法阵充能，升级后会送来更好的装备。'],
    fingers: [`${bar}#btn_mofazhen`, 'MoFaZhenLevelUpPanel#btn_buy'],
  },
  50: {
    quest: 'recruit',
    says: ['精灵上阵后会把力量借给你。去招一位伙伴吧！'],
    fingers: [
      `${bar}#btn_shimo`,
      'ShiMoPanel#btn_zhaomu',
      'ShiMoPanel#nd_get#ls_high#0',
      'ShiMoZhaoMuPanel#btn_zhaomu',
    ],
  },
  60: {
    quest: 'servitorsInTeam',
    says: ['让新伙伴上阵吧。'],
    fingers: [`${bar}#btn_shimo`, 'ShiMoPanel#nd_opt#ls_shimo#0', 'ShiMoUsePanel#btn_use'],
  },
  70: {
    quest: 'level',
    count: 5,
    says: ['手累了吗？自动召唤会留下好装备，卖掉其余的。'],
    fingers: [`${bar}#btn_auto`, 'AutoSummonPanel#btn_start'],
  },
  80: {
    quest: 'fightWildBoss',
    says: ['野外首领打败一次，以后每天都能扫荡。'],
    fingers: challenge(7),
  },
  90: {
    quest: 'fightArena',
    says: ['竞技场里有别的冒险者。赢了，名次就会上升。'],
    fingers: [...challenge(6), 'JJCMainPanel#btn_fight'],
  },
  100: {
    quest: 'hatch',
    says: ['孵一颗宠物蛋吧，宠物会一直陪在你身边。'],
    fingers: [beside(2), 'FairyPanel#btn_enter', 'FairyMainPanel#btn_fudan'],
  },

  110: {
    quest: 'gather',
    says: ['这片领地归你了。派人去采集，坐着也有收获。'],
    fingers: [...field(5), 'LingDiPanel#nd_res0#nd_res', 'LingDiResGetPanel#btn_caiji'],
  },
  120: {
    quest: 'wingLevel',
    says: ['你的翅膀长出来了！羽毛越丰满，你就越强。'],
    fingers: [beside(0)],
  },
  130: { quest: 'cutStone', says: ['原石里藏着宝贝。打开一个看看吧！'], fingers: field(3) },
  140: { quest: 'findTreasure', says: ['带上地图，去寻宝吧！'], fingers: [beside(4)] },
  150: {
    quest: 'inLegion',
    says: ['一个人走得快，一群人走得远。去找一个军团吧！'],
    fingers: [
      ...field(4),
      'JunTuanPanel#nd_juntuaninit#btn_jiaru',
      'JunTuanListPanel#ls_juntuan#0#btn_shenqing',
    ],
  },
  160: { quest: 'runes', says: ['符石会在战斗中助你一臂之力。'], fingers: [beside(1)] },
  170: { quest: 'gemsSet', says: ['把宝石镶好，每一颗都会让你更强。'], fingers: [beside(3)] },
  180: {
    quest: 'towerFloor',
    says: ['听说无尽之塔没有顶层。你能爬多高呢？'],
    fingers: [...challenge(2), 'WujinPanel#btn_start', 'WujinMainPanel#btn_start'],
  },
  190: {
    quest: 'sealLevel',
    says: ['魔王的封印松动了。去把它重新封住！'],
    fingers: challenge(8),
  },
  200: {
    // No quest asks for the dragon, as not every player has a legion. The lesson starts at the quest after its
    // unlocking, and ends in front of the legion.
    quest: 'equipWorn',
    count: 8,
    param: 4,
    says: ['魔龙醒来了！它每天中午现身，军团的伙伴们会一起去讨伐它。'],
    fingers: field(4),
  },
}

/** By the number of the first `Guide` row. Saved data refers to these numbers, so never change them. */
export const lessons: [number, Lesson][] = Object.entries(all)
  .map(([first, lesson]) => [Number(first), lesson])

/** The sentences of a lesson with their `GuideTalk` row numbers. */
export const talksOf = (first: number, { says }: Lesson): [number, string][] =>
  says.map((text, index) => [first + index, text])
