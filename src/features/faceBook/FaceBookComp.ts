/*
 * Shows one share task with its progress and rewards, and lets the player share or claim.
 * `setInfo` has to run first, since the quest and both buttons depend on `data`. A tap on share
 * acts by task type and starts a timer, after which `report` tells the server. It repeats until an
 * answer comes, the quest is reached or another player has logged in.
 */
import { FaceBookCompUI } from '#gen/ui/FaceBook'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GTime } from '../../core/GTime'
import { isReached, questState, taskRow } from '../../hud/task/MyTaskDataPool'
import { TaskProxy } from '../../hud/task/TaskProxy'
import { addresses, openPage } from '../../platform/addresses'
import { GPlatform } from '../../platform/GPlatform'
import { notices, type Row, TaskType } from '../../tables'
import { FaceBookProxy } from './FaceBookProxy'

/** The client can't see whether the player has shared, so it waits this long and reports that he has. */
const shareMs = 3000

export class FaceBookComp extends FaceBookCompUI {
  declare data: Row<'Share'>

  override onCreate() {
    this.btn_go.on('tap', this.share, this)
    this.btn_get.on('tap', () => TaskProxy.reqQuestGetReward(this.data.task))
  }

  private get quest() {
    return GData.myTaskDataPool.facebookTaskMap.get(this.data.task)!
  }

  setInfo(share: Row<'Share'>) {
    // Comes first because the `quest` getter looks up the task through `data`. The quest must
    // already be in `facebookTaskMap`.
    this.data = share
    const { desc, reward } = taskRow(this.quest)!
    this.lbl_desc.text = desc
    this.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.refresh()
  }

  refresh() {
    const { quest } = this
    this.lbl_count.setVar('value', quest.count).setVar('max', taskRow(quest)!.count).flushVars()
    this.c1.page = questState(quest)
  }

  private share() {
    const { link } = this.data
    // The row's own link wins, then the social page, and last the address of the game itself
    // without query or hash.
    const address = link || addresses.socialPage || `${location.origin}${location.pathname}`
    const { typp } = taskRow(this.quest)!
    if (typp === TaskType.FACEBOOK_DAY && !GPlatform.isPhone()) GFun.showMessageNotice(notices.askFriends)
    else if (typp === TaskType.FACEBOOK_DAY) GPlatform.callNative('shareUrl', { link: address, talk: '' })
    else if (typp === TaskType.FACEBOOK_ALL) openPage(address)
    // The row and the player's id are fixed now, as both may have changed when the timer fires.
    GTime.once(shareMs, null, report, [this.data, GData.myUserInfoPool.uid])
  }
}

/** Repeats the report if it is lost, as the visit to another app may have cost the connection. */
async function report(share: Row<'Share'>, uid: number) {
  // Another player may have logged in meanwhile.
  const quest = GData.myUserInfoPool.uid === uid && GData.myTaskDataPool.facebookTaskMap.get(share.task)
  // Also ends the repeats once the server has counted the share, even if its answer was lost.
  if (!quest || isReached(quest)) return
  const answer = await FaceBookProxy.reqQuestShareOK(share)
  if (!answer) GTime.once(shareMs, null, report, [share, uid])
}
