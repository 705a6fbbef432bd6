/*
 * Measures fights on both sides: how many the server's code computes in a second, and how much
 * work the client has in showing one. The computing is done in this process, the drawing in a
 * browser page, which receives a made-up record as if the server had sent it. The opening is set
 * against a plain list, while the running fight is judged by its missed frames.
 */
import type { FightUnit, RespFight, RespFightUpdate } from '#gen/proto'
import { computeFight } from '../../server/fights/computeFight'
import { monsterOf } from '../../server/fights/fight'
import { loadTables } from '../../server/tables'
import type { GData as Data } from '../../src/core/GData'
import type { GEvent as Events } from '../../src/core/GEvent'
import type { GView as View } from '../../src/core/GView'
import { enterRichGame, onLocalGame } from '../localGame'
import { asMissed, inPlainLists, least, missedFrames, watchWork } from '../measure'
import type { Measurement } from './index'

declare const GData: typeof Data
declare const GEvent: typeof Events
declare const GView: typeof View

const fightsASecond = 1000
const musicMs = 5000

/**
 * Measures how many fights are computed per second, and one on the screen between two heroes with full equipment and
 * ten buffs each.
 */
export async function run(): Promise<Measurement[]> {
  loadTables()
  // Runs to its end before the browser is opened, so the two don't compete for the processor.
  const rate = computed()
  const drawn = await onLocalGame(async page => {
    await enterRichGame(page, ['GData', 'GEvent', 'GModule', 'GView'])
    // Passed as text, since GModule is known only in the page and isn't declared here.
    await page.evaluate(`GModule.call('PvpFight')`)
    await page.waitForTimeout(2000)
    const { workOf, plainList, session } = await watchWork(page)
    // The first fight generates its music, which keeps the page busy for some seconds.
    await page.evaluate(openFight, longFight())
    await page.waitForTimeout(musicMs)
    const opening = await least(async () => {
      // Throws the last fight's panel away, so that each run builds it again. This happens outside
      // workOf and isn't counted.
      await page.evaluate(() => GView.disposeUI('PvpFightPanel'))
      return workOf(() => page.evaluate(openFight, longFight()))
    })
    const plain = await least(plainList)
    // Slowed only now, so that the two measurements before it ran at full speed. The fight opened
    // last is still going on, and its frames are the ones counted.
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      inPlainLists('from the record of a fight to its first picture', opening, plain, 2),
      asMissed('frames missed while two heroes fight, processor slowed four times', await missedFrames(page)),
    ]
  })
  const fights = {
    what: 'fights computed a second',
    measured: `${Math.round(rate)} (at least ${fightsASecond})`,
    ok: rate >= fightsASecond,
  }
  return [...drawn, fights]
}

/** Fights computed per second, with runes on both sides and over as many rounds as possible. */
function computed() {
  const runes = [1, 2, 5, 7].map(id => ({ id, level: 20 }))
  const side = { ...monsterOf(1100), runes }
  const count = 3000
  const start = performance.now()
  // Each fight gets its own seed, from 0 to 2999, so the rate is an average over different courses
  // and not one lucky fight. If all 3000 take two seconds, the rate is 1500.
  for (let seed = 0; seed < count; seed++)
    computeFight({ battle: 1100, attacker: side, defender: side, dice: { seed } })
  return (count * 1000) / (performance.now() - start)
}

/**
 * Runs inside the page; the record is built outside and passed in as plain data. It is stored
 * before the event is sent, so that listeners find the new fight.
 */
async function openFight(record: RespFight) {
  GData.myUserInfoPool.onRespFight(record)
  GEvent.dispatch('EVENT_MAOXIAN_FIGHT')
  // This callback comes just before the browser draws, so the frame isn't finished yet when it
  // returns.
  await new Promise(requestAnimationFrame)
  // By now, the frame has been drawn.
  await new Promise(resolve => setTimeout(resolve))
}

/** The record of a fight that lasts longer than the measurement. */
function longFight(): RespFight {
  const skin = { weapon: 109, armor: 209, shield: 909, fashion: 0, wing_level: 10, wing_skin: 3, fairy: 1 }
  const rune = [1, 2, 3, 4].map(id => ({ id, level: 9 }))
  const unit = (uid: number): FightUnit => ({
    skin,
    rune,
    hp_max: 100_000,
    monster_id: 0,
    player: { uid, name: '', level: 1, battle: 0, title: 0, vip: 0, gang_name: '', avatar: '1' },
  })
  // Ten buffs for each of the two positions, 20 in all. They end in round 99, beyond the 30 rounds
  // of the record, so none runs out on the way.
  const add = [0, 1].flatMap(owner_pos =>
    Array.from({ length: 10 }, (_, index) => ({
      owner_pos,
      buff_add: { buff_id: index, buff_tid: 501 + index, stack: 1, end_round: 99 },
    })),
  )
  const update: RespFightUpdate = { buffs: { add, remove: [], hp: [] }, hp: [] }
  // One blow by the unit at pos against the other one, since 1 - pos turns 0 into 1 and 1 into 0.
  // The life given is what the target has left afterwards.
  const turn = (pos: number, life: number) => ({
    pos,
    actions: [
      {
        actorPos: pos,
        result: [
          {
            targetPos: 1 - pos,
            attack_effect: pos * 2,
            damage_type: 0,
            value: 1234,
            leech: 99,
            combo: 0,
            is_counter: 0,
            is_stun: 1,
            update_after: { hp: [{ pos: 1 - pos, hp: life, shield: 5000, damage_taken: 0 }] },
          },
        ],
      },
    ],
  })
  // Both units lose 1234 a round. After 30 rounds each still has 100,000 - 37,020 = 62,980, so
  // nobody falls before the record ends. The buffs are added in the first round only.
  const rounds = Array.from({ length: 30 }, (_, index) => ({
    round: index + 1,
    round_unit: [turn(0, 100_000 - 1234 * (index + 1)), turn(1, 100_000 - 1234 * (index + 1))],
    update: index ? undefined : update,
  }))
  return { battle_id: 4, units: [unit(1), unit(2)], rounds, result: { win: 1, items: [], sp: [] } }
}
