import { ItemRewardCompUI } from '#gen/ui/Common'
import { GTime } from '../../core/GTime'
import { Pool } from '../../core/Pool'
import { SFTween } from '../../core/SFTween'
import { Component, type Point } from '../../engine/ui'
import type { MyItemData } from '../../tables'

const pool = 'FlyingIcon'
const icons = 10
const burstMs = 650
const pauseMs = 300
const flightMs = 500

/** The outer component is moved, so its position is known without a layout in every frame. */
class FlyingIcon extends Component {
  readonly picture = this.addChild(ItemRewardCompUI.create())
}

/** Lets some icons of the first item burst from one point and fly to another, whatever the count. */
export const ItemDropFlyEffect = {
  flyItem([item]: readonly MyItemData[], from: Point, to: Point, container: Component) {
    if (!item) return
    for (let count = 0; count < icons; count++) {
      const icon = Pool.getItemByClass(pool, FlyingIcon)
      icon.touchable = false
      icon.picture.setInfo(item.itemid)
      container.addChild(icon)
      icon.setPosition(from.x, from.y)
      const fly = () => {
        const onEnd = () => {
          icon.removeFromParent()
          Pool.recover(pool, icon)
        }
        icon.walkTo(to.x, to.y, flightMs, onEnd)
      }
      const { bend, end } = scatter(from)
      const onEnd = () => void GTime.once(pauseMs, icon, fly)
      SFTween.bezierTo(icon, burstMs, from, bend, end, { onEnd }).start()
    }
  },
}

/** A random first leg: up, and to the left or right. */
function scatter({ x, y }: Point) {
  const side = 200 * Math.random() - 100
  const bend = { x: x + side, y: y - 100 - 200 * Math.random() }
  const end = { x: x + side + (side > 0 ? 25 : -25), y: y - 100 + 50 * Math.random() }
  return { bend, end }
}
