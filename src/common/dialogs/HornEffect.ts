import { HornCompUI } from '#gen/ui/Common'
import { GStage } from '../../core/GStage'
import { UiKitTool } from '../../core/UiKitTool'
import { tween } from '../../engine/tween'
import { Label } from '../../engine/ui'

export enum HornType {
  SELF = 1,
  OTHER,
}

/** A free strip of the home screen, between the name plate, the counters and the chat line. */
const place = { x: 128, y: 150 }
const gap = 40
const pixelsPerSecond = 100
const mostOthers = 20

const own: string[] = []
const others: string[] = []
/** Visible texts, in the order in which they started. */
const moving: Label[] = []
let bar: HornCompUI | undefined

/** The bar with running announcements, one behind the other. The player's own come first. */
export const HornEffect = {
  showHorn(text: string, type: number, times: number) {
    if (!text) return
    if (type === HornType.SELF) for (let time = 0; time < times; time++) own.push(text)
    else if (others.push(text) > mostOthers) others.shift()
    if (!moving.length) startNext()
  },

  /** Drops all announcements when the player leaves. */
  forget() {
    own.length = others.length = 0
    for (const line of moving.splice(0)) line.dispose()
    bar?.removeFromParent()
  },
}

function startNext() {
  const text = own.shift() ?? others.shift()
  if (!text) return
  const { nd_box: box } = showBar()
  const last = moving.at(-1)
  const line = box.addChild(new Label())
  line.markup = text
  const { width } = line
  const start = Math.max(box.width, last ? last.x + last.width + gap : 0)
  line.x = start
  moving.push(line)
  tween(line, { x: -width }, ((start + width) / pixelsPerSecond) * 1000, {
    onUpdate() {
      if (line.disposed) return
      showBar()
      if (line === moving.at(-1) && line.x + width < box.width) startNext()
    },
    onEnd() {
      if (line.disposed) return
      moving.shift()
      line.dispose()
      if (!moving.length) bar?.removeFromParent()
    },
  })
}

/** A change of scene removes the bar from its layer, while its texts go on running. */
function showBar() {
  bar ??= HornCompUI.create()
  if (!bar.parent) {
    GStage.getLayer('top').addChild(bar)
    bar.touchable = false
    bar.setPosition(place.x, place.y + UiKitTool.safeAreaY)
  }
  return bar
}
