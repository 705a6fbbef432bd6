import type { Component } from '../engine/ui'

export enum LoadingType {
  /** A text and a progress bar. */
  SCENE,
  /** A spinner. */
  MOUDLE,
  /** A cloud that covers the change from one scene to another. */
  CLOUD,
}

export const loadingText = '资源加载中...'
export const startingText = '正在启动...'

/** What the loading panel can do. The module "Loading" makes it. */
export interface LoadingDisplay {
  img_bg: Component
  showMsg(text: string, current: number, total: number): void
  /** Says that the line is down, or only that something takes its time. A small sign leaves the game to the player. */
  showJuHua(isOffline?: boolean, isSmall?: boolean): void
  hideLoading(): void
  showCloudAnim(): void
  hideCloudAnim(): void
}

/** The one overlay that shows while something loads. A message takes the place of a spinner and stays one. */
export class GLoading {
  static panel?: LoadingDisplay
  /** The spinner stays, whatever has finished loading: the line is down, and taps would lead nowhere. */
  private static isOffline = false
  /** What plays needs no line. */
  private static isWatching = false
  /** All screens are about to change: nothing that finishes loading meanwhile gives the game back. */
  private static isCovered = false
  private static shown?: LoadingType
  /** The message to begin anew stays, whatever else may still load. */
  private static isOver = false

  /** While the game starts, its bar goes one way: whatever a step tells of itself is a part of that. */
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

  /** A step of the start begins, which takes the bar from one share to another. */
  static showStep(from: number, to: number) {
    GLoading.part = { from, to }
    GLoading.showMsg(startingText)
  }

  /** The game cannot go on without what did not load: a tap begins it anew. */
  static offerRestart() {
    const text = '资源加载失败，点击屏幕重试'
    if (GLoading.panel) GLoading.showMsg(text)
    else document.getElementById('splash')!.innerHTML = `<p>${text}</p>`
    GLoading.isOver = true
    const restart = () => {
      // Requests that hang would keep the line from the new page.
      stop()
      location.reload()
    }
    addEventListener('pointerdown', restart, { once: true })
  }

  /** Takes the overlay off the screen, whoever put it there. */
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

  /** While the player watches what is there already, a lost line covers nothing; it does when that is over. */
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
