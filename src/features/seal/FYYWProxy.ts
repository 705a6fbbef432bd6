import { FightProxy } from '../../common/fights'

/** `slot` is a place on the floor: 0 for the king, 1 to 4 for his minions. */
export class FYYWProxy extends FightProxy {
  static reqSealFight(slot: number) {
    return this.fight('ReqSealFight', { slot })
  }

  /** Kills a minion with a charm, without a fight. */
  static reqSealKill(slot: number) {
    this.ask('ReqSealKill', 'RespSealMonster', { slot })
  }

  static reqSealNextLevel() {
    return this.ask('ReqSealNextLevel', 'RespSealNextLevel')
  }

  /** `param` for dice: index of the wanted prize, then 0 for small or 1 for big. For a quiz: the answer, from 1. */
  static reqSealEvent(slot: number, ...param: number[]) {
    return this.ask('ReqSealEvent', 'RespSealEvent', { slot, param })
  }

  /** `slot` is the index of the goods in the store. */
  static reqSealStoreBuy(slot: number, num: number) {
    return this.ask('ReqSealStoreBuy', 'RespSealStoreBuy', { slot, num })
  }

  static reqSealRank() {
    this.send('ReqSealRank')
  }
}
