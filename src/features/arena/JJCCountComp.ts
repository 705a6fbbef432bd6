import { JJCCountCompUI } from '#gen/ui/JJC'
import type { Arena } from './arenas'

/** The player's remaining fights. A tap shows how to get more. */
export class JJCCountComp extends JJCCountCompUI {
  private arena!: Arena

  override onCreate() {
    this.on('tap', () => this.arena.getMore())
  }

  setInfo(arena: Arena) {
    this.arena = arena
    this.lbl_num.setVar('value', arena.left()).setVar('max', arena.most()).flushVars()
  }
}
