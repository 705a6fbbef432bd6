/*
 * Lists the records held in the arena's pool, and draws them again when info, records or the
 * player's resources change. New info also causes a request for the records, and their arrival is
 * then drawn through the records event.
 */
import { JJCRecordPanelUI } from '#gen/ui/JJC'
import { PanelBase } from '../../core/PanelBase'
import { type Arena, jjc } from './arenas'

/** The list of attacks on the player. */
export class JJCRecordPanel extends PanelBase<JJCRecordPanelUI> {
  static view = JJCRecordPanelUI
  protected readonly arena: Arena = jjc

  override addListeners() {
    const { btn_close } = this.baseui
    const { events } = this.arena
    this.onTap(btn_close, this.removeSelf)
    for (const event of [events.info, events.records, 'EVENT_ROLE_RES_UPDATE'] as const)
      this.onEvent(event, this.refresh)
    // New info may mean another attack on the player.
    this.onEvent(events.info, () => this.arena.askRecords())
  }

  override beforeAdd() {
    this.refresh()
  }

  private refresh() {
    const { nd_count, ls_player, c1 } = this.baseui
    const records = this.arena.pool.arenaRecord?.records ?? []
    nd_count.setInfo(this.arena)
    // Page 0 is for an empty list, which includes records that have not arrived yet.
    c1.page = records.length ? 1 : 0
    this.noteRows(ls_player, records, ({ record_id }) => record_id)
    ls_player.show(records, (row, record) => row.setInfo(record, this.arena))
  }
}
