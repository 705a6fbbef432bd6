import type { ClientData } from '#gen/proto'
import { BaseProxy } from './BaseProxy'

/** Requests that belong to no feature. */
export class CommonProxy extends BaseProxy {
  static reqGmCmd(gmCmd: string) {
    this.send('ReqGmCmd', { gmCmd })
  }

  static reqClientDataSet(data: ClientData[]) {
    this.send('ReqClientDataSet', { data })
  }

  static reqClientDataGet(keys: string[]) {
    this.send('ReqClientDataGet', { keys })
  }
}
