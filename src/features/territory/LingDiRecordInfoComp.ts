import type { NoticeId } from '#gen/names'
import type { LandMyRecord } from '#gen/proto'
import { LingDiRecordInfoCompUI } from '#gen/ui/LingDi'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { TimeTool } from '../../core/TimeTool'
import { LingDiProxy } from './LingDiProxy'

/** The variable parts of a record: the rival, the player who helped, or the resource. */
type Part = 'hostile' | 'friend' | 'resource'

/**
 * By `land_event`, which is also the key of the text in `Notice`: the variables in that text, and whether a button
 * leads to the rival's land.
 */
const events: Record<number, { names: Record<string, Part>; leads?: boolean }> = {
  101: { names: { value: 'resource' } },
  102: { names: { value1: 'hostile', value2: 'resource' }, leads: true },
  103: { names: { value: 'resource' } },
  104: { names: { value: 'hostile' } },
  105: { names: { value: 'hostile' }, leads: true },
  106: { names: { value1: 'friend', value2: 'hostile' } },
  107: { names: { value1: 'friend', value2: 'hostile' }, leads: true },
  108: { names: { value: 'resource' } },
}
/** The only event that shows the rival's portrait. All others show the player's own. */
const robbed = 102

export class LingDiRecordInfoComp extends LingDiRecordInfoCompUI {
  private other = 0

  override onCreate() {
    this.btn_go.on('tap', () => {
      LingDiProxy.visit(this.other)
      GView.removeUI('LingDiRecordPanel')
    })
  }

  setInfo({ land_event, res_id, hostile_uid: hostile, friend_uid: friend, record_time }: LandMyRecord) {
    const { names, leads = false } = events[land_event] ?? { names: {} }
    const parts: Record<Part, string> = {
      hostile: hostile?.name ?? '',
      friend: friend?.name ?? '',
      resource: GData.aaa.sTerritoryDataPool.getLine(res_id)?.name ?? '',
    }
    const values = Object.fromEntries(Object.entries(names).map(([name, part]) => [name, parts[part]]))
    const shown = land_event === robbed && hostile ? hostile : GData.myUserInfoPool.getSelfPlayerAvatar()
    this.other = hostile?.uid ?? 0
    this.nd_head.setInfo(shown)
    this.lbl_name.setVar('value', shown.name).flushVars()
    this.lbl_record.markup = events[land_event] ? noticeText(land_event as NoticeId, values) : ''
    this.lbl_time.text = TimeTool.formatTime1(Math.max(0, GServer.systemTime - record_time))
    this.btn_go.visible = leads
  }
}
