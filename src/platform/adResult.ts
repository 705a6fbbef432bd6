import { GSound } from '../core/GSound'

export type OnAdResult = (code: number) => void

/** The callback of the current ad. A new ad replaces it. */
let waiting: OnAdResult | undefined
/** Volume of the music before the ad muted it. */
let volume: number | undefined

export function awaitAd(onResult: OnAdResult) {
  volume ??= GSound.getBgmVolume()
  GSound.setBgmVolume(0)
  waiting = onResult
}

/** Code 1: the ad was watched to its end. */
export function apkShowAdCallBack(code: number) {
  const onResult = waiting
  onAdMissing()
  onResult?.(code)
}

/** No ad is available: the caller gets nothing. */
export function onAdMissing() {
  waiting = undefined
  if (volume !== undefined) GSound.setBgmVolume(volume)
  volume = undefined
}
