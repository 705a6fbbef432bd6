/** Plays one hero: `life.ts kind days`, or `life.ts kind 28-60`. See `tools/career.ts`. */
import { heroAt } from '../../assets/config/fights/foes'
import { mainQuestId } from '../../assets/config/progress'
import { featuresByName } from '../../server/features'
import { attributesOf, powerOf } from '../../server/features/attributes'
import { circleOf } from '../../server/features/moFaZhen'
import { stageOf } from '../../server/features/stage'
import { reached } from '../../server/goals'
import { countOf } from '../../server/items'
import { ResType } from '../../src/tables'
import { bosses } from './fights'
import { ask, clock, hero, Ledger, ledger, pass, recall, remember, start } from './hero'
import { mainPlace, newTally, questRow, tally } from './state'
import { cells, note, percent, weeks } from './weeks'
import { act, begin } from './wishes'

/**
 * A single number such as `30` gives days 30 and before 0. `28-60` gives days 60 and before 28, so
 * the state saved after day 28 is loaded and the run starts with day 29. Pictures are written only
 * after every seventh day, so the first number must be a multiple of 7 that an earlier run of the
 * same kind has reached.
 */
const kind = process.argv[2]!
const span = process.argv[3]!.split('-').map(Number)
const [days, before] = [span.at(-1)!, span.length > 1 ? span[0]! : 0]
const pictureOf = (day: number) => `generated/careers/${kind}-${day}.json`
if (before) recall(pictureOf(before))

/** When he plays: hours after the first visit of the day, and the maximum number of minutes. */
const busy: [hour: number, minutes: number][] = [
  [0, 30],
  [3, 15],
  [10, 40],
]
/**
 * A short player comes at the same hours but stays 15, 7.5 and 20 minutes at most.
 */
const sessions = kind === 'short' ? busy.map(([hour, minutes]) => [hour, minutes / 2] as const) : busy

/** Purchases, each made once, for some hundred yuan a month: the first gift, the month card and the pass. */
const offers = kind === 'paying' ? [1401, 1201, 2010] : []

/** Further goals of main quests, whose progress is printed. */
const goals = [
  'wingLevel',
  'fairyLevel',
  'servitorLevel',
  'houseLevel',
  'towerFloor',
  'sealLevel',
  'runes',
] as const

/** The share of each feature in his power. The rest comes from his level. */
function shares() {
  const { power } = hero.role
  return [...featuresByName]
    .map(([name, feature]) => {
      // Adds up values with the same attribute id first, so that `powerOf` sees each attribute
      // once per feature.
      const sum: Record<number, number> = {}
      for (const { id, value } of feature.attributes?.(hero) ?? []) sum[id] = (sum[id] ?? 0) + value
      return { name, share: powerOf(sum) / power }
    })
    .filter(({ share }) => share > 0)
    .sort((a, b) => b.share - a.share)
}

const top = (sums: Record<string, number>) =>
  Object.entries(sums)
    .sort(([, a], [, b]) => b - a)
    .slice(0, 14)
    .map(([name, sum]) => `${name} ${Math.round(sum)}`)
    .join(', ')

const hoursSince = (time: number) => Math.round((hero.now - time) / 3600)
/**
 * The main quest that `follow` last saw. A change of place is how it notices that a quest is done.
 */
let place = mainPlace()
/** When he got his main quest, and how many seconds he had played by then. */
let since = { time: hero.now, played: 0 }
/** The most hours that he has needed for a main quest since yesterday evening. */
let longest = 0
const waits: string[] = []
/** Main quests that hold him up on the first evening. There should be none. */
const slowStarts: string[] = []
/**
 * Hours run on the hero's clock, nights included, while minutes count only time played. Both are
 * rounded before they are compared, so a quest of 24.4 hours isn't listed among the waits.
 */
function follow() {
  if (mainPlace() === place) return
  const hours = hoursSince(since.time)
  const minutes = Math.round((clock.played - since.played) / 60)
  const { desc } = questRow(mainQuestId(place))
  if (hours > 24) waits.push(`${hours} h ${desc}`)
  if (hero.role.level <= 16 && minutes > 5) slowStarts.push(`${minutes} min ${desc}`)
  longest = Math.max(longest, hours)
  place = mainPlace()
  since = { time: hero.now, played: clock.played }
}

console.log(
  `\n=== ${kind}\n${cells('day', 'minutes', 'level', 'power', 'stage', 'won', 'boss', 'arena', 'of', 'names', 'circle', 'summons', 'sand', 'earned', 'quest')}`,
)
const results: { summons: number; stages: number }[] = []
const arena = { won: 0, all: 0 }
/**
 * Expenses up to the last detailed report, by feature. With 100 then and 250 now, the next report
 * shows 150.
 */
