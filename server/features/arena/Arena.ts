import type { ArenaRecord, ArenaReward } from '#gen/proto'
import {
  bandOf,
  type ConfigName,
  configItem,
  configItems,
  type FunctionUnLockType,
  type MyItemData,
  notices,
} from '../../../src/tables'
import type { GoalName } from '../../../src/tables/goals'
import { dayEnd, daySeconds, isSunday } from '../../clock'
import { type Feature, part, shared } from '../../feature'
import { computeFight } from '../../fights/computeFight'
import { heroOf } from '../../fights/fight'
import { give, giveQuietly, take } from '../../items'
import type { Player } from '../../player'
import { dice } from '../../random'
import type { Row } from '../../ranking'
import type { Realm } from '../../realm'
import { refuse } from '../../refusal'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { progress } from '../quest'
import { isOpen } from '../unlock'
import {
  chooseAttacker,
  chooseRivals,
  firstScore,
  insert,
  nextDay,
  nextForm,
  rankOf,
  rowOf,
  rowsFor,
  score,
} from './ladder'
import { botOf, rivalCard, rivalLook, rivalSide } from './rivals'

/** The differences between the two arenas. */
interface Rules {
  /** Occurs in the names of its messages, such as `RespArenaRival`. */
  name: 'Arena' | 'CrossArena'
  gate: FunctionUnLockType
  /** The server that stores the player's ladder. */
  home(player: Player): Realm
  /** Uids of the bots on the ladder: see `isMadeUp`. */
  strangers(home: Realm): number[]
  /** How many of the player's last rivals are not offered again. A ladder with more bots can leave out more. */
  remembered: number
  /** Row of `BattleId` for a fight between players. */
  battle: number
  goal: GoalName
  /** The price of new rivals, and the reward for a win. */
  refresh: ConfigName
  reward: ConfigName
  /** Uses up a ticket, or one of today's fights. */
  pay(player: Player): void
  bands(): readonly { reward_type: number; upper: number; lower: number; reward: MyItemData[] }[]
  /** Rows of `Mail` for unclaimed rewards, by `reward_type`. */
  letters: { [type: number]: number }
  /** Sends the player's rewards, and the time until which he can't buy new rivals. */
  send(player: Player, own: { rewards: ArenaReward[]; refreshAt: number }): void
}

/** An attack on the player. */
type Attack = Omit<ArenaRecord, 'attacker'> & { attacker: number }

const listed = 100
const podium = 3
const recordsKept = 30
/** Seconds until a player can buy new rivals again. */
const refreshPause = 60
/** Seconds between two attacks by bots. After an absence, the player gets at most three of them. */
const attackPause = 8 * 3600
const attacksInAbsence = 3
/** Seconds from the settlement of ranks to midnight. */
const evening = 2 * 3600

const RewardType = { day: 1, week: 2 } as const

/** The next settlement of ranks, at 22:00 server time. */
function nextSettlement({ now }: { now: number }) {
  const tonight = dayEnd({ now }) - evening
  return tonight > now ? tonight : tonight + daySeconds
}

/** An arena: players climb its ladder by beating rivals, and get rewards for their rank. */
export class Arena {
  private readonly ladder
  private readonly own
  private readonly pay

  constructor(private readonly rules: Rules) {
    /** `settles` is the time of the next settlement; 0 until a player has joined. */
    this.ladder = shared(rules.name, () => ({ rows: [] as Row[], settles: 0 }))
    this.own = part(rules.name, () => ({
      hasJoined: false,
      rivals: [] as number[],
      /** Earlier rivals, the latest first. */
      met: [] as number[],
      /** How strong the player's rivals are, as a share of his own power. */
      form: 0.9,
      refreshAt: 0,
      rewards: [] as ArenaReward[],
      /** Attacks on the player, the latest first. */
      records: [] as Attack[],
      attackedAt: 0,
    }))
    this.pay = payout<{ rank: number; types: readonly number[] }>(
      rules.name,
      (player, { rank, types }, at) => {
        for (const type of types) this.grant(player, type, rank, at)
        this.sendInfo(player)
      },
      rules.home,
    )
  }

  /** The hooks that both arenas share. */
  get hooks(): Feature {
    return {
      login: player => this.sendInfo(player),
      settle: player => this.admit(player),
      nextAt: player => (this.own(player).hasJoined ? this.own(player).attackedAt : undefined),
      due: player => this.suffer(player),
      shared: {
        nextAt: realm => this.settlesAt(realm),
        due: realm => this.settle(realm),
      },
    }
  }

