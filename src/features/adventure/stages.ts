import type { ChallengeData } from '#gen/proto'
import { GData } from '../../core/GData'
import { configItem, configNumber, type MyItemData } from '../../tables'

export const normalGroup = 1
export const highGroup = 2

export const groupData = (group: number): ChallengeData =>
  GData.myUserInfoPool.getStageDataByGroup(group) ?? { group, id: 1, chapter_rewards: [], gift_bought: 0 }

/** The stage that the group is at; behind the last one it is still that, and passed. */
export function currentStage(group: number) {
  const { id } = groupData(group)
  const rowOf = (stage: number) => GData.aaa.sChallengeDataPool.getLine(`${group}_${stage}`)
  const row = rowOf(id)
  if (row) return { row, isPassed: false }
  const last = Object.keys(GData.aaa.sChallengeDataPool.getData()).filter(key => key.startsWith(`${group}_`))
  return { row: rowOf(last.length)!, isPassed: true }
}

/** What each gift stage holds. */
export const stageGift = () => configItem('stageGiftItem')

/** What the stages behind the player hold for those who buy the stage gift. */
export function savedGift(): MyItemData {
  const count = Math.floor((groupData(normalGroup).id - 1) / configNumber('stageGiftEvery'))
  return { ...stageGift(), count }
}

export const giftShop = () => GData.aaa.sShopDataPool.getLine(configNumber('stageGiftGoods'))!
