/*
 * Declares the settings feature and, on import, registers the handler for the privacy policy's
 * text.
 */
import type { Feature } from '../../app/Feature'
import { GNet } from '../../net/GNet'
import { userProtocol } from './SettingProxy'
import { onRespUserProtocol, settingHub } from './settingHub'

GNet.onHttp(userProtocol, null, onRespUserProtocol)

export const setting: Feature = {
  panels: { Setting: () => import('./panels') },
  hub: settingHub,
}
