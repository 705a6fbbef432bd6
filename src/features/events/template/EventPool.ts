import type { ArenaRole, DigLottery } from '#gen/proto'
import type { PlayerPool } from '../../../core/GData'
import { GServer } from '../../../core/GServer'
import { settling } from '../../../hud/activity/activities'
import { type Prize, promisedDraws, type Row, type WeekEventName, weekEvent } from '../../../tables'

/** The server's latest data about an event, and the table rows that define it. */
export abstract class EventPool implements PlayerPool {
  /** The end of the event, as a timestamp in seconds. */
  deadline = 0

  /** Chains of tasks, by page. */
  taskCfg: Row<'Task'>[][][] = []
  giftCfg: Row<'Shop'>[] = []
  lotteryCfg: Prize[] = []
  rankCfg: Row<'GardenRanking'>[] = []

  /** Cells of the wheel that the last draws have won. */
  lotterySlot: number[] = []
  curReserveNum = promisedDraws
  rankData?: ArenaRole[]
  userRankData?: ArenaRole | null
  /** Remaining number of each prize, by id. */
  private counts = new Map<number, number>()

  constructor(private readonly event: WeekEventName) {}

  init() {
    this.deadline = 0
    this.taskCfg = weekEvent.chains(this.event)
    this.giftCfg = weekEvent.packs(this.event)
    this.lotteryCfg = weekEvent.prizes(this.event)
    this.rankCfg = weekEvent.bands(this.event)
    this.lotterySlot = []
    this.curReserveNum = promisedDraws
    this.rankData = undefined
    this.userRankData = undefined
    this.counts.clear()
  }

  get isOpen() {
    return GServer.getCountDown(this.deadline) > 0
  }

  /** Whether players can enter. They can't while ranks are being settled. */
  get letsIn() {
    return this.isOpen && !settling(this.deadline)
  }

  /** Prizes that the message leaves out stay as they are. */
  onLotteryData(data: readonly DigLottery[]) {
    for (const { lottery_id, num } of data) this.counts.set(lottery_id, num)
  }

  onLottery(prizes: readonly number[], reserve = 0) {
    this.curReserveNum = reserve > 0 ? reserve : promisedDraws
    const cells = prizes.map(id => this.lotteryCfg.find(prize => prize.id === id)?.cell ?? 0)
    this.lotterySlot = cells.sort((a, b) => a - b)
  }

  getLeft(...prizes: readonly Prize[]) {
    return prizes.reduce((sum, { id }) => sum + (this.counts.get(id) ?? 0), 0)
  }

  get grandPrizes() {
    return this.lotteryCfg.filter(({ isGrand }) => isGrand)
  }

  /** The prizes in each cell of the wheel. */
  get cells(): Prize[][] {
    const count = 1 + Math.max(...this.lotteryCfg.map(({ cell }) => cell))
    return Array.from({ length: count }, (_, cell) => this.lotteryCfg.filter(prize => prize.cell === cell))
  }

  /** The prizes grouped by probability, rarest first. */
  get chances(): { pro: number; prizes: Prize[] }[] {
    const all = [...new Set(this.lotteryCfg.map(({ show_pro }) => show_pro))].sort((a, b) => a - b)
    return all.map(pro => ({ pro, prizes: this.lotteryCfg.filter(({ show_pro }) => show_pro === pro) }))
  }
}
