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

/** What the events do not have in common. */
interface Rules {
  /** As in the names of its messages. */
  name: 'Mine' | 'Garden' | 'Dig'
  event: WeekEventName
  title: string
  /** Every hundredth draw without a grand prize brings one. */
  promisesGrand: boolean
  /** What each draw brings besides. */
  drawGives?(): MyItemData[]
  /** Whoever spends this rises in the ranking. */
  scored?: ResType
  /** What the best of those whom the server makes up has reached when the ranking closes, and the 20th. */
  best: Best
  /** Event items, and the gold for one that is left at the end. */
  leftovers: Record<number, number>

  /** It begins for the player, who has nothing of it yet. */
  begin?(player: Player): void
  /** Sends the state of its first tab: at each login while it runs, and when it begins. */
  send(player: Player): void
  /** It is over since a time on the player's clock: clears away what is still out, and returns what it brings. */
  end?(player: Player, ended: number): MyItemData[]
}

/** A time in which an event runs, on the clock of the server. */
interface Run {
  start: number
  end: number
}

/** What the first tab of an event adds. */
type FirstTab = Required<Pick<Feature, 'requests'>> &
  Pick<Feature, 'after' | 'settle' | 'nextAt' | 'due' | 'newDay' | 'commands'>

const hour = 3600
/** From Monday 0:00 to Sunday 22:00. */
const length = weekSeconds - 2 * hour
/** The client shows such a reward when its wheel has stopped. */
const wheelReward = 87
/** Rows of Mail. */
const [rankLetter, endLetter] = [9, 3301] as const

const countsMessage = {
  Mine: 'RespMineLotteryData',
  Garden: 'RespGardenLotteryData',
  Dig: 'RespDigData',
} as const

/** Events that a debug command has begun, by name. */
const begun = shared('begunEvents', () => ({ runs: {} as Record<string, Run> }))

/**
 * An event of a week: its calendar, tasks, packs, draws and ranking, and what becomes of everything at its end. Each
 * event says in `Rules` what is its own, and adds what its first tab does:
 *
 *     export const dig = event.feature({ requests: { ReqDigDig: … } })
 */
export class WeekEvent {
  private readonly own
  private readonly board
  private readonly payRanks

  constructor(private readonly rules: Rules) {
    this.own = part(`event${rules.name}`, () => ({
      /** The run that he takes part in; 0 for none. */
      start: 0,
      end: 0,
      /** The beginning of the run that has ended last: a clock that is set back a little does not begin it anew. */
      over: 0,
      /** The deadline that his client knows. */
      told: 0,
      /** Plain prizes of today, by id. */
      drawn: {} as Record<number, number>,
      /** Draws until the promised grand prize. */
      reserve: promisedDraws,
      score: 0,
      /** The debug command names it. */
      nextPrize: 0,
    }))
    this.board = shared(`event${rules.name}`, () => ({
      run: { start: 0, end: 0 } as Run,
      isClosed: false,
      /** By uid. */
      scores: {} as Record<number, number>,
      /** Whom the server makes up, as the ranking closed. */
      rivals: [] as Row[],
      /** Grand prizes of today, by id. */
      taken: {} as Record<number, number>,
      /** The end of that day. */
      day: 0,
      /** When it ends, or the ranking closes. */
      next: 0,
    }))
    this.payRanks = payout<{ rank: number }>(`event${rules.name}`, (player, { rank }, sentAt) => {
      const items = bandOf(weekEvent.bands(rules.event), rank)?.personal_reward
      const params = { name: rules.title, rank: String(rank) }
      sendMail(player, { template: rankLetter, params, items, sentAt })
    })
  }

  // --- what plugs it in

  /**
   * The event as a feature, with the rules of its first tab in `own`: its requests are refused while the event is
   * closed or settles, its other hooks run after those that are here.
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
      // The clocks of a player and of his server need not tick together.
      nextAt: player => Math.min(this.endOf(player) + 1, own.nextAt?.(player) ?? Number.POSITIVE_INFINITY),
      due: player => {
        // Its end comes when everything settles.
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

  /** The run that a server is in. */
  private runOf(realm: Realm): Run | undefined {
    const { now } = realm
    const early = begun.read(realm).runs[this.rules.name]
    if (early && early.start <= now && now < early.end) return early
    const { number, start } = weekAt(now)
    if (eventOf(number) === this.rules.event && now < start + length) return { start, end: start + length }
  }

  /** Whether the player takes part in it now: from its beginning, or from the day on which he may, to its end. */
  isRunning(player: Player) {
    return this.own(player).start > 0
  }

  private needRunning(player: Player) {
    needOpen(player, this.gate)
    const left = this.own(player).end - player.realm.now
    if (!this.isRunning(player) || left <= 0) refuse(notices.eventClosed)
    if (left <= settlement.begins && left > settlement.ends) refuse(notices.eventSettles)
  }

  /** On his own clock; infinity while it is closed. */
  private endOf(player: Player) {
    return this.isRunning(player) ? player.fromRealm(this.own(player).end) : Number.POSITIVE_INFINITY
  }

  /** Ends a run and begins one, in this order. */
  private follow(player: Player) {
    const own = this.own(player)
    const { now } = player.realm
    const run = this.runOf(player.realm)
    // The clock may have been set back right after the beginning.
    const isNear = own.start - hour < now && now < own.start
    if (own.start && own.start !== run?.start && !isNear) this.end(player)
    // A new day counts for what is over, and then for what begins.
    const isNewDay = today(player) <= player.now
    const isNew = run && !own.start && run.start !== own.over
    if (isNew && !isNewDay && isOpen(player, this.gate)) this.begin(player, run)
    if (own.start && own.told !== this.endOf(player)) this.sendDeadline(player)
    if (own.score) this.returnToRanking(player, own)
  }

  /** Where the ranking was lost, everybody takes his place in it again. */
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

  /** Nothing is kept for the next run: what nobody fetched comes as a mail, and event items as gold. */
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

  // --- what the client knows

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
    if (num !== 1 && num !== 10) refuse(`${num} draws`)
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
    // What was promised comes, even when the last one is gone.
    const prize =
      named ?? draw(player, open.length ? open : isPromised ? grand! : plain!, row => row.show_pro)
    own.nextPrize = 0
    own.reserve = prize.isGrand || own.reserve === 1 ? promisedDraws : own.reserve - 1
    const used = prize.isGrand ? this.board(player.realm).taken : own.drawn
    used[prize.id] = (used[prize.id] ?? 0) + 1
    return prize
  }

  // --- the ranking

  /** For an event in which a state counts, not what was spent. Nothing does once the ranking has closed. */
  setScore(player: Player, score: number) {
    const own = this.own(player)
    if (score === own.score || !this.isRunning(player) || own.end - player.realm.now <= settlement.begins)
      return
    own.score = score
    this.board(player.realm).scores[player.uid] = score
  }

  /** The best first; nobody without a score. */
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

  /** Scores change all the time. His own new one he sees at once. */
  private sendRanks(player: Player) {
    const { realm, uid } = player
    const score = this.board.read(realm).scores[uid] ?? 0
    if (score !== (this.ranking(player).my_rank?.score ?? 0)) this.ranking.forget(realm)
    player.send(`Resp${this.rules.name}Rank`, this.ranking(player))
  }

  // --- what happens to all players of a server

  private nextOf(realm: Realm) {
    const { next } = this.board.read(realm)
    // A clock that was set back has another next day.
    return next > dayEnd(realm) ? 0 : next
  }

  /** Closes the ranking, clears it for a new run, and begins the day with all grand prizes. */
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
