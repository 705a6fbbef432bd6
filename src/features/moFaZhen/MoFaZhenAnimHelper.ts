import type { MoFaZhenPanelUI } from '#gen/ui/MoFaZhen'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import { SimpleTool } from '../../core/SimpleTool'
import { UnitShiMo } from './UnitShiMo'

/**
 * Where servitors stand: in six rows before the circle, each beside the one before it; nobody in the hero's light or
 * behind the icons on the right.
 */
const walkPoints = [72, 194, 316, 438, 560]
  .flatMap(x => [496, 542, 588, 634, 680, 726].map((y, row) => ({ x: x + (row % 2) * 45, y })))
  .filter(({ x, y }) => y < 680 || Math.abs(x - 375) > 90)
const circle = { x: 375, y: 350 }
const walkTimer = 'startRandomMove'
/** Above a servitor's feet. */
const headHeight = 150
const seniorKey = 2

/** The life before the summoning circle, and what a summon shows there. */
export class MoFaZhenAnimHelper {
  /** One for each place of the team. */
  private readonly units: UnitShiMo[] = []
  private readonly asleep
  private readonly awake

  constructor(private readonly ui: MoFaZhenPanelUI) {
    this.asleep = GAnim.playSpineAnimLoop('weijihuochuansongmeng', ui.nd_shimo, circle.x, circle.y)
    this.awake = GAnim.playSpineAnimLoop('jihuochuanshongmeng', ui.nd_shimo, circle.x, circle.y)
  }

  /** Twice as fast with 2: the senior key speeds it up. */
  static get ZHAOMU_SPEED() {
    const key = GData.myActZRDataPool?.zrKeyData[seniorKey - 1]
    const row = key && GData.aaa.sZarnuKeyDataPool.getLine(`${seniorKey}_${key.level}`)
    return 1 + (row?.param[1] ?? 0) / 10_000
  }

  /** The team appears, everybody at a place of his own. */
  reflashUI() {
    this.sync()
    const places = SimpleTool.randomArrayIdx(walkPoints, this.units.length)
    for (const unit of this.active) {
      this.place(unit, places.pop()!)
      const { quality } = GData.aaa.sServitorDataPool.getLine(unit.unitInfo!.conf_id)!
      GAnim.playSpineAnimOnce(`dizuochuxian${quality}`, unit.skinApt.rootNode, 0, 0, null, 0.6)
    }
    // Who asks his device for little motion sees them stand.
    const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
    if (!isCalm && !GTime.hasTimer(walkTimer)) GTime.addTimerEvent(walkTimer, 6000, this, this.walkAbout)
  }

  onRemoved() {
    GTime.removeTimerEvent(walkTimer)
    GTime.clearAll(this)
    this.ui.img_equipicon.t0.stop()
    this.ui.nd_mofazhenbg.stop()
    for (const unit of this.units) unit.leave()
  }

  private get active() {
    return this.units.filter(unit => unit.unitInfo)
  }

  /** Shows the circle, the piece that waits, and the servitors as they are now. */
  private sync() {
    const { isSummonAnim } = GData.myMoFaZhenDataPool
    this.asleep.visible = !isSummonAnim
    this.awake.visible = isSummonAnim
    if (!isSummonAnim) this.showPiece()
    const team = GData.myShiMoDataPool.getEquippedShiMoList()
    for (let place = 0; place < Math.max(team.length, this.units.length); place++) {
      this.units[place] ??= new UnitShiMo(this.ui.nd_shimo)
      const servitor = team[place]
      if (servitor) this.units[place]!.setInfo(servitor)
      else this.units[place]!.leave()
    }
  }

  private showPiece() {
    const [piece] = GData.myMoFaZhenDataPool.newEquipData
    const info = piece && GData.myBagInfoPool.getEquipStaticInfo(piece)
    this.ui.img_equipicon.icon = info ? `ui://IconEquip/${info.icon}` : ''
  }

  // --- walking

  private place(unit: UnitShiMo, at: number) {
    unit.curPosIdx = at
    unit.setPosition(walkPoints[at]!.x, walkPoints[at]!.y)
  }

  /** Some of those who stand go elsewhere. */
  private walkAbout() {
    const idle = this.active.filter(unit => !unit.isMoving)
    const more = Math.floor(idle.length / 4)
    const count = 3 + (more && SimpleTool.random(1, more))
    for (const unit of SimpleTool.randomArray(idle, Math.min(count, idle.length))) {
      const taken = this.units.map(({ curPosIdx }) => curPosIdx)
      const free = [...walkPoints.keys()].filter(point => !taken.includes(point))
      unit.curPosIdx = SimpleTool.randomOne(free)!
      const { x, y } = walkPoints[unit.curPosIdx]!
      unit.moveToBySpeed(x, y)
    }
  }

  // --- the summon

  playZhaoMuAnim() {
    const speed = MoFaZhenAnimHelper.ZHAOMU_SPEED
    GTime.clearAll(this)
    GData.myMoFaZhenDataPool.isSummonAnim = true
    this.ui.img_equipicon.icon = ''
    this.ui.nd_mofazhenbg.playShowAnim()
    this.asleep.visible = false
    this.awake.visible = true
    for (const unit of this.active) {
      unit.skinApt.playAtk()
      GTime.once(200, this, this.sendLight, [unit])
      GTime.once(450 + SimpleTool.random(50, 100), this, this.sendLight, [unit])
    }
    GTime.once(700 / speed, this, () =>
      GAnim.playSpineAnimOnce('heidongqiu', this.ui.nd_shimo, circle.x, circle.y, null, 0.5),
    )
    GTime.once(1700 / speed, this, this.raisePiece, [speed])
  }

  /** A light gathers over a servitor's head and flies into the circle. */
  private sendLight({ skinApt: { rootNode } }: UnitShiMo) {
    const fly = () => {
      const light = GAnim.playSpineAnimLoop('lvguangyun', this.ui.nd_top, rootNode.x, rootNode.y - headHeight)
      light.setScale(0.4)
      light.walkTo(circle.x, circle.y, 300, () => light.release())
    }
    GAnim.playSpineAnimOnce(
      'lvqiubianhuan',
      rootNode,
      0,
      -headHeight,
      Handler.create(this, fly),
      1.5,
    ).setScale(0.5)
  }

  /** The new piece rises in the light of its quality. It may be gone already: then the circle only falls asleep. */
  private raisePiece(speed: number) {
    const [piece] = GData.myMoFaZhenDataPool.newEquipData
    if (!piece) return this.endSummon()
    this.showPiece()
    const { quality_anim } = GData.aaa.sEquipQualityDataPool.getLine(piece.quality)!
    GAnim.playSpineAnimOnce(quality_anim, this.ui.nd_top, circle.x, circle.y, null, 0.8)
    this.ui.img_equipicon.t0.play({ speed, onEnd: () => this.endSummon() })
  }

  private endSummon() {
    const pool = GData.myMoFaZhenDataPool
    pool.isSummonAnim = false
    this.sync()
    this.ui.nd_mofazhenbg.playHideAnim()
    if (!pool.newEquipData.length) return
    GEvent.dispatch(pool.isAuto ? 'EVENT_MOFAZHEN_SELLTIME' : 'EVENT_GET_EQUIP')
  }
}
