import { GNet } from '../net/GNet'

/** Shows another player, once the server has told about him. Rivals without an account have a uid below 0. */
export function queryRole(uid: number) {
  if (uid > 0) GNet.sendMsg('ReqQueryRole', { uid })
}
