import {
  bandOf,
  counted,
  type FunctionUnLockType,
  isFree,
  type MyItemData,
  notices,
  type Prize,
  promisedDraws,
  ResType,
  settlement,
  type WeekEventName,
  weekEvent,
} from '../../../src/tables'
import { dayEnd, today, weekAt, weekSeconds } from '../../clock'
import { type Feature, part, shared } from '../../feature'
import { addCounts, countOf, give, take, times } from '../../items'
import type { Player } from '../../player'
import { draw } from '../../random'
import { lastingRanking, type Row } from '../../ranking'
import type { Realm } from '../../realm'
import { refuse, within } from '../../refusal'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { finishQuests, progress, unfetchedOf } from '../quest'
import { sellAnew } from '../store'
import { isOpen, needOpen } from '../unlock'
import { eventOf } from './calendar'
import { type Best, rivals } from './rivals'

/** The differences between the events. */
interface Rules {
  /** Occurs in the names of its messages, such as `RespMineRank`. */
  name: 'Mine' | 'Garden' | 'Dig'
  event: WeekEventName
  title: string
  /** Whether every hundredth draw without a grand prize is guaranteed to bring one. */
  promisesGrand: boolean
  /** Items that each draw gives in addition to its prize. */
  drawGives?(): MyItemData[]
  /** The item that counts for the ranking: a player's score is how much of it he has spent. */
  scored?: ResType
  /** Final scores of the best inhabitant and of the 20th: see `rivals`. */
  best: Best
  /** Ids of event items, each with the gold that the player gets for one that is left at the end. */
  leftovers: Record<number, number>

  /** Prepares the player's state when the event begins for him. */
  begin?(player: Player): void
  /** Sends the state of the first tab: when the event begins, and at each login while it runs. */
  send(player: Player): void
  /** Ends what is still going on, and returns what it brings. `ended` is the end of the event on the player's clock. */
  end?(player: Player, ended: number): MyItemData[]
}

/** A period in which an event runs, on the server's clock. */
interface Run {
  start: number
  end: number
}

/** The hooks for an event's first tab. */
type FirstTab = Required<Pick<Feature, 'requests'>> &
  Pick<Feature, 'after' | 'settle' | 'nextAt' | 'due' | 'newDay' | 'commands'>

const hour = 3600
/** From Monday 0:00 to Sunday 22:00. */
const length = weekSeconds - 2 * hour
/** `op` for `give`: the client shows the prizes when its wheel has stopped. */
const wheelReward = 87
/** Rows of Mail. */
const [rankLetter, endLetter] = [9, 3301] as const

const countsMessage = {
  Mine: 'RespMineLotteryData',
  Garden: 'RespGardenLotteryData',
  Dig: 'RespDigData',
} as const

/** Runs that were started by a debug command, by the event's name. */
const begun = shared('begunEvents', () => ({ runs: {} as Record<string, Run> }))

/**
 * An event that lasts for a week. This class handles its calendar, tasks, packs, draws and ranking, and settles
 * everything at its end. Each event describes its differences in `Rules`, and adds the hooks for its first tab:
 *
 *     export const dig = event.feature({ requests: { ReqDigDig: … } })
 */
export class WeekEvent {
  private readonly own
  private readonly board
  private readonly payRanks

  constructor(private readonly rules: Rules) {
    this.own = part(`event${rules.name}`, () => ({
      /** When the player's current run began; 0 for none. */
      start: 0,
      end: 0,
      /** When the last finished run began. If the clock is set back a little, that run doesn't start again. */
      over: 0,
      /** The deadline that was last sent to the client. */
      told: 0,
      /** How often the player has drawn each plain prize today, by id. */
      drawn: {} as Record<number, number>,
      /** Draws until a grand prize is guaranteed. */
      reserve: promisedDraws,
      score: 0,
      /** Id of the next prize, if set by a debug command; 0 leaves it to chance. */
      nextPrize: 0,
    }))
    this.board = shared(`event${rules.name}`, () => ({
      run: { start: 0, end: 0 } as Run,
      isClosed: false,
      /** Scores of players, by uid. */
      scores: {} as Record<number, number>,
      /** Inhabitants with their scores, as they were when the ranking closed. */
      rivals: [] as Row[],
      /** How often each grand prize was drawn on this server today, by id. */
      taken: {} as Record<number, number>,
      /** The midnight at which the day of `taken` ends. */
      day: 0,
      /** When `keepBoard` runs next: at midnight, or when the ranking closes. */
      next: 0,
    }))
    this.payRanks = payout<{ rank: number }>(`event${rules.name}`, (player, { rank }, sentAt) => {
      const items = bandOf(weekEvent.bands(rules.event), rank)?.personal_reward
      const params = { name: rules.title, rank: String(rank) }
      sendMail(player, { template: rankLetter, params, items, sentAt })
    })
  }

