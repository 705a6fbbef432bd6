/*
 * Main page of the settings: picture quality, sound, language, and the way to the other settings
 * panels and web pages. Opening it copies the stored values into the controls, and each change is
 * passed on at once, so there is no button to save. The portrait area is a component with
 * listeners of its own, which this panel switches on and off along with its own.
 */
import { SettingPanelUI } from '#gen/ui/Setting'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GSound } from '../../core/GSound'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui/template'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { addresses, openPage } from '../../platform/addresses'
import { GPlatform } from '../../platform/GPlatform'

/** Names of the languages, each in its own script, indexed by `LanguageType`. */
const languages = ['简体中文', '繁體中文']

/**
 * The quality is stored as the page number of `c1` in text form, with page 2 as the default.
 */
const quality = { key: 'SETTING_HUAZHI', highest: '2' }

export class SettingPanel extends PanelBase<SettingPanelUI> {
  static view = SettingPanelUI

  override initView() {
    this.baseui.combox_language.items = languages
    // The button is hidden if there is no page it could open.
    this.baseui.btn_shezhi.visible = !!addresses.socialPage
    GRedPoint.show(RedPoint.MODULE_ROLE_SETTING, this.baseui.nd_head.img_red)
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onChange(ui.c1, () => GData.setLocalData(quality.key, String(ui.c1.page)))
    this.onChange(ui.btn_music, () => GSound.controlBgm(ui.btn_music.selected, 1))
    this.onChange(ui.btn_sound, () => GSound.controlEffect(ui.btn_sound.selected, 1))
    this.onChange(ui.combox_language, this.changeLanguage)
    this.onTap(ui.btn_libaoma, () => GView.showUI('SettingLiBaoMaPanel'))
    this.onTap(ui.btn_gonggao, () => GView.showUI('SettingGongGaoPanel'))
    this.onTap(ui.btn_xieyi, () => this.openContract('user_agreement', addresses.userAgreement))
    this.onTap(ui.btn_kefu, () => this.openContract('privacy_policy', addresses.privacyPolicy))
    this.onTap(ui.btn_shezhi, () => openPage(addresses.socialPage))
    this.onTap(ui.btn_xuanfu, this.leave)
    ui.nd_head.addListeners()
  }

  override removeListeners() {
    super.removeListeners()
    // The portrait area subscribes to `GEvent` itself, so the base class doesn't remove its
    // listeners. Left in place, they would go on updating a closed panel.
    this.baseui.nd_head.removeListeners()
  }

  override beforeAdd() {
    const ui = this.baseui
    ui.nd_head.setInfo()
    GRedPoint.check(RedPoint.MODULE_ROLE_SETTING)
    ui.c1.page = Number(GData.getLocalData(quality.key, quality.highest))
    ui.btn_music.selected = GSound.getBgmSwitch()
    ui.btn_sound.selected = GSound.getEffectSwitch()
    ui.combox_language.index = GLanguage.curLangType
    // Without a row for the platform the language box keeps the visibility it had.
    if (this.platform) ui.nd_language.visible = this.platform.language_swith === 1
    ui.lbl_version.text = GPlatform.getVersionStr()
    const server = GData.mySettingInfoPool.curServerInfo?.data
    // A server with sid 3 and name Elm appears as [S3]Elm. The label stays empty while no server
    // is known.
    ui.lbl_servername.text = server
      ? fillTemplate('[S{sid}]{name}', { sid: server.sid, name: server.name })
      : ''
  }

  private get platform() {
    return GData.aaa.sPlatformDataPool.getLine(GPlatform.operation_plat)
  }

  /** Opens the platform's own page, or that of the login screen if the platform has none. */
  private openContract(page: 'user_agreement' | 'privacy_policy', fallback: string) {
    // An empty entry in the platform's row also leads to the fallback. Without a row nothing
    // opens, not even the fallback.
    if (this.platform) openPage(this.platform[page] || fallback)
  }

  private changeLanguage() {
    const box = this.baseui.combox_language
    // The box already shows what the player picked, so the callback sets it to the language really
    // in force, which differs if the change didn't go through.
    GLanguage.setLanguageType(box.index, () => {
      box.index = GLanguage.curLangType
    })
  }

  /** Restarts the game, so that the player can choose another account or server. */
  private leave() {
    // Logs out before reloading, as nothing after the reload can be relied on to run.
    GPlatform.apkLogout()
    GFun.forceReLoad()
  }
}
