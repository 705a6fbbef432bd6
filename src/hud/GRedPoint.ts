import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GLog } from '../core/GLog'
import { GTime } from '../core/GTime'
import { Handler } from '../core/Handler'
import type { Component } from '../engine/ui'
import type { FunctionUnLockType } from '../tables'
import { RedPoint } from './RedPoint'
import { type RedPointNode, RedPointTree } from './RedPointTree'

/** The condition of one red point. */
export interface RedPointCheck {
  /** Function that has to be unlocked for it. */
  gate?: FunctionUnLockType
  /** True, or the number of things to do. */
  isOn(): boolean | number
}

export type RedPointChecks = { [Key in RedPoint]?: RedPointCheck }

/** Declared, but never counted or shown. */
export const unused = [
  RedPoint.MODULE_TREASURE,
  RedPoint.MODULE_TREASURE_BOOK,
  RedPoint.MODULE_TASKPANEL_ABILITY,
  RedPoint.MODULE_GUOSHIPANEL,
  RedPoint.MODULE_FAIRY_BOOKACTIVE,
  RedPoint.MODULE_ACTPASS_GIFT,
]

/**
 * All red points. A server message only marks keys as stale; once a frame these are checked again, and each affected
 * button is told once.
 */
export class GRedPoint {
  private static readonly tree = new RedPointTree('Root')
  private static readonly checks = new Map<string, RedPointCheck>()
  /** Keys to check in the next frame. */
  private static readonly noted = new Set<string>()
  /** Nodes that changed, whose listeners are called in the next frame. */
  private static readonly changed = new Set<RedPointNode>()

  static init() {
    for (const key of Object.values(RedPoint)) if (!unused.includes(key)) GRedPoint.tree.insertNode(key)
    GEvent.on('EVENT_LOGIN_OUT', GRedPoint, GRedPoint.forget)
  }

  /** Registers the checks of a feature. */
  static add(checks: RedPointChecks) {
    for (const [key, check] of Object.entries(checks)) GRedPoint.checks.set(key, check)
  }

  /** Clears all counts when the player leaves. */
  private static forget() {
    GRedPoint.noted.clear()
    for (const node of GRedPoint.tree.clear()) GRedPoint.changed.add(node)
    GRedPoint.tellNextFrame()
  }

  /** Marks a key and all keys below it for a new check. Nothing is checked before the login or after a kick. */
  static check(...keys: RedPoint[]) {
    for (const key of keys) {
      for (const leaf of GRedPoint.checks.keys()) {
        if (leaf === key || leaf.startsWith(`${key}|`)) GRedPoint.noted.add(leaf)
      }
    }
    GRedPoint.tellNextFrame()
  }

  private static tellNextFrame() {
    GTime.nextFrame(GRedPoint, GRedPoint.tell, null, true)
  }

  private static tell() {
    GRedPoint.count()
    const nodes = [...GRedPoint.changed]
    GRedPoint.changed.clear()
    for (const { name, updateCb, redpointCnt } of nodes) {
      for (const handler of [...updateCb.values()]) attempt(name, () => handler.runWith(redpointCnt))
    }
  }

  private static count() {
    if (!GRedPoint.noted.size || !GData.myUserInfoPool.isLogin) return
    const keys = [...GRedPoint.noted]
    GRedPoint.noted.clear()
    for (const key of keys) GRedPoint.countOne(key)
  }

  private static countOne(key: string) {
    const { gate, isOn } = GRedPoint.checks.get(key)!
    const isOpen = () => gate === undefined || GData.myUserInfoPool.getFunctionUnlock(gate)
    const count = Number(attempt(key, () => isOpen() && isOn()) ?? 0)
    GRedPoint.change(key, count - (GRedPoint.tree.searchNode(key)?.redpointCnt ?? 0))
  }

  private static change(key: string, delta: number) {
    for (const node of GRedPoint.tree.change(key, delta)) GRedPoint.changed.add(node)
  }

  static changeRedPointCnt(key: RedPoint, delta: number) {
    GRedPoint.change(key, delta)
    GRedPoint.tellNextFrame()
  }

  static clearRedPointCnt(key: RedPoint) {
    GRedPoint.changeRedPointCnt(key, -GRedPoint.getRedPointCnt(key))
  }

  static getRedPointCnt(key: RedPoint) {
    GRedPoint.count()
    return GRedPoint.tree.searchNode(key)?.redpointCnt ?? 0
  }

  /** Calls the handler with the count at each change. Several handlers of one key need different tags. */
  static on(key: RedPoint, handler: Handler, tag: string = key) {
    GRedPoint.tree.searchNode(key)?.updateCb.set(tag, handler)
  }

  static off(key: RedPoint, tag: string = key) {
    const node = GRedPoint.tree.searchNode(key)
    node?.updateCb.get(tag)?.recover()
    node?.updateCb.delete(tag)
  }

  /** Shows a dot for a key until the dot is disposed. */
  static show(key: RedPoint, dot: Component) {
    const tag = `${key}#${GRedPoint.dots++}`
    const update = (count: number) => {
      if (dot.disposed) GRedPoint.off(key, tag)
      else dot.visible = count > 0
    }
    GRedPoint.on(key, Handler.create(null, update, null, false), tag)
    update(GRedPoint.getRedPointCnt(key))
  }
  private static dots = 0
}

/** Logs an exception and goes on, so that a broken feature stops no other. */
function attempt<Result>(key: string, action: () => Result): Result | undefined {
  try {
    return action()
  } catch (error) {
    GLog.logSys(`红点出错:${key}`, error)
  }
}
