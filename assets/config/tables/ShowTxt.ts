/*
 * Pairs each notice and picture with the id of the way it leads to.
 */
import { from } from '../ways'

/**
 * `from` returns a list, so this takes its single id: 'cards' gives 24.
 */
const jump = (way: Parameters<typeof from>[0]) => from(way)[0]

export default {
  1: { notice: '我开通了月卡，每天都有钻石领！', picture: 'buy_monthcard', jump: jump('cards') },
  2: { notice: '我开通了终身卡，一次开通永久受益！', picture: 'buy_forevercard', jump: jump('foreverCard') },
  3: {
    notice: '我开通了寻宝特权，自动寻宝真轻松！',
    picture: 'buy_treasurecard',
    jump: jump('treasureCard'),
  },
}
