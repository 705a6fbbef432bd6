import { EventPool } from '../template/EventPool'

/** The mine, as the server has told it. */
export class MyActShimoDataPool extends EventPool {
  constructor() {
    super('mine')
  }
}
