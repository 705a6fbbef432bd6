import { LoginBinder } from '#gen/ui/LoginBinder'
import { GSound } from '../../core/GSound'
import { GStage } from '../../core/GStage'
import { ModuleBase } from '../../core/ModuleBase'
import { DebugLoginPanel } from './DebugLoginPanel'
import { LoginAgePanel } from './LoginAgePanel'
import { LoginPanel } from './LoginPanel'

export class Login extends ModuleBase {
  override init() {
    LoginBinder.bindAll()
    this.regUI('LoginPanel', LoginPanel)
    this.regUI('DebugLoginPanel', DebugLoginPanel)
    this.regUI('LoginAgePanel', LoginAgePanel)
    super.init()
  }

  override start() {
    GStage.changeScene('Login')
  }

  override update() {
    GSound.playBgm('bg_main')
  }
}
