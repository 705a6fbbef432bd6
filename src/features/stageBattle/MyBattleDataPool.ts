/*
 * Holds the state of the current stage: scene, equipment, carried items and where the exit is.
 * Entering a stage or receiving a new scene resets the scene state, and later messages change
 * single units, items or the equipment. Messages to be shown wait in a queue, which getNextAction
 * empties one at a time.
 */
import type {
  Equip,
  RespStageDrop,
  RespStageEnter,
  RespStageEquip,
  RespStageEquipUpgrage,
  RespStageSceneInit,
  RespStageUnit,
  StageItem,
  StageSceneInit,
  StageUnit,
} from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { Queue } from '../../core/Queue'

/** The `auto_param` of a `StageEvent` row that is an exit of the stage. */
const door = 10

/** The stage through which the hero is walking. */
export class MyBattleDataPool implements PlayerPool {
  isAutoBattle = false
  battleInfo?: RespStageEnter
  stageInfo?: StageSceneInit
  stageEquip?: Equip
  /** Items that the hero carries in this stage. */
  stageItems: StageItem[] = []
  isBattleEnd = false
  isHasDoor = false
  dorPos = 0
  /** Messages about the walk, for a screen to show one after the other. */
  private readonly actions = new Queue<object>()

  init() {
    this.actions.clear()
    this.isAutoBattle = false
  }

  getNextAction() {
    return this.actions.pop()
  }

  onRespStageEnter(message: RespStageEnter) {
    this.battleInfo = message
    this.stageEquip = message.equip
    this.stageItems = message.items
    this.enter(message.scene)
  }

  onRespStageSceneInit({ init }: RespStageSceneInit) {
    this.enter(init)
  }

  /**
   * Starts a scene afresh, then looks for an exit among its units. Without a scene or an exit,
   * isHasDoor stays false, and dorPos 0 then means nothing, so check the flag first.
   */
  private enter(scene?: StageSceneInit) {
    this.isBattleEnd = false
    this.stageInfo = scene
    this.isHasDoor = false
    this.dorPos = 0
    const found = scene?.units.find(isDoor)
    if (found) this.noteDoor(found)
  }

  private noteDoor({ pos }: StageUnit) {
    this.isHasDoor = true
    this.dorPos = pos
  }

  onRespStageComplete() {
    this.isBattleEnd = true
    // With stageInfo gone, onRespStageUnit ignores units that arrive after the end.
    this.stageInfo = this.stageEquip = undefined
    this.stageItems = []
  }

  onAction(message: object) {
    this.actions.push(message)
  }

  onRespStageUnit({ unit }: RespStageUnit) {
    if (!unit || !this.stageInfo) return
    // The list is indexed by position, so the new unit replaces the one that stood there. It may
    // be an exit that wasn't there on entry.
    this.stageInfo.units[unit.pos] = unit
    if (isDoor(unit)) this.noteDoor(unit)
  }

  onRespStageDrop({ drops }: RespStageDrop) {
    for (const { id, count } of drops) this.addItem(id, count)
  }

  onRespStageEquipUpgrage({ cost_items }: RespStageEquipUpgrage) {
    // Costs arrive as positive counts and are negated: 5 held and a cost of 2 leave 3.
    for (const { id, count } of cost_items) this.addItem(id, -count)
  }

  private addItem(id: number, count: number) {
    const held = this.stageItems.find(item => item.id === id)
    if (held) held.count += count
  }

  onRespStageEquip({ equip }: RespStageEquip) {
    this.stageEquip = equip
  }

  /**
   * Marks the end but keeps the scene and items, which onRespStageComplete clears.
   */
  onRespStageResult() {
    this.isBattleEnd = true
  }
}

/**
 * A unit without a table row isn't an exit.
 */
const isDoor = ({ id }: StageUnit) => GData.aaa.sStageEventDataPool.getLine(id)?.auto_param === door
