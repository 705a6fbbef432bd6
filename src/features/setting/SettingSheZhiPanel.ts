/*
 * Keeps the player's switches for fights in local storage and lists the notifications he can
 * subscribe to. The table `switches` drives both directions: its names are those of the buttons,
 * its keys those of the stored values. A further switch therefore needs only an entry there and a
 * button of the same name.
 */
import { SettingSheZhiPanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'

/** Switches for fights. Each is stored for the player under its key. */
const switches = {
  btn_piaozi: { key: 'SETTING_ZHANDOUPIAOZI', first: 'on' },
  btn_gongji: { key: 'SETTING_GONGJITEXIAO', first: 'on' },
  btn_qita: { key: 'SETTING_QITATEXIAO', first: 'on' },
  btn_donghua: { key: 'SETTING_XIAOGUODONGHUA', first: 'on' },
  btn_zhendong: { key: 'SETTING_ZHENDONGFANKUI', first: 'on' },
  btn_jineng: { key: 'SETTING_JIENENGMOSHI', first: 'off' },
} as const
/**
 * `Object.keys` is typed as plain strings, so the cast restores the button names.
 */
const names = Object.keys(switches) as (keyof typeof switches)[]

/**
 * The two spreads form one flat list of ten rows.
 */
const subscriptions = [
  ...['每日签到', '体力恢复', '竞技场结算', '军团首领', '领地收获'],
  ...['寻宝归来', '魔法阵升级', '活动开启', '版本更新', '商店刷新'],
]

/** System settings. No button opens this panel yet. */
export class SettingSheZhiPanel extends PanelBase<SettingSheZhiPanelUI> {
  static view = SettingSheZhiPanelUI

  override addListeners() {
    this.onTap(this.baseui.btn_close, this.removeSelf)
    for (const name of names) {
      const button = this.baseui[name]
      this.onChange(button, () => GData.setLocalData(switches[name].key, button.selected ? 'on' : 'off'))
    }
    this.baseui.nd_head.addListeners()
  }

  override removeListeners() {
    super.removeListeners()
    this.baseui.nd_head.removeListeners()
  }

  override beforeAdd() {
    this.baseui.nd_head.setInfo()
    for (const name of names) {
      const { key, first } = switches[name]
      // `first` applies while nothing is stored. Any stored value other than 'on' counts as off.
      this.baseui[name].selected = GData.getLocalData(key, first) === 'on'
    }
    this.baseui.ls_dingyue.show(subscriptions, (row, text) => row.setInfo(text))
  }
}