  // --- hooks

  /**
   * Returns the event as a feature. `own` contains the hooks for its first tab. Their requests are refused while the
   * event is closed or its ranks are settled; the other hooks run after the common ones.
   */
  feature(own: FirstTab): Feature {
    const { name, event } = this.rules
    return {
      ...own,
      login: player => {
        if (this.isRunning(player)) this.sendAll(player)
      },
      reconnect: player => {
        if (this.isRunning(player)) this.sendCounts(player, this.prizes)
      },
      settle: player => {
        this.follow(player)
        own.settle?.(player)
      },
      // One second later, as the clocks of the player and his server may not tick at the same moment.
      nextAt: player => Math.min(this.endOf(player) + 1, own.nextAt?.(player) ?? Number.POSITIVE_INFINITY),
      due: player => {
        // The end of the event needs nothing here, as `settle` handles it.
        if (own.nextAt && (own.nextAt(player) ?? Number.POSITIVE_INFINITY) <= player.now) own.due?.(player)
      },
      newDay: player => {
        this.own(player).drawn = {}
        if (this.isRunning(player)) {
          this.sendCounts(player, this.prizes)
          const free = this.packs.filter(isFree)
          sellAnew(
            player,
            free.map(({ id }) => id),
          )
        }
        own.newDay?.(player)
      },
      spent: (player, cost) => {
        for (const { itemid, count } of cost)
          if (itemid === this.rules.scored) this.setScore(player, this.own(player).score + count)
      },
      quests: player =>
        this.isRunning(player) ? [{ ids: weekEvent.taskIds(event), round: this.own(player).start }] : [],
      sales: [
        {
          goods: ({ id }) => this.packs.some(pack => pack.id === id),
          check: player => this.needRunning(player),
        },
      ],
      requests: {
        ...this.whileRunning(own.requests),
        ...this.whileRunning({
          [`Req${name}Lottery`]: (player: Player, { num }: { num: number }) => this.draw(player, num),
          [`Req${name}Rank`]: (player: Player) => this.sendRanks(player),
        }),
      },
      shared: { nextAt: realm => this.nextOf(realm), due: realm => this.keepBoard(realm) },
      commands: {
        [`${event}event (it begins now, for a week)`]: player => {
          const start = player.realm.now
          begun(player.realm).runs[name] = { start, end: start + length }
          this.board(player.realm).next = 0
        },
        [`${event}prize id (what the next draw brings)`]: (player, id) => {
          this.own(player).nextPrize = within(id!, 1, 10 ** 6)
        },
        [`${event}score n`]: (player, score) => this.setScore(player, within(score!, 0, 10 ** 8)),
        ...own.commands,
      },
    }
  }

  /** Refuses requests while the event is closed, and while its ranks are settled. */
  private whileRunning(requests: NonNullable<Feature['requests']>) {
    const guarded = Object.entries(requests).map(([name, rule]) => [
      name,
      (player: Player, message: never) => {
        this.needRunning(player)
        rule(player, message)
      },
    ])
    return Object.fromEntries(guarded) as typeof requests
  }

  // --- the calendar

  private get gate(): FunctionUnLockType {
    return weekEvent.gate(this.rules.event)
  }

  private get prizes() {
    return weekEvent.prizes(this.rules.event)
  }

  private get packs() {
    return weekEvent.packs(this.rules.event)
  }

  /** The current run on a server, if any. */
  private runOf(realm: Realm): Run | undefined {
    const { now } = realm
    const early = begun.read(realm).runs[this.rules.name]
    if (early && early.start <= now && now < early.end) return early
    const { number, start } = weekAt(now)
    if (eventOf(number) === this.rules.event && now < start + length) return { start, end: start + length }
  }

  /** Whether the player takes part in the current run, from its beginning or from when he unlocks the event. */
  isRunning(player: Player) {
    return this.own(player).start > 0
  }

  private needRunning(player: Player) {
    needOpen(player, this.gate)
    const left = this.own(player).end - player.realm.now
    if (!this.isRunning(player) || left <= 0) refuse(notices.eventClosed)
    if (left <= settlement.begins && left > settlement.ends) refuse(notices.eventSettles)
  }

  /** When the run ends, on the player's own clock; infinity while he takes part in none. */
  private endOf(player: Player) {
    return this.isRunning(player) ? player.fromRealm(this.own(player).end) : Number.POSITIVE_INFINITY
  }

