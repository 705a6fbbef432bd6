import { reload } from '../engine/files'
import type { Component } from '../engine/ui'

export enum LoadingType {
  /** A text with a progress bar. */
  SCENE,
  /** A spinner. */
  MOUDLE,
  /** A cloud that hides the change between two scenes. */
  CLOUD,
}

export const loadingText = '资源加载中...'
export const startingText = '正在启动...'

/** The interface of the loading panel, which the module "Loading" creates. */
export interface LoadingDisplay {
  img_bg: Component
  showMsg(text: string, current: number, total: number): void
  /** `isOffline` says that the connection is lost. `isSmall` leaves the game usable. */
  showJuHua(isOffline?: boolean, isSmall?: boolean): void
  hideLoading(): void
  showCloudAnim(): void
  hideCloudAnim(): void
}

/** The loading overlay. A message replaces a spinner, but not the other way round. */
export class GLoading {
  static panel?: LoadingDisplay
  /** The connection is lost: the spinner stays, whatever finishes loading. */
  private static isOffline = false
  /** A replay runs, which needs no connection. */
  private static isWatching = false
  /**
   * The player waits for an answer that takes him further, or all screens are being rebuilt: nothing that finishes
   * loading may remove the overlay.
   */
  private static isCovered = false
  private static shown?: LoadingType
  /** The game has ended, and only a reload can follow: the message stays, whatever else finishes loading. */
  private static isOver = false

  /** The share of the start-up bar that the current step fills, so that the bar never goes back. */
  private static part?: { from: number; to: number }

  static get isShown() {
    return GLoading.shown !== undefined
  }

  static showMsg(text: string, current = 0, total = 1, type = LoadingType.SCENE) {
    const { panel, shown } = GLoading
    if (!panel || GLoading.isOver || shown === LoadingType.CLOUD) return
    const form = shown === LoadingType.SCENE ? shown : type
    const { from, to } = GLoading.part ?? { from: 0, to: total }
    if (form === LoadingType.SCENE)
      panel.showMsg(text, from + ((to - from) * current) / total, GLoading.part ? 1 : total)
    else if (form === shown) return
    else if (form === LoadingType.MOUDLE) panel.showJuHua()
    else panel.showCloudAnim()
    GLoading.shown = form
  }

  /** Begins a start-up step, which moves the bar from one share to another. */
  static showStep(from: number, to: number) {
    GLoading.part = { from, to }
    GLoading.showMsg(startingText)
  }

  /** A file that the game can't start without has failed to load. A tap on the screen starts it anew. */
  static offerRestart() {
    GLoading.end('资源加载失败，点击屏幕重试')
    addEventListener('pointerdown', GLoading.onRestartTap, { once: true })
  }

  private static onRestartTap() {
    // Hanging requests would slow down the new page.
    stop()
    void GLoading.restart()
  }

  /** Leaves the game and reloads the page. If there is no connection, the next tap tries again. */
  static async restart() {
    GLoading.end(startingText)
    if (!(await reload())) GLoading.offerRestart()
  }

  /** Covers the game for good. */
  private static end(text: string) {
    GLoading.isOver = false
    if (GLoading.panel) GLoading.showMsg(text)
    else document.getElementById('splash')!.innerHTML = `<p>${text}</p>`
    GLoading.isOver = true
  }

  /** Removes the overlay, whatever has shown it. */
  static removeLoading() {
    if (GLoading.isOver) return
    GLoading.part = undefined
    if (GLoading.isCovered) return
    if (GLoading.shown === LoadingType.CLOUD) GLoading.panel?.hideCloudAnim()
    GLoading.shown = undefined
    if (GLoading.isOffline) GLoading.showSpinner()
    else GLoading.panel?.hideLoading()
  }

  static setOffline(isOffline: boolean) {
    if (isOffline === GLoading.isOffline) return
    GLoading.isOffline = isOffline
    if (!isOffline && !GLoading.isCovered) GLoading.removeLoading()
    else if (GLoading.shown !== LoadingType.SCENE) GLoading.showSpinner()
  }

  static setCovered(isCovered: boolean) {
    GLoading.isCovered = isCovered
    if (isCovered) GLoading.showMsg('', 0, 1, LoadingType.MOUDLE)
    else GLoading.removeLoading()
  }

  /** During a replay, a lost line is not shown until the replay has ended. */
  static setWatching(isWatching: boolean) {
    GLoading.isWatching = isWatching
    if (GLoading.isOffline && GLoading.shown === LoadingType.MOUDLE) GLoading.showSpinner()
  }

  private static showSpinner() {
    GLoading.panel?.showJuHua(GLoading.isOffline, GLoading.isWatching)
    GLoading.shown = LoadingType.MOUDLE
  }

  static showCloud() {
    GLoading.showMsg('', 0, 1, LoadingType.CLOUD)
  }

  static hideCloud() {
    GLoading.removeLoading()
  }

  static getLoadingBg() {
    return GLoading.panel?.img_bg
  }
}
