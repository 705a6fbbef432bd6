import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GLog } from '../core/GLog'
import { GTime } from '../core/GTime'
import { Handler } from '../core/Handler'
import type { Component } from '../engine/ui'
import type { FunctionUnLockType } from '../tables'
import { RedPoint } from './RedPoint'
import { type RedPointNode, RedPointTree } from './RedPointTree'

/** When one red point is on. */
export interface RedPointCheck {
  /** The function that has to be unlocked for it. */
  gate?: FunctionUnLockType
  /** Or how much there is to do, where that is counted. */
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
 * The red points of the whole client. A server message only notes what has to be looked at again; once a
 * frame all of that is counted, and each button above it hears of it once.
 */
export class GRedPoint {
  private static readonly tree = new RedPointTree('Root')
  private static readonly checks = new Map<string, RedPointCheck>()
  /** Keys to be counted again in the next frame. */
  private static readonly noted = new Set<string>()
  /** Nodes whose listeners have to hear of a change in the next frame. */
  private static readonly changed = new Set<RedPointNode>()

  static init() {
    for (const key of Object.values(RedPoint)) if (!unused.includes(key)) GRedPoint.tree.insertNode(key)
    GEvent.on('EVENT_LOGIN_OUT', GRedPoint, GRedPoint.forget)
  }

  /** What the features bring. */
  static add(checks: RedPointChecks) {
    for (const [key, check] of Object.entries(checks)) GRedPoint.checks.set(key, check)
  }

  /** The next player starts without a dot. */
  private static forget() {
    GRedPoint.noted.clear()
    for (const node of GRedPoint.tree.clear()) GRedPoint.changed.add(node)
    GRedPoint.tellNextFrame()
  }

  /** Looks again at a key and all below it. Before the login and after a kick nothing is counted. */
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

  /** The handler gets the count with the next change; several on one key need tags of their own. */
  static on(key: RedPoint, handler: Handler, tag: string = key) {
    GRedPoint.tree.searchNode(key)?.updateCb.set(tag, handler)
  }

  static off(key: RedPoint, tag: string = key) {
    const node = GRedPoint.tree.searchNode(key)
    node?.updateCb.get(tag)?.recover()
    node?.updateCb.delete(tag)
  }

  /** Ties a dot to a key for as long as the dot lives. */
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

/** A feature that fails stops no other, and no screen. */
function attempt<Result>(key: string, action: () => Result): Result | undefined {
  try {
    return action()
  } catch (error) {
    GLog.logSys(`红点出错:${key}`, error)
  }
}
