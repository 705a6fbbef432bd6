import type { MoFaZhenPanelUI } from '#gen/ui/MoFaZhen'
import { Wanderers } from '../../common/looks/Wanderers'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'
import { Handler } from '../../core/Handler'
import { SimpleTool } from '../../core/SimpleTool'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { UnitShiMo } from './UnitShiMo'

/**
 * Places of the servitors: six rows in front of the circle, with every other row shifted. Leaves out places behind the
 * hero, his weapon and the icons on the right.
 */
const walkPoints = [75, 165, 255, 345, 435]
  .flatMap(x => [496, 542, 588, 634, 680, 726].map((y, row) => ({ x: x + (row % 2) * 45, y })))
  .filter(({ x, y }) => y < 588 || x < 240)
const circle = { x: 375, y: 350 }
/** Height of a servitor in design pixels. */
const headHeight = 150
const seniorKey = 2

/** Animates the servitors in front of the summoning circle, and each summon. */
export class MoFaZhenAnimHelper {
  /** One figure per place in the team. */
  private readonly team = new Wanderers(walkPoints, 'startRandomMove', () => new UnitShiMo(this.ui.nd_shimo))
  private readonly asleep
  private readonly awake

  constructor(private readonly ui: MoFaZhenPanelUI) {
    this.asleep = GAnim.playSpineAnimLoop('weijihuochuansongmeng', ui.nd_shimo, circle.x, circle.y)
    this.awake = GAnim.playSpineAnimLoop('jihuochuanshongmeng', ui.nd_shimo, circle.x, circle.y)
  }

  /** Speed factor of the animation: 2 is twice as fast. The senior key raises it. */
  static get ZHAOMU_SPEED() {
    const key = GData.myActZRDataPool.zrKeyData[seniorKey - 1]
    const row = key && GData.aaa.sZarnuKeyDataPool.getLine(`${seniorKey}_${key.level}`)
    return 1 + (row?.param[1] ?? 0) / 10_000
  }

  /** Lets the team appear, each servitor at a place of his own. */
  refresh() {
    this.sync()
    this.team.appear(0.6)
  }

  onRemoved() {
    GTime.clearAll(this)
    this.ui.img_equipicon.t0.stop()
    this.ui.nd_mofazhenbg.stop()
    this.team.leave()
  }

  /** Updates the circle, the waiting piece and the servitors. */
  private sync() {
    const isShowing = GData.myMoFaZhenDataPool.summons.step === 'showing'
    this.asleep.visible = !isShowing
    this.awake.visible = isShowing
    this.showPiece()
    this.team.show(GData.myShiMoDataPool.getEquippedShiMoList())
  }

  /** Shows the next piece to decide about. During a summon, `raisePiece` shows it instead. */
  showPiece() {
    const { summons } = GData.myMoFaZhenDataPool
    if (summons.step !== 'showing') this.setPiece(summons.piece)
  }

  private setPiece(piece?: MyEquipData) {
    const info = piece && GData.myBagInfoPool.getEquipStaticInfo(piece)
    this.ui.img_equipicon.icon = info ? `ui://IconEquip/${info.icon}` : ''
  }

  // --- the summon

  playZhaoMuAnim() {
    const speed = MoFaZhenAnimHelper.ZHAOMU_SPEED
    GTime.clearAll(this)
    this.setPiece()
    this.ui.nd_mofazhenbg.playShowAnim()
    this.asleep.visible = false
    this.awake.visible = true
    for (const unit of this.team.active) {
      unit.skinApt.playAtk()
      GTime.once(200 / speed, this, this.sendLight, [unit, speed])
      GTime.once((450 + SimpleTool.random(50, 100)) / speed, this, this.sendLight, [unit, speed])
    }
    GTime.once(700 / speed, this, () =>
      GAnim.playSpineAnimOnce('heidongqiu', this.ui.nd_shimo, circle.x, circle.y, null, 0.5),
    )
    GTime.once(1700 / speed, this, this.raisePiece, [speed])
  }

  /** A light gathers over a servitor's head and flies into the circle. */
  private sendLight({ skinApt: { rootNode } }: UnitShiMo, speed: number) {
    const fly = () => {
      const light = GAnim.playSpineAnimLoop('lvguangyun', this.ui.nd_top, rootNode.x, rootNode.y - headHeight)
      light.setScale(0.4)
      light.walkTo(circle.x, circle.y, 300 / speed, () => light.release())
    }
    GAnim.playSpineAnimOnce(
      'lvqiubianhuan',
      rootNode,
      0,
      -headHeight,
      Handler.create(this, fly),
      1.5 * speed,
    ).setScale(0.5)
  }

  /** Lets the new piece rise in the light of its quality. If the piece is already gone, only ends the animation. */
  private raisePiece(speed: number) {
    const { piece } = GData.myMoFaZhenDataPool.summons
    if (!piece) return this.endSummon()
    this.setPiece(piece)
    const { quality_anim } = GData.aaa.sEquipQualityDataPool.getLine(piece.quality)!
    GAnim.playSpineAnimOnce(quality_anim, this.ui.nd_top, circle.x, circle.y, null, 0.8)
    this.ui.img_equipicon.t0.play({ speed, onEnd: () => this.endSummon() })
  }

  private endSummon() {
    this.ui.nd_mofazhenbg.playHideAnim()
    GData.myMoFaZhenDataPool.summons.onShown()
    this.sync()
  }
}