  /** Ends the player's run if it is over, then begins the next one. */
  private follow(player: Player) {
    const own = this.own(player)
    const { now } = player.realm
    const run = this.runOf(player.realm)
    // The run goes on if the clock was set back to shortly before its beginning.
    const isNear = own.start - hour < now && now < own.start
    if (own.start && own.start !== run?.start && !isNear) this.end(player)
    // If a new day has come, the next run waits until `newDay` has been called.
    const isNewDay = today(player) <= player.now
    const isNew = run && !own.start && run.start !== own.over
    if (isNew && !isNewDay && isOpen(player, this.gate)) this.begin(player, run)
    if (own.start && own.told !== this.endOf(player)) this.sendDeadline(player)
    if (own.score) this.returnToRanking(player, own)
  }

  /** If the ranking was lost, the player's score is entered again. */
  private returnToRanking({ realm, uid }: Player, { start, score }: { start: number; score: number }) {
    const { run, isClosed, scores } = this.board.read(realm)
    if (run.start === start && !isClosed && !(uid in scores)) this.board(realm).scores[uid] = score
  }

  private begin(player: Player, { start, end }: Run) {
    const { rules } = this
    Object.assign(this.own(player), { start, end, drawn: {}, reserve: promisedDraws, score: 0 })
    sellAnew(
      player,
      this.packs.map(({ id }) => id),
    )
    rules.begin?.(player)
    this.sendAll(player)
  }

  /**
   * Ends the run for a player. Nothing is kept for the next one: unclaimed rewards arrive by mail, and event items are
   * turned into gold.
   */
  private end(player: Player) {
    const { rules } = this
    const own = this.own(player)
    const ended = player.fromRealm(own.end)
    const found = [
      ...(rules.end?.(player, ended) ?? []),
      ...finishQuests(player, unfetchedOf(player, weekEvent.taskIds(rules.event))),
    ]
    const isLeftover = ({ itemid }: MyItemData) => itemid in rules.leftovers
    const held = Object.keys(rules.leftovers)
      .map(id => counted(Number(id), countOf(player, Number(id))))
      .filter(({ count }) => count > 0)
    addCounts(
      player,
      held.map(({ itemid, count }) => ({ id: itemid, num: -count })),
    )
    const gold = [...found.filter(isLeftover), ...held].reduce(
      (sum, { itemid, count }) => sum + count * rules.leftovers[itemid]!,
      0,
    )
    const items = [
      ...found.filter(item => !isLeftover(item)),
      ...(gold ? [counted(ResType.GOLD, Math.ceil(gold))] : []),
    ]
    if (items.length) sendMail(player, { template: endLetter, params: { name: rules.title }, items })
    own.over = own.end <= player.realm.now ? own.start : 0
    own.start = 0
    this.sendDeadline(player)
  }

  // --- messages

  private sendAll(player: Player) {
    this.sendDeadline(player)
    this.sendCounts(player, this.prizes)
    this.sendReserve(player)
    this.rules.send(player)
  }

  private sendDeadline(player: Player) {
    const own = this.own(player)
    own.told = player.fromRealm(own.end)
    player.send(`Resp${this.rules.name}`, { dead_line: own.told })
  }

  private sendCounts(player: Player, prizes: readonly Prize[]) {
    const lottery_data = prizes.map(prize => ({ lottery_id: prize.id, num: this.left(player, prize) }))
    player.send(countsMessage[this.rules.name], { lottery_data })
  }

  private sendReserve(player: Player) {
    const { name } = this.rules
    if (name !== 'Dig') player.send(`Resp${name}LotteryInit`, { reserve_num: this.own(player).reserve })
  }

  // --- draws

  /** How many of a prize are left today. */
  private left(player: Player, { id, isGrand, limit }: Prize) {
    const used = isGrand ? this.board.read(player.realm).taken : this.own(player).drawn
    return Math.max(0, limit - (used[id] ?? 0))
  }

  private draw(player: Player, num: number) {
    if (num !== 1 && num !== 10) refuse(`Can't draw ${num} times`)
    const { name, drawGives } = this.rules
    const own = this.own(player)
    take(player, ...times([weekEvent.drawPrice(this.rules.event)], num))
    const won = Array.from({ length: num }, () => this.drawOne(player))
    const slot = won.map(({ id }) => id)
    if (name === 'Dig') player.send('RespDigLottery', { slot })
    else player.send(`Resp${name}Lottery`, { slot, reserve_num: own.reserve })

    const changed = [...new Set(won)]
    this.sendCounts(player, changed)
    const grand = changed.filter(({ isGrand }) => isGrand)
    if (grand.length) {
      const lottery_data = grand.map(prize => ({ lottery_id: prize.id, num: this.left(player, prize) }))
      const isOther = (other: Player) => other.sid === player.sid && other !== player
      player.world.tell(isOther, countsMessage[name], { lottery_data })
    }
    const gifts = times(drawGives?.() ?? [], num)
    give(player, [...won.flatMap(({ reward }) => reward), ...gifts], wheelReward)
    progress(player, 'draw', num)
  }

