import type { ChallengeData } from '#gen/proto'
import { GData } from '../../core/GData'
import { configItem, configNumber, type MyItemData } from '../../tables'

export const normalGroup = 1
export const highGroup = 2

export const groupData = (group: number): ChallengeData =>
  GData.myUserInfoPool.getStageDataByGroup(group) ?? { group, id: 1, chapter_rewards: [], gift_bought: 0 }

/** The current stage of a group. After the last stage, returns that one as passed. */
export function currentStage(group: number) {
  const { id } = groupData(group)
  const rowOf = (stage: number) => GData.aaa.sChallengeDataPool.getLine(`${group}_${stage}`)
  const row = rowOf(id)
  if (row) return { row, isPassed: false }
  const last = Object.keys(GData.aaa.sChallengeDataPool.getData()).filter(key => key.startsWith(`${group}_`))
  return { row: rowOf(last.length)!, isPassed: true }
}

/** The extra reward of each gift stage. */
export const stageGift = () => configItem('stageGiftItem')

/** The extra rewards of all passed stages, which a player gets when he buys the stage gift. */
export function savedGift(): MyItemData {
  const count = Math.floor((groupData(normalGroup).id - 1) / configNumber('stageGiftEvery'))
  return { ...stageGift(), count }
}

export const giftShop = () => GData.aaa.sShopDataPool.getLine(configNumber('stageGiftGoods'))!