  /**
   * The player's ladder. Removes everybody whose file is gone, and adds the player again if the ladder itself was lost.
   */
  private rowsOf(player: Player): readonly Row[] {
    const home = this.rules.home(player)
    const isThere = ({ uid }: Row) => uid < 0 || player.world.has(uid) || uid === player.uid
    const { rows } = this.ladder.read(home)
    if (rows.every(isThere) && rankOf(rows, player.uid)) return rows
    const ladder = this.ladder(home)
    ladder.rows = ladder.rows.filter(isThere)
    if (!rankOf(ladder.rows, player.uid)) this.join(player)
    return ladder.rows
  }

  /** Updates the scores of two fighters, who must both be on the ladder. */
  private score(player: Player, attacker: number, defender: number, isWon: boolean, isRevenge = false) {
    return score(this.ladder(this.rules.home(player)).rows, attacker, defender, isWon, isRevenge)
  }

  sendInfo(player: Player) {
    this.rules.send(player, this.own(player))
  }

  scoreOf(player: Player) {
    const { rows } = this.ladder.read(this.rules.home(player))
    return rankOf(rows, player.uid) ? rowOf(rows, player.uid).score : 0
  }

  private admit(player: Player) {
    const own = this.own(player)
    if (own.hasJoined || !isOpen(player, this.rules.gate)) return
    this.join(player)
    own.hasJoined = true
    own.attackedAt = player.now + attackPause
  }

  private join(player: Player) {
    const home = this.rules.home(player)
    const ladder = this.ladder(home)
    if (!ladder.rows.length) ladder.rows = this.strangers(home)
    ladder.settles ||= nextSettlement(home)
    insert(ladder.rows, { uid: player.uid, score: firstScore })
    this.own(player).rivals = chooseRivals(player, ladder.rows, [], this.own(player).form)
  }

  private strangers(home: Realm) {
    return rowsFor(home.world, this.rules.strangers(home))
  }

  // --- lists

  private role(player: Player, row: Row, rank: number) {
    return { player: rivalCard(player.world, row.uid), score: row.score, rank }
  }

  sendRanks(player: Player) {
    const rows = this.rowsOf(player)
    const list = rows.slice(0, listed).map((row, index) => this.role(player, row, index + 1))
    const me = this.role(player, rowOf(rows, player.uid), rankOf(rows, player.uid))
    if (this.rules.name === 'CrossArena') return player.send('RespCrossArenaRankList', { list, me })
    const top3 = rows.slice(0, podium).map(({ uid }) => rivalLook(player.world, uid))
    player.send('RespArenaRankList', { list, me, top3 })
  }

  private sendRivals(player: Player) {
    const rows = this.rowsOf(player)
    if (!this.own(player).rivals.every(uid => rankOf(rows, uid))) this.chooseOthers(player)
    const rivals = this.own(player)
      .rivals.map(uid => this.role(player, rowOf(rows, uid), rankOf(rows, uid)))
      .sort((a, b) => a.rank - b.rank)
    player.send(`Resp${this.rules.name}Rival`, { rivals })
  }

  sendRecords(player: Player) {
    const rows = this.rowsOf(player)
    const records = this.own(player)
      .records.filter(({ attacker }) => rankOf(rows, attacker))
      .map(record => ({ ...record, attacker: rivalCard(player.world, record.attacker) }))
    player.send(`Resp${this.rules.name}Record`, { records })
  }

  // --- fights

  /** Sends the player's current rivals. With `isNew`, he buys four new ones first. */
  offer(player: Player, isNew: boolean) {
    const own = this.own(player)
    if (isNew) {
      if (!player.isDue(own.refreshAt)) refuse('New rivals can be bought only once a minute')
      take(player, configItem(this.rules.refresh))
      own.refreshAt = player.now + refreshPause
      this.chooseOthers(player)
      this.sendInfo(player)
    }
    this.sendRivals(player)
  }

  private chooseOthers(player: Player) {
    const own = this.own(player)
    own.met = [...own.rivals, ...own.met].slice(0, this.rules.remembered)
    own.rivals = chooseRivals(player, this.rowsOf(player), own.met, own.form)
  }

  challenge(player: Player, rival: number) {
    if (!this.own(player).rivals.includes(rival)) refuse(`Player ${rival} is not among the offered rivals`)
    this.fight(player, rival)
    this.sendRivals(player)
  }

  revenge(player: Player, id: number) {
    const record = this.own(player).records.find(({ record_id }) => record_id === id)
    if (!record?.win || record.revenged) refuse(`Record ${id} has nothing to avenge`)
    if (this.fight(player, record.attacker, true)) {
      record.revenged = 1
      this.sendRecords(player)
    }
    this.sendRivals(player)
  }