  private drawOne(player: Player): Prize {
    const own = this.own(player)
    const { prizes } = this
    const [grand, plain] = [true, false].map(kind => prizes.filter(({ isGrand }) => isGrand === kind))
    const isLeft = (prize: Prize) => this.left(player, prize) > 0
    const isPromised = this.rules.promisesGrand && own.reserve === 1
    const named = prizes.find(({ id }) => id === own.nextPrize)
    const open = (isPromised ? grand! : prizes).filter(isLeft)
    // A guaranteed grand prize is given even if none is left today.
    const prize =
      named ?? draw(player, open.length ? open : isPromised ? grand! : plain!, row => row.show_pro)
    own.nextPrize = 0
    own.reserve = prize.isGrand || own.reserve === 1 ? promisedDraws : own.reserve - 1
    const used = prize.isGrand ? this.board(player.realm).taken : own.drawn
    used[prize.id] = (used[prize.id] ?? 0) + 1
    return prize
  }

  // --- the ranking

  /**
   * Sets the player's score, unless the ranking has closed. Events whose score isn't an amount spent call this
   * themselves.
   */
  setScore(player: Player, score: number) {
    const own = this.own(player)
    if (score === own.score || !this.isRunning(player) || own.end - player.realm.now <= settlement.begins)
      return
    own.score = score
    this.board(player.realm).scores[player.uid] = score
  }

  /** Everybody with a score, the best first. */
  private rank(realm: Realm): Row[] {
    const { run, isClosed, scores, rivals: closed } = this.board.read(realm)
    const players = Object.entries(scores)
      .map(([uid, score]) => ({ uid: Number(uid), score }))
      .filter(({ uid }) => realm.world.has(uid))
    const others = isClosed ? closed : this.rivals(realm, run)
    return [...players, ...others].filter(({ score }) => score > 0).sort((a, b) => b.score - a.score)
  }

  private rivals(realm: Realm, { start, end }: Run) {
    const passed = Math.floor((realm.now - start) / hour) / ((end - settlement.begins - start) / hour)
    return rivals(realm, this.gate, { seed: start, passed: Math.min(1, passed), best: this.rules.best })
  }

  private readonly ranking = lastingRanking(realm => this.rank(realm))

  /** The ranking is cached for some seconds, but rebuilt if the player's own score has changed. */
  private sendRanks(player: Player) {
    const { realm, uid } = player
    const score = this.board.read(realm).scores[uid] ?? 0
    if (score !== (this.ranking(player).my_rank?.score ?? 0)) this.ranking.forget(realm)
    player.send(`Resp${this.rules.name}Rank`, this.ranking(player))
  }

  // --- for all players of a server

  private nextOf(realm: Realm) {
    const { next } = this.board.read(realm)
    // If the clock was set back, the stored time is too late: 0 makes `keepBoard` run at once, which corrects it.
    return next > dayEnd(realm) ? 0 : next
  }

  /** Closes the ranking on time, clears it for a new run, and makes all grand prizes available again each day. */
  private keepBoard(realm: Realm) {
    const board = this.board(realm)
    const { now } = realm
    const closes = ({ end }: Run) => end - settlement.begins
    if (board.run.start && !board.isClosed && closes(board.run) <= now) this.close(realm)
    const run = this.runOf(realm)
    if (run && run.start !== board.run.start)
      Object.assign(board, { run: { ...run }, isClosed: closes(run) <= now, scores: {}, rivals: [] })
    const midnight = dayEnd(realm)
    if (board.day !== midnight) {
      Object.assign(board, { day: midnight, taken: {} })
      const grand = this.prizes.filter(({ isGrand }) => isGrand)
      const lottery_data = grand.map(({ id, limit }) => ({ lottery_id: id, num: limit }))
      if (run) realm.announce(countsMessage[this.rules.name], { lottery_data })
    }
    board.next = run && closes(run) > now ? Math.min(midnight, closes(run)) : midnight
  }

  private close(realm: Realm) {
    const board = this.board(realm)
    board.rivals = this.rivals(realm, board.run)
    board.isClosed = true
    const bands = weekEvent.bands(this.rules.event)
    const last = Math.max(...bands.map(({ lower }) => lower))
    const best = this.rank(realm).slice(0, last)
    this.payRanks(
      realm,
      best.map(({ uid }, index) => ({ uid, rank: index + 1 })),
    )
  }
}
