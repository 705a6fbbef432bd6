import { AdType, FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import type { Player } from '../player'
import type { Realm } from '../realm'
import { within } from '../refusal'
import {
  buyTry,
  challenge,
  earnChallenge,
  fighterOf,
  noteLegion,
  renewTries,
  sendData,
  sendDeeds,
  sendLegionRanking,
  sendRanking,
  sendRecords,
} from './dragon/fighter'
import { addPoints, beginHunt } from './dragon/hunt'
import { payPrizes } from './dragon/prizes'
import { avenge, offerPrey, snipe } from './dragon/snipes'
import { nextDeed, playVillage, wakeVillage } from './dragon/village'
import { bring, comeInTime, hasToLeave, leave, nextTurn, visitOf } from './dragon/visit'
import { legionIdOf } from './legion/legions'
import { isOpen, whenOpen } from './unlock'

const gate = FunctionUnLockType.XIELONG
/** Row of `NoticeLoop`: the dragon has come. */
const hasCome = 7

/** Lets the dragon come and leave on time. Timers of the server and of players call this; the first call does it. */
function keepHours(realm: Realm) {
  playVillage(realm)
  if (hasToLeave(realm)) sendAway(realm)
  if (!comeInTime(realm)) return
  beginHunt(realm)
  const mayFight = (player: Player) =>
    player.sid === realm.sid && isOpen(player, gate) && !!legionIdOf(player)
  realm.world.tell(mayFight, 'RespSysNotify', { notify_id: hasCome })
}

function sendAway(realm: Realm) {
  payPrizes(realm)
  leave(realm)
}

/** Updates a player after the dragon has come or left. */
function follow(player: Player) {
  keepHours(player.realm)
  renewTries(player)
  sendData(player)
}

/** Once for each visit: inhabitants begin to fight the dragon, as there is a player who can see it. */
function meetOthers(player: Player) {
  const own = fighterOf(player)
  if (own.met === own.since) return
  own.met = own.since
  wakeVillage(player.realm)
  sendDeeds(player)
}

function sendAll(player: Player) {
  sendData(player)
  sendDeeds(player)
}

/** The dragon that legions fight. */
export const dragon: Feature = {
  after: ['legion'],
  login: sendAll,
  reconnect: sendAll,

  // One second after the server's own timer, to allow for rounding.
  nextAt: player =>
    fighterOf(player).since === visitOf(player.realm).since
      ? player.fromRealm(nextTurn(player.realm)) + 1
      : 0,
  due: follow,

  shared: {
    nextAt: realm => Math.min(nextTurn(realm), nextDeed(realm)),
    due: keepHours,
  },

  settle(player) {
    const own = fighterOf(player)
    const legion = legionIdOf(player)
    if (legion && isOpen(player, gate)) meetOthers(player)
    if (own.legion === legion) return
    if (visitOf(player.realm).isHere) noteLegion(player, own.legion)
    own.legion = legion
    sendDeeds(player)
  },

  ads: { [AdType.XIELONG_NUM_AD]: earnChallenge },

  requests: whenOpen(gate, {
    ReqLegionBossFight: challenge,
    ReqLegionBossHuntList: (player, { refresh }) => offerPrey(player, refresh === 1),
    ReqLegionBossHunt: (player, { uid }) => snipe(player, uid),
    ReqLegionBossRevenge: (player, { record_id }) => avenge(player, record_id),
    ReqLegionBossBuyNum: (player, { hunt }) => buyTry(player, hunt === 1),
    ReqLegionBossRecord: (player, { hunt }) => sendRecords(player, within(hunt, 0, 1)),
    ReqLegionBossRank(player, { num }) {
      meetOthers(player)
      sendRanking(player, num)
    },
    ReqLegionBossLegionRank: (player, { num }) => sendLegionRanking(player, num),
  }),

  commands: {
    "dragon n: 1 brings the legions' dragon at any hour, 0 sends him away"(player, wanted) {
      const { realm, world } = player
      const isWanted = within(wanted!, 0, 1) === 1
      if (visitOf(realm).isHere === isWanted) return
      if (isWanted) {
        bring(realm)
        beginHunt(realm)
      } else sendAway(realm)
      for (const other of world.present)
        if (other.realm === realm && other !== player) world.afterwards(other.uid, follow)
      follow(player)
    },
    'dragonpoints n'(player, points) {
      addPoints(player.realm, player.uid, within(points!, 1, 10 ** 6))
      sendData(player)
    },
  },
}