  private fight(player: Player, rival: number, isRevenge = false): boolean {
    const { rules } = this
    if (!rankOf(this.rowsOf(player), rival)) refuse(notices.notPossibleNow)
    rules.pay(player)
    const { record, isWon } = computeFight({
      battle: rival < 0 ? botOf(rival).battle_id : rules.battle,
      attacker: heroOf(player),
      defender: rivalSide(player.world, rival),
      dice: dice(player),
    })
    const standings = this.score(player, player.uid, rival, isWon, isRevenge)
    record.result.arena_data = standings
    if (isWon) record.result.items = giveQuietly(player, configItems(rules.reward))
    const { score_change } = standings.defeater!
    if (rival > 0)
      player.world.afterwards(rival, other =>
        this.remember(other, player.uid, isWon, score_change, other.now),
      )
    progress(player, rules.goal)
    this.own(player).form = nextForm(this.own(player).form, isWon)
    this.chooseOthers(player)
    player.send('RespFight', record)
    return isWon
  }

  private remember(player: Player, attacker: number, isLost: boolean, score_change: number, date: number) {
    const own = this.own(player)
    const record = {
      record_id: player.newId(),
      attacker,
      win: isLost ? 1 : 0,
      score_change,
      revenged: 0,
      date,
    }
    own.records = [record, ...own.records].slice(0, recordsKept)
    // Tells the client that records and ranks have changed: the player may be looking at them.
    this.sendInfo(player)
  }

  /** A bot attacks the player. After a long absence, only the last attacks take place. */
  private suffer(player: Player) {
    const own = this.own(player)
    const date = Math.max(own.attackedAt, player.now - (attacksInAbsence - 1) * attackPause)
    own.attackedAt = date + attackPause
    const attacker = chooseAttacker(player, this.rowsOf(player))
    if (attacker === undefined) return
    const { isWon } = computeFight({
      battle: this.rules.battle,
      attacker: rivalSide(player.world, attacker),
      defender: heroOf(player),
      dice: dice(player),
    })
    const { score_change } = this.score(player, attacker, player.uid, isWon).defeater!
    this.remember(player, attacker, isWon, score_change, date)
  }

  // --- rewards

  /** If the clock was set back, the stored time is too late: 0 makes `settle` run at once, which corrects it. */
  private settlesAt(home: Realm) {
    const { settles } = this.ladder(home)
    return settles > nextSettlement(home) ? 0 : settles || undefined
  }

  /** Pays rewards for the current ranks: the daily ones, and on Sunday also the weekly ones. */
  private settle(home: Realm) {
    const ladder = this.ladder(home)
    const next = nextSettlement(home)
    if (ladder.settles > next) {
      ladder.settles = next
      return
    }
    // Unclaimed rewards may join one mail, which names the rank added last: the daily one, as it is more recent.
    const types = isSunday(ladder.settles) ? [RewardType.week, RewardType.day] : [RewardType.day]
    const at = ladder.settles
    ladder.settles = nextSettlement({ now: at })
    this.reward(home, types, at)
    ladder.rows = nextDay(ladder.rows, this.strangers(home))
  }

  private reward(home: Realm, types: readonly number[], at = home.now) {
    const { rows } = this.ladder(home)
    this.pay(
      home,
      rows.map(({ uid }, index) => ({ uid, rank: index + 1, types })),
      at,
    )
  }

  /** Stores the reward for a rank until the player claims it. An unclaimed earlier one arrives by mail. */
  private grant(player: Player, reward_type: number, rank: number, sentAt?: number) {
    const own = this.own(player)
    const last = own.rewards.find(reward => reward.reward_type === reward_type)
    if (last && !last.rewarded)
      sendMail(player, {
        template: this.rules.letters[reward_type],
        params: { rank: String(last.rank) },
        items: this.itemsOf(last),
        sentAt,
        joins: true,
      })
    const others = own.rewards.filter(reward => reward !== last)
    own.rewards = [...others, { reward_type, rank, rewarded: 0 }]
  }

  private itemsOf({ reward_type, rank }: ArenaReward) {
    const bands = this.rules.bands().filter(row => row.reward_type === reward_type)
    return bandOf(bands, rank)?.reward ?? []
  }

  claim(player: Player, type: number) {
    const reward = this.own(player).rewards.find(({ reward_type }) => reward_type === type)
    if (!reward) refuse(`No reward of kind ${type}`)
    if (!reward.rewarded) {
      reward.rewarded = 1
      give(player, this.itemsOf(reward))
    }
    this.sendInfo(player)
  }

  // --- for debug commands

  /** Pays the daily rewards (1) or the weekly ones (2) now. */
  endNow(player: Player, type: number) {
    this.reward(this.rules.home(player), [type])
  }

  setScore(player: Player, points: number) {
    const place = rankOf(this.rowsOf(player), player.uid)
    const { rows } = this.ladder(this.rules.home(player))
    rows.splice(place - 1, 1)
    insert(rows, { uid: player.uid, score: points })
  }
}
