import { LoginAgePanelUI } from '#gen/ui/Login'
import { PanelBase } from '../../core/PanelBase'

/** For whom the game is meant. It closes with a tap beside it. */
export class LoginAgePanel extends PanelBase<LoginAgePanelUI> {
  static view = LoginAgePanelUI
}
