/*
 * Adds walking and turning to a layered figure: moves and actions both set its facing, and a
 * finished action leads back to walking or idling, depending on the owner.
 */
import { SkinActionType, SkinDir } from '../../core/SkinAdapter'
import { LayeredLook } from './LayeredLook'

/** A figure that walks, and faces the direction in which it moves. */
export abstract class WalkingLook extends LayeredLook<{ isMoving: boolean }> {
  protected override status = SkinActionType.IDLE

  override setPosition(x: number, y: number) {
    // Must run before the move, while `getPosition` still gives the old place.
    this.setOrientation(x < this.getPosition().x ? SkinDir.LEFT : SkinDir.RIGHT)
    super.setPosition(x, y)
  }

  override playWalk(facing = this.orientation, speed = 1) {
    this.act(SkinActionType.WALK, facing, speed)
  }

  protected override act(type: SkinActionType, facing: SkinDir, speed?: number) {
    // Runs before the turn, because it compares `facing` with the old orientation to decide
    // whether to restart the action.
    super.act(type, facing, speed)
    this.setOrientation(facing)
  }

  protected override onActionEnd() {
    if (this.target?.isMoving) this.playWalk()
    else this.playIdle()
  }
}
