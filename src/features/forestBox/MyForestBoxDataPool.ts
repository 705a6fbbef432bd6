import type { RespForestBoxData } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { configItems, type MyItemData, type Row } from '../../tables'

export interface BoxInfo {
  cfg: Row<'ForestBox'>
  /** The content of the box; undefined until the player has chosen it. */
  item?: MyItemData
  isDone: boolean
}

/** Twelve boxes that open one after the other. The player chooses the content of four. */
export class MyForestBoxDataPool implements PlayerPool {
  private box?: RespForestBoxData

  init() {
    this.box = undefined
  }

  onRespForestBoxData(message: RespForestBoxData) {
    this.box = message
  }

  onRespForestBox(id: number) {
    if (this.box && !this.box.drawed_id.includes(id)) this.box.drawed_id.push(id)
  }

  /** Whether the server has sent the boxes. */
  get isThere() {
    return !!this.box
  }

  getRewardInfo(): BoxInfo[] {
    const { options = [], drawed_id = [] } = this.box ?? {}
    return GData.aaa.sForestBoxDataPool.getLines().map(cfg => {
      const chosen = options.find(({ id }) => id === cfg.id)
      const item = cfg.reward[0] ?? (chosen && cfg.option[chosen.index])
      return { cfg, item, isDone: drawed_id.includes(cfg.id) }
    })
  }

  /** Whether the player has chosen the content of all his boxes. */
  checkIsReady() {
    return this.getRewardInfo().every(({ item }) => item)
  }

  checkIsAllDone() {
    return this.getRewardInfo().every(({ isDone }) => isDone)
  }

  /** The price of the next draw; undefined after the last one. */
  getCurCost(): MyItemData | undefined {
    return this.box && configItems('forestBoxPrices')[this.box.drawed_id.length]
  }

  checkIsCanReset() {
    return this.box?.reset_num === 0
  }
}
