import type { AnimationNode } from '../core/AnimationNode'
import { GAnim } from '../core/GAnim'
import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import type { Handler } from '../core/Handler'
import type { Component } from '../engine/ui'

/** A frame animation of a figure, for the caller to place. */
export function getBodyAnimNode(body: string, complete?: Handler) {
  if (!GData.aaa.sBodyDataPool.getLine(body)) return missing(body)
  return GAnim.getUnitAnimNode(body, undefined, undefined, complete)
}

/**
 * The figure of a hero, a monster or their equipment. It is added to the parent and passed to the handler once it has
 * loaded.
 */
export function getBodyAnimSpineNode(body: string, parent: Component, complete?: Handler) {
  if (!GData.aaa.sBodyDataPool.getLine(body)) return missing(body)
  return GAnim.getUnitAnimSpineNode(body, undefined, undefined, parent, complete)
}

/** A part of a servitor's look, by position and part: `2_7`. */
export function getShiMoAnimNode(part: string, parent: Component, complete?: Handler) {
  const row = GData.aaa.sServitorSkinDataPool.getLine(part)
  if (!row) return missing(part)
  return GAnim.getUnitAnimSpineNode(row.skin, ['walk', 'idle', 'atk'], [true, true, true], parent, complete)
}

function missing(look: string): AnimationNode | undefined {
  GLog.logE(`皮肤:${look}不存在`)
  return undefined
}
