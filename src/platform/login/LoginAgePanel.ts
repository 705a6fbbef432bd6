import { LoginAgePanelUI } from '#gen/ui/Login'
import { PanelBase } from '../../core/PanelBase'

/** The age rating. A tap beside it closes it. */
export class LoginAgePanel extends PanelBase<LoginAgePanelUI> {
  static view = LoginAgePanelUI
}
