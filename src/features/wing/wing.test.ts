/*
 * Checks the red points, the waiting between upgrade requests and the record of owned skins. The
 * tests feed messages to the feature's hub as if they came from the server, then look at the pool
 * or at the calls that would send. Small tables are set up before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { RespWing } from '#gen/proto'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import type { RedPointCheck } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { hearAnswer } from '../../net/answers'
import { GNet } from '../../net/GNet'
import { wing as feature } from './feature'
import { WingProxy } from './WingProxy'

const pool = feature.pools!.myWingDataPool!
const hub = feature.hub!
GData.addPools(feature.pools!)

/**
 * Item ids, used both in the price strings of the tables and for what the player holds.
 */
const [gold, fire, phoenix, stone] = [1, 6, 7, 8]
const own = (id: number, num: number) => GData.myUserInfoPool.onRespCoin({ coins: [{ id, num }] })
/**
 * Each call sets the full state: fields left out go back to level 1 without experience, skin or
 * enchantments. It informs the hub and also any request that waits for this message.
 */
const become = (fields: Partial<RespWing>) => {
  const wing = { level: 1, exp: 0, skin: 0, inject: [0, 0, 0, 0, 0, 0], ...fields }
  hub.RespWing!(wing)
  hearAnswer('RespWing', wing)
}
const isOn = (key: RedPoint) => !!(feature.redPoints![key] as RedPointCheck).isOn()

beforeEach(() => {
  const level = (rank: number) => ({ rank, cost: `1#${gold}#10|1#${fire}#1` })
  // Levels 1 and 2 belong to rank 1, levels 3 and 4 to rank 2, and 40 experience make the rank-up
  // due at level 2. Enchantment keys count slots from 1, so `2_1` is level 1 of slot 1.
  startPlayer({
    Config: { 24: { id: 24, parameter: '40' } },
    Wings: { 1: level(1), 2: level(1), 3: level(2), 4: level(2) },
    WingsRank: {
      1: { level_max: 2, cost_rank: '' },
      2: { level_max: 4, cost_rank: `1#${gold}#10|1#${phoenix}#8` },
    },
    WingsFuLing: { '1_0': {}, '2_1': { cost: `1#${gold}#10|1#${stone}#2` } },
  })
})

it('red points appear for a step or rank-up that the player can pay, but not in the last rank, and for enchantments', () => {
  const canGrow = () => isOn(RedPoint.MODULE_WING_LVUP)
  const canEnchant = () => isOn(RedPoint.MODULE_WING_FULING)
  own(gold, 100)
  own(fire, 1)
  // The player could pay for a step, but no wing info has arrived yet.
  expect([canGrow(), canEnchant()]).toEqual([false, false])
  become({})
  expect(canGrow()).toBe(true)
  // Now the rank-up is due, which takes 8 of `phoenix`, and the player has none.
  become({ level: 2, exp: 40 })
  expect(canGrow()).toBe(false)
  own(phoenix, 8)
  expect(canGrow()).toBe(true)
  // A step to level 4 exists and could be paid, yet rank 2 is the last one, so the point stays
  // off.
  become({ level: 3 })
  expect(canGrow()).toBe(false)

  own(stone, 2)
  expect([canEnchant(), GData.myWingDataPool.payableSlot]).toEqual([true, 1])
  // Slot 1 would now need a row `2_2`, which the table lacks.
  become({ inject: [0, 1, 0, 0, 0, 0] })
  expect(canEnchant()).toBe(false)
})

it('a step waits for the answer to the last one; other changes of the wings are no answer', () => {
  const send = vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
  const sent = () => send.mock.calls.length
  become({})
  WingProxy.reqWingUpgrade()
  WingProxy.reqWingUpgrade()
  // Level and experience are unchanged, so the first request is still open and the next one isn't
  // sent.
  become({ skin: 3 })
  WingProxy.reqWingUpgrade()
  expect(sent()).toBe(1)
  become({ skin: 3, exp: 2 })
  WingProxy.reqWingUpgrade()
  expect(sent()).toBe(2)
})

it("knows the player's skins, and forgets them for the next player", () => {
  hub.RespWingSkins!({ skin: [2] })
  hub.RespWingBuySkin!({ skin: 5 })
  // Skin 0 counts as owned without any message; 2 comes from the list, 5 from the purchase, and 3
  // from neither.
  expect([0, 2, 5, 3].map(id => pool.ownsSkin(id))).toEqual([true, true, true, false])
  pool.init()
  expect([pool.wingInfo, pool.ownsSkin(2)]).toEqual([null, false])
})
