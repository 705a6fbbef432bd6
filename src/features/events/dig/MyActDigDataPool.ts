import { EventPool } from '../template/EventPool'

/** The dig, as the server has told it. */
export class MyActDigDataPool extends EventPool {
  constructor() {
    super('dig')
  }
}
