import type { RespQuest } from '#gen/proto'
import { BaseProxy } from '../../net/BaseProxy'
import type { Row } from '../../tables'

export class FaceBookProxy extends BaseProxy {
  /** Reports that the player has shared or visited the page of a `Share` row. */
  static reqQuestShareOK({ id, task }: Row<'Share'>) {
    const isCounted = ({ quests }: RespQuest) => quests.some(quest => quest.id === task)
    return this.once('ReqQuestShareOK', 'RespQuest', { misc: id }, isCounted)
  }
}
