/*
 * Starts the platform layer and signals the end of this step with an event. On a phone the
 * manifest is loaded first, then the host's configuration is requested with the event as its
 * callback. Outside WeChat and phones the event is dispatched at once.
 */
import { GEvent } from '../core/GEvent'
import { GLanguage } from '../core/GLanguage'
import { GLog } from '../core/GLog'
import { GRes } from '../core/GRes'
import { Handler } from '../core/Handler'
import { GPlatform } from './GPlatform'
import { askHostConfig } from './hostConfig'
import { fromNativeCall } from './hostMessages'
import type { Manifest } from './start/HotUpdate'
import { WetChatUtils } from './WetChatUtils'

const completeStep = () => GEvent.dispatch('CORE_INIT_STEP_COMPLETE')

/** Completes its start-up step when the host has sent its configuration. */
export function startPlatform() {
  GLanguage.platform = GPlatform
  if (GPlatform.isWeChat()) WetChatUtils.init()
  else if (GPlatform.isPhone()) {
    // The console of a web view can't be read on iOS.
    if (GPlatform.isIos()) GLog.toHost = text => void GPlatform.toNativeCall('consoleLog', text)
    // Set before the configuration is requested, so that a host calling in finds the function.
    Object.assign(globalThis, { GPlatform: { fromNativeCall }, GPlatformReady: true })
    GRes.loadResByType('project', Handler.create(null, onManifest))
  } else completeStep()
}

function onManifest(manifest?: Manifest) {
  GPlatform.manfestUrl = manifest
  // Without a manifest version, the version known so far stays.
  GPlatform.clientVersion = manifest?.version ?? GPlatform.clientVersion
  askHostConfig(completeStep)
}
