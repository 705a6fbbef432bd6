import { EventPool } from '../template/EventPool'

/** The garden, as the server has told it. */
export class MyFairyActDataPool extends EventPool {
  constructor() {
    super('garden')
  }
}
