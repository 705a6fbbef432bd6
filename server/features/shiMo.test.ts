/*
 * Plays servitors from the client's side: recruiting, redrawing, feeding, ranking up, items,
 * renaming and lending. One server runs for the whole file, and each test logs in under names of
 * its own, so that heroes don't share state. Debug commands set the scene, ask sends a request and
 * waits for the named answer, latest reads a message that has already come, and next waits for one
 * that the server sends unasked.
 */
import { afterAll, expect, it } from 'vitest'
import type { ServitorRecruitInfo } from '#gen/proto'
import { mainLine, mainQuestId } from '../../assets/config/progress'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * Item ids: hearts pay for ranks, candy and cake are food.
 */
const hearts = 12
const [candy, cake] = [13, 14]
/**
 * toThrow looks for this text within the error message, so a bare 'refused' accepts any notice.
 */
const refused = (notice: number) => `refused with ${notice}`

/** Creates a servitor by debug command. */
async function makeServitor(player: TestClient, quality: number, level = 1) {
  await player.command(`servitor ${quality} ${level}`)
  // The answer to the command lists the new servitor first.
  return player.latest('RespServitor').servitors[0]!
}

it('a new hero has a servitor in his team, and cannot remove the last one', async () => {
  const ann = await TestClient.login(server.url, 'first')
  const [first] = ann.latest('RespServitor').servitors
  expect(first).toMatchObject({ conf_id: 2, level: 1, rank: 1 })
  expect(ann.latest('RespServitorEquipped').equipped).toEqual([first!.pid])
  const { pid } = first!
  // Unequipping and banishing run into the same rule: the team may not become empty.
  await expect(ann.ask('ReqServitorUnequip', { pid }, 'RespServitorEquipped')).rejects.toThrow(refused(216))
  await expect(ann.ask('ReqServitorBanish', { pid }, 'RespServitorBanish')).rejects.toThrow(refused(216))
  // A second login under the same name gets the same hero, whose servitor the refused requests
  // left alone.
  const back = await TestClient.login(server.url, 'first')
  expect(back.latest('RespServitor').servitors).toEqual([first])
})

it('a candidate can be recruited once, and joins the team if a place is open', async () => {
  const ann = await TestClient.login(server.url, 'recruits')
  const power = ann.latest('RespBattle').battle
  const [normal] = ann.latest('RespServitorRecruitInfo').infoes
  const { pid } = normal!.servitors[0]!.servitors!
  const recruit = { id: 1, pid }
  const { infoes } = await ann.ask('ReqServitorRecruit', recruit, 'RespServitorRecruitInfo')
  // Only the changed group is sent, with the first of its three candidates marked.
  expect(
    infoes.map(info => [info.id, info.is_refresh, info.servitors.map(({ recruited }) => recruited)]),
  ).toEqual([[1, 0, [1, 0, 0]]])
  await expect(ann.ask('ReqServitorRecruit', recruit, 'RespServitorRecruitInfo')).rejects.toThrow('refused')
  const { equipped } = await ann.ask('ReqServitorEquip', { pid }, 'RespServitorEquipped')
  expect(equipped[1]).toBe(pid)
  expect((await ann.next('RespBattle')).battle).toBeGreaterThan(power)
  const third = await makeServitor(ann, 3)
  const equipThird = () => ann.ask('ReqServitorEquip', { pid: third.pid }, 'RespServitorEquipped')
  // Both places are taken, and the third one opens with the circle raised below.
  await expect(equipThird()).rejects.toThrow(refused(213))
  await ann.command('circle 2')
  expect((await equipThird()).equipped[2]).toBe(third.pid)
})

it('a servitor recruited before the quest counts, as there may be no candidates left', async () => {
  const ann = await TestClient.login(server.url, 'early')
  const { pid } = ann.latest('RespServitorRecruitInfo').infoes[1]!.servitors[2]!.servitors!
  await ann.ask('ReqServitorRecruit', { id: 2, pid }, 'RespServitorRecruitInfo')
  const place = mainLine.findIndex(({ goal }) => goal === 'recruit')
  // mainQuestId counts from 1 and the array from 0: with the goal at index 5, quests 1 to 5 are
  // finished here and quest 6 is checked.
  for (const [index, { goal, count }] of mainLine.slice(0, place).entries()) {
    await ann.command(`progress ${goal} ${count}`)
    await ann.ask('ReqQuestGetReward', { id: mainQuestId(index + 1) }, 'RespQuest')
  }
  // The count is 1 at once, though the recruiting came before the quest.
  expect(ann.latest('RespQuest').quests).toContainEqual({ id: mainQuestId(place + 1), count: 1, rewarded: 0 })
})

