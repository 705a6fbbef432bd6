/*
 * Builds the settings feature, filling the folder's shared red point object with the app's
 * functions; importing it also registers the handler for the user protocol.
 */
import type { Feature } from '../../app/Feature'
import { GNet } from '../../net/GNet'
import { redPoints } from './redPoints'
import { userProtocol } from './SettingProxy'
import { onRespUserProtocol, settingHub } from './settingHub'

GNet.onHttp(userProtocol, null, onRespUserProtocol)

export function setting({ check, show }: typeof redPoints): Feature {
  Object.assign(redPoints, { check, show })
  return {
    modules: { Setting: () => import('./Setting') },
    hub: settingHub,
  }
}
