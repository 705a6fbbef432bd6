/*
 * Connects the land feature to the server: login, the daily reset, timed events, purchases, ads
 * and client requests enter here, and helpers apply the rules for farmers, places and neighbours.
 * A player's estate (`estateOf`) and the shared land (`landOf`) are stored separately, so code
 * that changes the land also has to renew the estate's `landChanges`. `nextAt` builds on that
 * value, and `comeHome` does the work that is due. Handlers check first, then change state, then
 * send the result.
 */
import {
  AdType,
  configGroups,
  configItem,
  configNumber,
  FunctionUnLockType,
  MyDataHelper,
  notices,
  stewardGoods,
} from '../../src/tables'
import { daySeconds, weekSeconds } from '../clock'
import type { Feature } from '../feature'
import { give, take } from '../items'
import type { Player } from '../player'
import { Refusal, refuse, within } from '../refusal'
import { tables } from '../tables'
import {
  comeHome,
  driveOff,
  estateOf,
  gather,
  idleFarmers,
  recall,
  sendInfo,
  sendWork,
  takeHarvest,
  wearinessOf,
} from './territory/estate'
import {
  cardIn,
  growAnew,
  landOf,
  nextChange,
  ownerOf,
  placeAt,
  placesOf,
  shown,
  viewOf,
} from './territory/land'
import { forgetNames, ListKind, name, needNamed, sendList, sendThief, surprise } from './territory/neighbours'
import { dig, offers, renewGifts, sendCaves, sendGift, takeTreasure } from './territory/offers'
import { isOpen, needOpen, whenOpen } from './unlock'

/** Seconds that the steward serves for each of his goods, by key of the `Shop` row. */
const contracts: Record<number, number> = {
  [stewardGoods.week]: weekSeconds,
  [stewardGoods.month]: 30 * daySeconds,
}

function sendLand(player: Player, owner: number) {
  const { realm, uid } = player
  // `placesOf` has already brought the land up to date. Passing `place` on spares `viewOf` from
  // doing that again for each place.
  const res = placesOf(realm, owner).map(({ land_id, place }) => viewOf(realm, land_id, uid, place))
  player.send('RespLandResPanel', { uid: owner, res })
}

function sendAll(player: Player) {
  sendWork(player)
  sendGift(player)
  sendCaves(player)
}

/** The owner visits his land. This resets its count of thefts, so that others can steal there again. */
function visitOwn(player: Player) {
  surprise(player)
  const land = landOf(player.realm, player.uid)
  Object.assign(land, { stolen: 0, seenAt: player.realm.now })
  // `landOf` may just have ended work or grown a resource, so the stored time can be out of date.
  estateOf(player).landChanges = nextChange(player.realm, player.uid)
}

function needSteward(player: Player) {
  // 0 means that he never had a steward. The service is already over at the very second of
  // `stewardUntil`.
  if (estateOf(player).stewardUntil <= player.now) refuse('The player has no steward')
}

function renewLand(player: Player) {
  if (!growAnew(player.realm, player.uid)) refuse(notices.allPlacesTaken)
  // Places without farmers have a resource now, so only the ends of work count here. If nobody
  // works, the result is 0.
  estateOf(player).landChanges = nextChange(player.realm, player.uid)
  sendLand(player, player.uid)
}

/**
 * Each player has a land with five places, where his farmers and those of thieves gather resources. The work of a
 * player's farmers is his own state. The resources of a land, and who works there, are shared state.
 */