it('free redraws are limited and need a pause, and enough paid ones guarantee a fine servitor', async () => {
  const ann = await TestClient.login(server.url, 'redraws')
  const redraw = async (id: number): Promise<ServitorRecruitInfo> =>
    (await ann.ask('ReqServitorRecruitRefresh', { id }, 'RespServitorRecruitInfo')).infoes[0]!
  const before = ann.latest('RespServitorRecruitInfo').infoes[0]!.servitors
  const redrawn = await redraw(1)
  expect(redrawn).toMatchObject({ id: 1, daily: 1, is_refresh: 1 })
  expect(redrawn.servitors).not.toEqual(before)
  // The second try comes right after the first, within the pause.
  await expect(redraw(1)).rejects.toThrow(refused(219))

  // Group 2 is paid with item 37, which the hero doesn't have yet.
  await expect(redraw(2)).rejects.toThrow(refused(161))
  await ann.command('item 1 37 30')
  const { baodi } = tables.sServitorRecruitDataPool.getLine(2)!
  let high = ann.latest('RespServitorRecruitInfo').infoes[0]!
  for (let count = 1; count <= baodi; count++) {
    high = await redraw(2)
    // With a baodi of 10, profit would run from 1 to 9 and return to 0 at the tenth redraw, the
    // guaranteed one.
    expect(high.profit).toBe(count % baodi)
  }
  expect(Math.max(...high.servitors.map(({ servitors }) => servitors!.conf_id))).toBeGreaterThanOrEqual(6)
  // The 30 given above are just enough for baodi redraws, so a change of the price or of baodi
  // breaks this expectation.
  expect(ann.count(37)).toBe(0)

  // A day later both groups have their count of free redraws back at 0.
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 24 * 3600}`)
  const today = await ann.next('RespServitorRecruitInfo')
  expect(today.infoes.map(({ daily }) => daily)).toEqual([0, 0])
})

it('a servitor eats up to the highest level of its rank, then pays for the next rank and learns a talent', async () => {
  const ann = await TestClient.login(server.url, 'grows')
  const { pid, talents, attr } = await makeServitor(ann, 3, 19)
  await ann.command(`item 1 ${candy} 1`)
  await ann.command(`item 1 ${cake} 50`)
  const feed = (...items: [id: number, num: number][]) =>
    ann.ask('ReqServitorExpUp', { pid, items: items.map(([id, num]) => ({ id, num })) }, 'RespServitor')
  // Nothing but zero counts is refused, while a zero next to real food passes below.
  await expect(feed([candy, 0])).rejects.toThrow(refused(202))
  await expect(feed([candy, 2])).rejects.toThrow(refused(161))
  const [grown] = (await feed([candy, 0], [cake, 50])).servitors
  expect(grown).toMatchObject({ level: 20, rank: 1 })
  // Fewer than 10 of the 50 cakes are eaten, since feeding stops at level 20, the highest of rank
  // 1.
  expect(ann.count(cake)).toBeGreaterThan(40)
  expect(grown!.attr[0]).toBeGreaterThan(attr[0]!)
  await expect(feed([cake, 1])).rejects.toThrow(refused(201))

  const fodder = await makeServitor(ann, 3)
  const wrong = await makeServitor(ann, 4)
  const rankUp = (...cost_pid: number[]) => ann.ask('ReqServitorRankUp', { pid, cost_pid }, 'RespServitor')
  // Another quality, the same one twice, the servitor itself, and a pid that the hero doesn't
  // have.
  for (const eaten of [[wrong.pid], [fodder.pid, fodder.pid], [pid], [99999]])
    await expect(rankUp(...eaten)).rejects.toThrow('refused')
  // The fodder covers just a part of the price, and the hearts for the rest are lacking.
  await expect(rankUp(fodder.pid)).rejects.toThrow(refused(161))
  await ann.command(`item 1 ${hearts} 3`)
  const { servitors } = await rankUp(fodder.pid)
  expect(servitors).toMatchObject([{ pid, rank: 2, talents: [...talents, expect.any(Number)] }])
  expect([ann.count(hearts), ann.latest('RespServitorBanish').pid]).toEqual([0, fodder.pid])

  await ann.ask('ReqServitorBanish', { pid }, 'RespServitorBanish')
  // Hearts depend on the kind alone, so the higher rank doesn't add any.
  expect(ann.count(hearts)).toBe(3)
})

it('servitors from items arrive even without room, and only one of an exclusive kind can be in the team', async () => {
  const ann = await TestClient.login(server.url, 'items')
  await ann.command('circle 10')
  for (let count = 0; count < 20; count++) await makeServitor(ann, 1)
  await ann.command('item 10 4 1')
  const { name, skin, talent, attr } = tables.sCustomServitorDataPool.getLine(4)!
  const custom = ann.latest('RespServitor').servitors[0]!
  expect(custom).toMatchObject({ name, skin, talents: talent, attr, conf_id: 3, sp_id: 0 })
  await ann.command('item 15 4 2')
  const [one, other] = ann.latest('RespServitor').servitors
  expect(one).toMatchObject({ sp_id: 4, conf_id: 7 })
  expect(one!.talents.slice(0, 2)).toEqual(tables.sExclusiveServitorDataPool.getLine(4)!.talent)
  // Two fixed talents and four drawn ones, without a double.
  expect(new Set(one!.talents).size).toBe(6)
  const equip = (pid: number) => ann.ask('ReqServitorEquip', { pid }, 'RespServitorEquipped')
  await equip(one!.pid)
  await expect(equip(other!.pid)).rejects.toThrow(refused(214))
  await expect(ann.ask('ReqServitorUnequip', { pid: one!.pid }, 'RespServitorEquipped')).rejects.toThrow(
    refused(215),
  )
})

it('a servitor can be renamed from a certain level on, by the rules for player names', async () => {
  const ann = await TestClient.login(server.url, 'renames')
  const { pid } = await makeServitor(ann, 2, 10)
  const rename = (name: string) => ann.ask('ReqServitorRename', { servitor_id: pid, name }, 'RespServitor')
  await expect(rename('一二三四五六七八')).rejects.toThrow(refused(4))
  await expect(rename(' ')).rejects.toThrow(refused(1603))
  expect((await rename('小团子')).servitors[0]!.name).toBe('小团子')
  // The price is taken after the name is accepted, so the two refused names cost nothing.
  expect(ann.count(2)).toBe(150)
})

it('friends who have the card can borrow a copy of a servitor for a day', async () => {
  const [ann, bob] = await Promise.all(['lender', 'friend'].map(name => TestClient.login(server.url, name)))
  // Borrowing answers with a result code instead of a refusal, 0 for success.
  const borrow = async (player: TestClient, params: string) =>
    (await player.ask('ReqServitorShareGain', { params }, 'RespServitorShareGain')).result
  const lent = await makeServitor(ann!, 5, 30)
  const share = (servitor_id: number) => ann!.ask('ReqServitorShare', { servitor_id }, 'RespServitorShare')
  const { params } = await share(lent.pid)
  await expect(share(lent.pid)).rejects.toThrow(refused(196))
  const token = new URLSearchParams(params).get('token')!
  // The lender himself and a wrong token get the same code.
  expect(await borrow(ann!, params)).toBe(5)
  expect(await borrow(bob!, params.replace(token, 'guessed'))).toBe(5)
  expect(await borrow(bob!, params)).toBe(0)
  expect(await borrow(bob!, params)).toBe(4)

  const guest = bob!.latest('RespServitor').servitors[0]!
  // The copy is limited to what the borrower's own servitors can reach.
  const { name } = ann!.latest('RespRole')
  expect(guest).toMatchObject({ level: 20, rank: 1, talents: lent.talents, share_info: { owner: name } })
  expect((await ann!.next('RespServitor')).servitors).toMatchObject([{ pid: lent.pid, share_num: 1 }])
  await bob!.ask('ReqServitorEquip', { pid: guest.pid }, 'RespServitorEquipped')
  const [own] = bob!.latest('RespServitorEquipped').equipped
  // Leaves the guest alone in the team, so that the borrower's own servitor must step in when the
  // guest goes.
  await bob!.ask('ReqServitorUnequip', { pid: own! }, 'RespServitorEquipped')
  for (const [request, answer] of [
    ['ReqServitorBanish', 'RespServitorBanish'],
    ['ReqServitorExpUp', 'RespServitor'],
  ] as const)
    await expect(bob!.ask(request, { pid: guest.pid }, answer)).rejects.toThrow('refused')

  const eve = await TestClient.login(server.url, 'late friend')
  await ann!.ask('ReqServitorBanish', { pid: lent.pid }, 'RespServitorBanish')
  expect((await ann!.next('RespServitorShareData')).share_data).toEqual([])
  // The lent servitor is gone, so the link fails on the same day, though bob keeps his copy until
  // tomorrow.
  expect(await borrow(eve, params)).toBe(3)

  const tomorrow = Math.floor(Date.now() / 1000) + 24 * 3600
  await bob!.command(`timemock ${tomorrow}`)
  expect((await bob!.next('RespServitorBanish')).pid).toBe(guest.pid)
  expect((await bob!.next('RespServitorEquipped')).equipped, 'who rests steps in').toEqual([own, 0])
  // A day later the code is 1, no longer the 4 for a second try.
  expect(await borrow(bob!, params)).toBe(1)
})
