import { MoLongJunTuanRankCompUI } from '#gen/ui/MoLong'

const podium = 3

/** One of the ten best players or legions. */
export class MoLongJunTuanRankComp extends MoLongJunTuanRankCompUI {
  setInfo({ rank, name }: { rank: number; name: string }) {
    this.c1.page = rank <= podium ? rank : 0
    this.lbl_rank.text = rank
    this.lbl_name.text = name
  }
}
