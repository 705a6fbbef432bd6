import { LoginPanelUI } from '#gen/ui/Login'
import { LoginBinder } from '#gen/ui/LoginBinder'
import { GSound } from '../../core/GSound'
import { GStage } from '../../core/GStage'
import { ModuleBase } from '../../core/ModuleBase'
import { loadAhead } from '../../engine/files'
import { DebugLoginPanel } from './DebugLoginPanel'
import { LoginAgePanel } from './LoginAgePanel'
import { LoginPanel } from './LoginPanel'

/** Longest wait for the fonts in milliseconds. */
const longestWait = 2000

export class Login extends ModuleBase {
  override async init() {
    LoginBinder.bindAll()
    this.regUI('LoginPanel', LoginPanel)
    this.regUI('DebugLoginPanel', DebugLoginPanel)
    this.regUI('LoginAgePanel', LoginAgePanel)
    await Promise.race([loadLetters(), new Promise(resolve => setTimeout(resolve, longestWait))])
    super.init()
  }

  override start() {
    GStage.changeScene('Login')
    // Preload the next files while the player types his account.
    loadAhead()
  }

  override update() {
    GSound.playBgm('bg_main')
  }
}

/** Waits for the fonts of the first screen, as texts would jump when they arrive later. */
async function loadLetters() {
  const { fontFamily } = getComputedStyle(GStage.stage.element)
  const text = LoginPanelUI.create().element.textContent
  await document.fonts.load(`24px ${fontFamily}`, text).catch(() => {})
}
