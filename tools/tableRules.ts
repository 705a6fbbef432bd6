/*
 * Compares game tables with each other and with constants of the game's code. A rule gets the rows
 * of one table, a callback for complaints and a map of all tables. It changes and returns nothing,
 * so mistakes show only through the callback, and one run can report many. The two lists of
 * `Config` rules drive the check of that table, which looks up the ids found in their groups.
 */
import { ActivityType } from '../src/hud/activity/ActivityType'
import {
  type ConfigName,
  configRows,
  type MyItemData,
  promisedDraws,
  sealFloorsADay,
  type TableName,
  towerAttemptsMost,
  type WeekEventName,
  weekEvent,
  weekEvents,
} from '../src/tables'
import { comparesState, Goal } from '../src/tables/goals'
import type { Complain, Rows } from './check-tables'

/**
 * Rows are found by text keys, so numeric ids need `String()` before each lookup. The arguments of
 * `complain` are the row's key, the field and the message.
 */
type Rule = (rows: Rows, complain: Complain, tables: Map<string, Rows>) => void

/**
 * Rows of `Config` by the content of their groups: `itemRules` have prices and rewards, `idRules` have ids at one place
 * of a group.
 */
export const itemRules: ConfigName[] = [
  'arenaRefresh',
  'arenaTicket',
  'arenaReward',
  'territoryRefresh',
  'legionFounding',
  'legionRenaming',
  'renaming',
  'towerRetries',
  'treasureSearch',
  'orderRefresh',
  'ordersRefresh',
  'toolReforging',
  'roleFund',
  'magicFund',
  'endlessFund',
  'servitorRenaming',
  'gardenSeat',
  'gardenDraw',
  'sealBox',
  'sealDice',
  'sealCharm',
  'mineDispatch',
  'mineHurrying',
  'mineRefresh',
  'mineDraw',
  'dig',
  'digDraw',
  'territoryAdReward',
  'stoneCardGift',
  'stageGiftItem',
  'rechargeGift',
  'crossArenaReward',
  'crossArenaPrices',
  'crossArenaRefresh',
  'forestBoxPrices',
  'voucher',
]
/**
 * The function picks the ids out of a row's groups. From [[5, 7], [6, 8]], `hourglass` takes 5,
 * `servitorFood` 5 and 6, `gemShopTakes` 7, `sealTargets` 5 and 7, and `hiddenDiamondGoods` 6 and
 * 8.
 */
export const idRules: [
  rule: ConfigName,
  table: TableName,
  ids: (groups: number[][]) => (number | undefined)[],
][] = [
  ['hourglass', 'Item', groups => [groups[0]?.[0]]],
  ['servitorFood', 'Item', groups => groups.map(([id]) => id)],
  ['gemShopTakes', 'Item', groups => [groups[0]?.[1]]],
  ['gemBags', 'Item', groups => groups.map(([id]) => id)],
  ['sealTargets', 'Task', groups => groups[0] ?? []],
  ['sealLevels', 'Task', groups => groups[0] ?? []],
  ['territoryPacks', 'Shop', groups => groups[0] ?? []],
  ['treasurePacks', 'Shop', groups => groups[0] ?? []],
  ['stageGiftGoods', 'Shop', groups => [groups[0]?.[0]]],
  ['hiddenDiamondGoods', 'Shop', groups => groups[1] ?? []],
]

/** Each event needs packs, prizes and ranks of its own. Without them, a page of its window stays empty. */
const forEach =
  (events: WeekEventName[]): Rule =>
  (rows, complain) => {
    const gates = new Set([...rows.values()].map(row => row.unlock_id))
    // An empty table is skipped, as otherwise every event would be reported. One row with the
    // event's gate is enough.
    for (const event of rows.size ? events : [])
      if (!gates.has(weekEvent.gate(event))) complain(`for ${event}`, 'unlock_id', 'is missing')
  }

