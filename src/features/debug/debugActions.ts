/*
 * Maps button names to the actions that `DebugPanel` attaches in a loop over the entries. A key
 * must therefore be the name of a button in that panel. Several actions send commands to the
 * server, others act on the client alone.
 */
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { TimeTool } from '../../core/TimeTool'
import { CommonProxy } from '../../net/CommonProxy'
import { GNet } from '../../net/GNet'
import { LoginProxy } from '../../platform/login/LoginProxy'

/**
 * Returns a tap handler instead of sending at once. One tap sends the commands in the order given,
 * each as its own request.
 */
const send =
  (...commands: string[]) =>
  () => {
    for (const command of commands) CommonProxy.reqGmCmd(command)
  }

/** How many seconds before midnight the clock is set, to watch the change of day. */
const beforeMidnight = 5

/** The actions of the console's buttons, by button name. */
export const debugActions = {
  btn_showdebugcmd: send('help'),
  btn_test1: send('item 1 1 100000'),
  btn_test2: send('item 1 2 100000'),
  btn_test3: send('unlock'),
  btn_test4: send('level 70', 'stage 20'),
  btn_test5: send('attrreset'),
  btn_test6: () => GData.myGuideDataPool.clearGuideData(),
  btn_test7: () => GNet.clearNet(),
  btn_test8: () => LoginProxy.reqReconnect(),
  btn_test9() {
    // Counts from the server's time: if the day ends at 86400, the command is `timemock 86395`.
    const midnight = TimeTool.getDayEndStamp(GServer.systemTime)
    CommonProxy.reqGmCmd(`timemock ${midnight - beforeMidnight}`)
  },
  btn_test13() {
    // Does nothing if the panel isn't found or has no `setTest`.
    const fight = GView.getUI('PvpFightPanel') as { setTest?(): void } | undefined
    fight?.setTest?.()
  },
  btn_test15: () => GData.clearAllLocalData(),
  btn_test16: () => GModule.call('Guide', 'forceGuideDone'),
  btn_logshow: () => GModule.openPanel('Common', 'DebugLogPanel'),
  btn_per: () => GModule.openPanel('Common', 'DebugPerPanel'),
  btn_jjc: () => GData.myStoreDataPool.reqStoreBuy(1),
  btn_pass: () => GModule.openPanel('MaoXian', 'MaoXianShiMoRewardPanel'),
}
