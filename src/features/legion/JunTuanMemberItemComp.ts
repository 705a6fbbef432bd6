/*
 * Writes a member's name, position and level into a row, with the position as the index into
 * `JunTuanPosName`, so it has to be 0 to 2.
 */
import type { LegionMember } from '#gen/proto'
import { JunTuanMemberItemCompUI } from '#gen/ui/JunTuan'
import { JunTuanPosName } from './MyJunTuanDataPool'

/** A member of any legion, in one line. */
export class JunTuanMemberItemComp extends JunTuanMemberItemCompUI {
  setInfo({ member, position }: LegionMember) {
    this.lbl_name.text = member!.name
    this.lbl_jobtitle.text = JunTuanPosName[position]!
    this.lbl_level.text = String(member!.level)
  }
}