/** Rules for single tables, beyond the references that their fields declare. */
export const rules: Partial<Record<TableName, Rule>> = {
  GardenGift: forEach(weekEvents),
  GardenRanking: forEach(weekEvents),
  /** The wheel of the dig has a table of its own. */
  GardenRoulette: forEach(weekEvents.filter(event => event !== 'dig')),

  Activity(rows, complain) {
    // A numeric enum lists each member twice, by name and by number. The `typeof` test drops the
    // entries whose value is a name.
    for (const [name, type] of Object.entries(ActivityType))
      if (typeof type === 'number' && rows.size && !rows.has(String(type)))
        complain(String(type), 'key', `is missing: home has no icon for ${name}`)
  },

  Config(rows, complain, tables) {
    const keyOf = (rule: ConfigName) => String(configRows[rule])
    const check = (rule: ConfigName, table: TableName, ids: (number | undefined)[]) => {
      // An undefined id, from a group that is too short, is looked up as the text `undefined` and
      // so gets reported like an unknown one.
      for (const id of ids)
        if (!tables.get(table)?.has(String(id)))
          complain(keyOf(rule), 'parameter', `there is no ${table} ${id}`)
    }
    const groupsOf = (rule: ConfigName) => rows.get(keyOf(rule))?.parameter as number[][] | undefined
    for (const rule of itemRules) {
      // A rule without a row gives no groups here and passes. In a group such as [1, 2, 50], 2
      // must be an item and the leading 1 is the class.
      const groups = groupsOf(rule) ?? []
      check(
        rule,
        'Item',
        groups.map(([, id]) => id),
      )
      if (groups.some(([clazz]) => clazz !== 1))
        complain(keyOf(rule), 'parameter', 'only items of class 1 are counted')
    }
    for (const [rule, table, ids] of idRules) {
      const groups = groupsOf(rule)
      if (groups) check(rule, table, ids(groups))
    }
  },

  /** Help texts must contain the same numbers as the rules. */
  Description(rows, complain, tables) {
    const ruleOf = (rule: ConfigName) => {
      const row = tables.get('Config')?.get(String(configRows[rule]))
      // Without the row, NaN ends up in the expected phrase, so the help text is reported instead
      // of the check breaking off.
      return (row?.parameter as number[][] | undefined)?.[0]?.[0] ?? Number.NaN
    }
    // Phrases are compared literally, with the words around the number: 最多15次 does not pass for
    // 最多5次. Quotients are not rounded, so a `mineHornSeconds` of 90 demands 提前1.5分钟.
    const told: Record<string, string[]> = {
      10009: [`最多${towerAttemptsMost}次`],
      10010: [`每天最多前进${sealFloorsADay}层`],
      10011: [
        `立即获得${Number(tables.get('Garden')?.get('1')?.collect_time) / 3600}小时的产量`,
        `最多${promisedDraws}次必得`,
      ],
      10012: [
        `每只多带回${ruleOf('mineBonus') / 100}%星矿`,
        `提前${ruleOf('mineHornSeconds') / 60}分钟`,
        `免费刷新${ruleOf('mineFreeRefreshes')}次`,
        `每${promisedDraws}次抽奖必得`,
      ],
      10017: [`每天有${ruleOf('crossArenaFights')}次免费`],
    }
    for (const [key, words] of Object.entries(told))
      for (const word of words)
        if (rows.has(key) && !String(rows.get(key)!.notice).includes(word))
          complain(key, 'notice', `does not say ${word}`)
  },

  /** Every piece must be summoned at some level of the circle. */
  Equip(rows, complain, tables) {
    const levels = [...(tables.get('ServitorMagicCircle')?.values() ?? [])]
    // Qualities of all levels are joined, so a quality may disappear again at higher levels.
    const summoned = new Set(
      levels.flatMap(level => (level.quality_probability as { id: number }[]).map(({ id }) => id)),
    )
    for (const [key, { quality }] of rows)
      if (levels.length && !summoned.has(quality as number))
        complain(key, 'quality', `the circle never summons quality ${quality}`)
  },

  Shop(rows, complain, tables) {
    const offers = new Map<string, string>()
    for (const [key, { price, price_rmb, product_id, shop_type, goods, limit, ad_id }] of rows) {
      const ad = tables.get('AD')?.get(String(ad_id))
      if (ad && ad.daily_limit !== limit) complain(key, 'limit', `its ad comes ${ad.daily_limit} times a day`)
      // A row counts as sold for money only if its `price` list is empty and `price_rmb` is above
      // zero. The checks below are for these rows alone.
      const isForMoney = !(price as MyItemData[]).length && Number(price_rmb) > 0
      if (!isForMoney) continue
      if (!product_id) complain(key, 'product_id', 'is missing')
      if (!shop_type) continue
      // Two offers are the same if all four values match, including the order of the goods. The
      // map keeps the latest key, so a third copy names the second one.
      const offer = JSON.stringify([shop_type, price_rmb, goods, limit])
      if (offers.has(offer)) complain(key, 'goods', `${offers.get(offer)} offers the same`)
      offers.set(offer, key)
    }
  },

  /**
   * Main quests must be numbered in the order of their ids, and ask for nothing that is still locked or already done.
   */
  Task(rows, complain, tables) {
    // These three carry over from quest to quest, so the result depends on the order of the rows.
    let last = 0
    let level = 1
    const asked: Record<string, unknown>[] = []
    for (const [key, row] of rows) {
      if (row.typp !== 2) continue
      if (Number(row.order) !== last + 1) complain(key, 'order', `is ${row.order} after ${last}`)
      // Continues from the number found, so a gap is reported once: after 1, 2, 4 only the 4 is
      // wrong, and 5 passes.
      last = Number(row.order)
      for (const way of row.getway as number[]) {
        const unlock = tables.get('Unlock')?.get(String(tables.get('Getway')?.get(String(way))?.unlockld))
        if (!unlock) continue
        const opener = rows.get(String(unlock.task))
        // A way opened by a quest needs that quest to come earlier. Otherwise its level must not
        // exceed the highest that earlier quests asked for, starting from 1.
        const isOpen = opener ? Number(opener.order) < last : Number(unlock.level) <= level
        if (!isOpen) complain(key, 'getway', `${unlock.name} is still locked`)
      }
      // Raised after the ways are checked, since a quest for level 10 can't itself rely on what
      // opens at level 10.
      if (row.condition === Goal.level) level = Math.max(level, Number(row.count))
      // An earlier quest for 10 covers a later one for 5 of the same condition, if its `param` is
      // at least as high too.
      const isDone = asked.some(
        ({ condition, count, param }) =>
          condition === row.condition &&
          Number(count) >= Number(row.count) &&
          Number(param) >= Number(row.param),
      )
      if (isDone && comparesState(Number(row.condition))) complain(key, 'count', 'was asked for before')
      asked.push(row)
    }
  },

  /** A tap on the button of these quests completes them, so they may only ask to share or to visit a page. */
  Share(rows, complain, tables) {
    for (const [key, { task }] of rows) {
      const goal = tables.get('Task')?.get(String(task))?.condition
      // A task that can't be found gives no complaint here.
      if (goal !== undefined && goal !== Goal.share && goal !== Goal.visitPage)
        complain(key, 'task', `${task} asks for something else than to share or to visit a page`)
    }
  },

  Challenge(rows, complain, tables) {
    for (const [key, { chapter }] of rows) {
      // The reward's key joins the first part of this key with the chapter: row `3_5` in chapter 2
      // needs `3_2`.
      const reward = `${key.split('_')[0]}_${chapter}`
      if (!tables.get('ChallengeReward')?.has(reward))
        complain(key, 'chapter', `there is no ChallengeReward ${reward}`)
    }
  },

  /** Fighters of the seal trial must also be in `Monster`, where screens look for them by the same id. */
  Devil(rows, complain, tables) {
    for (const [key, { boss, troop_id }] of rows)
      for (const id of [boss, ...(troop_id as number[])])
        if (!tables.get('Monster')?.has(String(id))) complain(key, 'troop_id', `there is no Monster ${id}`)
  },

  /** The quests of a battle pass must give enough points for its last level. */
  OrderTask(rows, complain, tables) {
    for (const [key, { exp_id, task_id }] of rows) {
      // Only rewards in the pass's own `exp_id` count. Quests giving 30 and 20 of it make 50, too
      // few if the last level needs 60.
      const given = (task_id as number[])
        .flatMap(id => tables.get('Task')?.get(String(id))?.reward as MyItemData[])
        .reduce((sum, { itemid, count }) => sum + (itemid === exp_id ? count : 0), 0)
      // The underscore keeps pass 1 from also taking the levels of pass 10.
      const levels = [...(tables.get('WarOrder') ?? [])].filter(([level]) => level.startsWith(`${key}_`))
      // Takes the highest `param`, not the sum. Without levels the maximum is -Infinity, and
      // nothing is reported.
      const needed = Math.max(...levels.map(([, { param }]) => Number(param)))
      if (given < needed) complain(key, 'task_id', `gives ${given} points, the last level needs ${needed}`)
    }
  },

  /** Team places open one by one, eleven in all. */
  ServitorMagicCircle(rows, complain) {
    // Levels that share a value of `upper` count once. The complaint names row 1, though it
    // concerns the whole table.
    const places = new Set([...rows.values()].map(row => row.upper))
    if (rows.size && places.size < 11)
      complain('1', 'upper', `has ${places.size} different values, 11 are read`)
  },
}