export const territory: Feature = {
  login(player) {
    if (estateOf(player).isOpen) sendAll(player)
  },

  settle(player) {
    const estate = estateOf(player)
    if (estate.isOpen || !isOpen(player, FunctionUnLockType.LINGDI)) return
    estate.isOpen = true
    // `landChanges` starts at 0, which `nextAt` ignores. The call also fills the new land: four of
    // its five places start empty with `growsAt` 0, so they grow at once.
    estate.landChanges = nextChange(player.realm, player.uid)
    sendAll(player)
  },

  nextAt(player) {
    const { jobs, landChanges, restedAt } = estateOf(player)
    // 0 stands for never and has to go, or it would win as the minimum. Jobs ending at 500 and
    // 800, `landChanges` 0 and `restedAt` 650 give 500.
    const times = [...jobs.map(({ ends }) => ends), landChanges, restedAt].filter(time => time)
    return times.length ? player.fromRealm(Math.min(...times)) : undefined
  },

  due: comeHome,

  newDay(player) {
    // The count selects the price in `ReqLandSpawn`, so the first refresh of a day costs the first
    // price again.
    estateOf(player).refreshes = 0
    forgetNames(player)
    renewGifts(player)
    if (!estateOf(player).isOpen) return
    sendInfo(player)
    sendGift(player)
  },

  sales: [
    ...offers,
    {
      goods: ({ id }) => id in contracts,
      paid(player, { id }) {
        const estate = estateOf(player)
        // A running contract is extended, and an expired one starts from now. With 2 days left, a
        // month's contract ends in 32 days.
        estate.stewardUntil = Math.max(player.now, estate.stewardUntil) + contracts[id]!
        sendInfo(player)
      },
    },
  ],

  ads: {
    [AdType.LINGDI_REFRESH]: renewLand,
    [AdType.LINGDI_AD]: player => give(player, [configItem('territoryAdReward')]),
  },

  requests: whenOpen(FunctionUnLockType.LINGDI, {
    ReqLandResPanel(player, { uid }) {
      needNamed(player, uid)
      // From now on `tellPlace` also sends him changes of this land, until he opens another.
      shown(player).owner = uid
      if (uid === player.uid) visitOwn(player)
      sendLand(player, uid)
      if (uid === player.uid) sendInfo(player)
    },

    ReqLandGather(player, { land_id, worker_num }) {
      const isThere = estateOf(player).jobs.some(job => job.land_id === land_id)
      if (!isThere) needNamed(player, ownerOf(land_id))
      // 0 calls the farmers back. Changing their number rescales the time left: 2 farmers with 300
      // seconds to go become 3 with 200.
      gather(player, land_id, within(worker_num, 0, 100))
      sendWork(player)
    },

    /** Sends one farmer to each place. The steward does this every minute, so refusals are ignored. */
    ReqLandGatherBatch(player, { gather_land }) {
      needSteward(player)
      // The client sees from this message that the farmers are tired.
      if (wearinessOf(player) >= configNumber('stewardCalls')) return sendInfo(player)
      // Each place takes one farmer, so the list is cut to the idle ones before duplicates are
      // dropped. With 3 idle farmers, 8, 8, 9, 10 becomes 8, 9. Weariness isn't tested again
      // within the batch.
      for (const land_id of new Set(gather_land.slice(0, idleFarmers(player)))) {
        try {
          needNamed(player, ownerOf(land_id))
          gather(player, land_id, 1)
        } catch (error) {
          if (!(error instanceof Refusal)) throw error
        }
      }
      sendWork(player)
    },

    ReqLandGatherCancel(player, { land_id }) {
      // `recall` ends finished jobs first, so farmers whose work is over can't be called back. For
      // unfinished work it takes back weariness.
      recall(player, land_id)
      player.send('RespLandGatherCancel', { land_id })
      sendWork(player)
    },

    ReqLandReward: takeHarvest,
    // A victory frees the place but leaves its resource. After a defeat the thief works on, and
    // `fought` rules out a second fight.
    ReqLandFight: (player, { land_id }) => driveOff(player, land_id),

    ReqLandSpawn(player) {
      const prices = configGroups('territoryRefresh')
      const estate = estateOf(player)
      // The price rises with each refresh of the day until the last row, which then stays. With 3
      // rows, the fifth refresh costs the third price.
      take(player, MyDataHelper.buildItemDataByArr(prices[estate.refreshes] ?? prices.at(-1)!))
      estate.refreshes++
      renewLand(player)
      sendInfo(player)
    },

    ReqLandBuyWorker(player) {
      const estate = estateOf(player)
      // Rows are keyed by the number of farmers after the purchase: whoever has 1 pays the cost in
      // row 2.
      const row =
        tables.sTerritoryPersonnelDataPool.getLine(estate.farmers + 1) ??
        refuse('The player already has all farmers')
      take(player, row.cost[0]!)
      estate.farmers++
      player.send('RespLandBuyWorker', {})
      sendInfo(player)
    },

    ReqLandWorkerInWork(player) {
      const res = estateOf(player).jobs.map(({ land_id }) => viewOf(player.realm, land_id, player.uid))
      player.send('RespLandWorkerInWork', { res })
    },

    ReqLandList(player, { refresh }) {
      if (refresh === ListKind.steward) needSteward(player)
      sendList(player, within(refresh, 0, 2))
    },

    ReqLandResRecord(player, { land_id }) {
      needNamed(player, ownerOf(land_id))
      const records = placeAt(player.realm, land_id).fights.map(({ winner, loser, time }) => ({
        winner: cardIn(player.realm, winner),
        loser: cardIn(player.realm, loser),
        time: player.fromRealm(time),
      }))
      player.send('RespLandResRecord', { land_id, records })
    },

    ReqLandMyRecord(player) {
      // `landOf` adds thefts that have ended by now. The player's own jobs are logged by
      // `comeHome` instead.
      const { records } = landOf(player.realm, player.uid)
      name(
        player,
        records.map(({ other }) => other),
      )
      player.send('RespLandMyRecord', {
        records: records.map(({ event, resource, other, time }) => ({
          land_event: event,
          res_id: resource,
          hostile_uid: cardIn(player.realm, other),
          record_time: player.fromRealm(time),
        })),
      })
    },

    ReqLandAutoTrial(player) {
      needOpen(player, FunctionUnLockType.LINGDIGUAJI)
      const estate = estateOf(player)
      // `stewardUntil` keeps its value after it has passed, so an earlier trial or contract rules
      // out the trial even when expired.
      if (estate.stewardUntil) refuse('The free trial of the steward is no longer available')
      estate.stewardUntil = player.now + configNumber('stewardTrial')
      sendInfo(player)
    },

    ReqLandCaveReward: (player, { cave_id }) => takeTreasure(player, cave_id),
  }),

  commands: {
    /** Sends an inhabitant to steal from the player's land. */
    thief(player) {
      if (!sendThief(player)) refuse('No thief can come now')
      // The thief's work may end before the time stored so far.
      estateOf(player).landChanges = nextChange(player.realm, player.uid)
    },
    'dig n: in every open cave': (player, steps) => dig(player, within(steps!, 1, 10 ** 6)),
  },
}