let spentBefore: Record<string, number> = {}
for (let day = before + 1; day <= days; day++) {
  const playedBefore = clock.played
  for (const [hour, minutes] of sessions) {
    // Moves the clock to the start of the visit: day 2, hour 3 is 97200 seconds after `start`. If
    // the visit before ran past that moment, the clock stays where it is, as it must never go
    // back.
    pass(Math.max(0, start + (day - 1) * 86400 + hour * 3600 - hero.now))
    begin()
    const until = clock.played + minutes * 60
    // The search itself does the buying: it stops at the first purchase that succeeds, so he makes
    // at most one per visit. A refused one stays in the list for the next visit.
    const next = offers.findIndex(id => ask('ReqStorePay', { id, ad: 0, ad_skip_by_item: 0, use_item: 0 }))
    if (next >= 0) offers.splice(next, 1)
    // The visit ends when its time is used up or nothing is left to do. The last action may run a
    // little over the limit.
    while (clock.played < until && act()) follow()
  }
  const { summons, stages, Arena: fights, names } = tally.now
  results.push({ summons, stages })
  arena.won += fights.won
  arena.all += fights.won + fights.lost
  const earned = Object.values(ledger.today.gained).reduce((sum, worth) => sum + worth, 0)
  // The current quest counts too, although it isn't done. If the longest finished one took 5 hours
  // and this one has lasted 30, the day is noted with 30.
  const waited = hoursSince(since.time)
  // Has to come before `longest` and the tally are reset below, as it adds both to the week.
  note(day, tally.now, Math.max(longest, waited), countOf(hero, ResType.GOLD))
  longest = 0
  console.log(
    cells(
      ...[day, Math.round((clock.played - playedBefore) / 60), hero.role.level, hero.role.power],
      ...[stageOf(hero).id - 1, stages, [...bosses.values()].filter(({ won }) => won).length],
      ...[fights.won, fights.won + fights.lost, names.size],
      ...[circleOf(hero).level, summons, ledger.today.items[ResType.MENPIAO] ?? 0, Math.round(earned)],
    ),
    ` ${place} ${questRow(mainQuestId(place))?.desc ?? 'done'}${waited > 20 ? ` (${waited} h)` : ''}`,
  )
  if ([3, 7, 14, 21, days].includes(day)) {
    console.log(
      '   power:',
      shares()
        .map(({ name, share }) => `${name} ${percent(share, 1)}`)
        .join(', '),
    )
    const spent = Object.fromEntries(
      Object.entries(ledger.all.spent).map(([name, sum]) => [name, sum - (spentBefore[name] ?? 0)]),
    )
    // A copy, since the ledger goes on changing the same object.
    spentBefore = { ...ledger.all.spent }
    console.log('   spent since, in diamonds:', top(spent))
    console.log('   gained today:', top(ledger.today.gained))
    for (const [id, by] of Object.entries(ledger.all.sources))
      console.log(`   ${ResType[Number(id)]} so far:`, top(by))
    console.log('   experience today:', top(ledger.today.experience))
    const held = [ResType.DIAMOND, ResType.GOLD, ResType.SERVITORHEART, ResType.FAIRYSTONE, ResType.GEMSHARD]
    console.log('   holds:', held.map(id => `${ResType[id]} ${countOf(hero, id)}`).join(', '))
    console.log('   has reached:', goals.map(goal => `${goal} ${reached[goal]!(hero, 0)}`).join(', '))
    const attributes = attributesOf(hero)
    // Attribute ids count from 1 and the list from 0, hence the shift by one. A result of 1.00
    // means that he is exactly as strong as expected at his level.
    const parts = heroAt(hero.role.level).map((value, place) => (attributes[place + 1] ?? 0) / value)
    console.log(
      '   life, attack, defence, speed of what enemies expect:',
      parts.map(part => part.toFixed(2)).join(' '),
    )
  }
  tally.now = newTally()
  // Bookings look up `ledger.today` anew each time, so replacing the object is enough to start an
  // empty day, while `ledger.all` keeps its sums.
  ledger.today = new Ledger()
  if (day % 7 === 0) remember(pictureOf(day))
}
const count = (holds: (day: { summons: number; stages: number }) => boolean) => results.filter(holds).length
/**
 * Bosses aren't part of a saved picture, so a continued run counts only those fought since it
 * began.
 */
const beaten = [...bosses.values()].filter(({ won }) => won)
const slowest = Math.max(...beaten.map(({ met, won }) => won - met)) / 3600
// Must run before the summary, as it can still add a quest to the lists printed there.
follow()
console.log(`   ${count(({ stages }) => stages > 0)} of ${results.length} days with a stage, ${count(({ summons }) => summons >= 500)} with 500 summons
   ${percent(arena.won, arena.all)} of ${arena.all} arena fights won
   ${beaten.length} wild bosses beaten, ${beaten.filter(({ tries }) => tries === 1).length} at the first try, the slowest after ${Math.round(slowest)} h
   main quests that took more than a day: ${waits.join(', ') || 'none'}
   more than five minutes up to level 16: ${slowStarts.join(', ') || 'none'}

${weeks()}`)
process.exit()
