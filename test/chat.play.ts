/*
 * Plays two chat scenarios in a browser page while other players, run as `TestClient`s without a
 * browser, send requests to the same server. The first test opens the page through a line, which
 * lets it cut the connection and see what becomes of a lost text. The second one follows the text
 * field as the player changes channels and loses his legion. The text left in the field is the
 * main evidence: it empties when a message goes out and keeps or regains the text otherwise.
 */
import { expect, inject, test } from 'vitest'
import { TestClient } from '../server/testing'
import { open } from './browser'
import { openLine } from './line'
import { enterGame } from './player'

/**
 * The content of a chat message is itself a JSON string, so the text has to be wrapped before
 * `ask` sends it.
 */
const said = (pS: string) => JSON.stringify({ typ: 0, pS, pN: 0 })

test('two players talk; a message that comes too early is refused, and a lost one returns to the text field', async () => {
  const line = await openLine(inject('game'))
  const page = await open(line.url)
  const other = await TestClient.login(inject('game'), `talker${process.env.AGAIN ?? ''}`)
  await other.command('level 10')
  await enterGame(page, 'listener', 'level 10')
  const strip = page.locator('[name=nd_chat]')
  await other.ask('ReqChat', { channel: 1, content: said('有人在吗') }, 'RespChat')
  await strip.getByText('有人在吗').waitFor()
  await strip.click()
  const panel = page.locator('[data-ui="Chat/ChatMainPanel"]')
  const field = panel.locator('[name=input_feild]')
  const lines = panel.locator('[data-ui="Chat/ChatItemComp"]')
  await lines.getByText('有人在吗').last().waitFor()
  // The suffix is empty at first and " 1" on the second attempt, so the filter below can't find an
  // answer left by the first one.
  const answer = `我在！${process.env.AGAIN}`
  await field.fill(answer)
  await field.press('Enter')
  const own = lines.filter({ hasText: answer }).last()
  await own.waitFor()
  expect([await own.getAttribute('data-c1'), await field.inputValue()]).toEqual(['0', ''])

  await panel.getByText('军 团').click()
  await page.getByText('加入军团后才能查看军团频道').waitFor()
  // The emoji follows directly after the answer, so it falls into the pause between two messages
  // and is refused.
  await panel.locator('[name=btn_emoj]').click()
  await panel.locator('[data-ui="Chat/ChatEmojItemComp"]').first().click()
  await page.getByText('发言太快了').waitFor()

  await field.fill('听得见吗')
  // Presses Enter until the pause between two messages is over.
  line.silence()
  // A refused message leaves its text in the field, so the poll presses Enter again. The field
  // empties once a message goes out, and as the line is already silent by then, that message is
  // lost.
  await expect
    .poll(() => field.press('Enter').then(() => field.inputValue()), { interval: 500, timeout: 10_000 })
    .toBe('')
  line.restore()
  await expect.poll(() => field.inputValue(), { timeout: 40_000 }).toBe('听得见吗')
})

test("a text for the legion isn't sent to the world when the player is kicked out of the legion", async () => {
  const join = async (account: string) => {
    const client = await TestClient.login(inject('game'), account + process.env.AGAIN)
    for (const command of ['unlock', 'level 20', 'item 1 2 1000']) await client.command(command)
    return client
  }
  const owner = await join('strict owner')
  // On a retry, the variable starts with a space, which `trim` keeps out of the name: " 1" gives
  // "严军团1".
  await owner.ask('ReqLegionCreate', { name: `严军团${process.env.AGAIN!.trim()}` }, 'RespLegionCreate')
  owner.send('ReqLegionJoinCondition', { auto: 1, join_level_limit: 1 })
  const member = await join('gossip')
  const { legion_id } = owner.latest('RespMyLegion').my_legion!
  await member.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespMyLegion')
  // The same account logs in through the page next. The closed client still holds its last
  // `RespRole`, which supplies the uid for the kick.
  member.close()

  const page = await open()
  await enterGame(page, 'gossip')
  await page.locator('[name=nd_chat]').click()
  const panel = page.locator('[data-ui="Chat/ChatMainPanel"]')
  const field = panel.locator('[name=input_feild]')
  await field.fill('大家好')
  await panel.getByText('军 团').click()
  // Each channel has a draft of its own, so the text for the world isn't shown here.
  expect(await field.inputValue()).toBe('')
  await field.fill('团长睡着了')
  owner.send('ReqLegionKick', { target_uid: member.latest('RespRole').uid })
  await page.getByText('你已离开原来的军团').waitFor()
  // The kick leads back to channel 0 and its draft; the text for the legion must not come along.
  expect([await panel.getAttribute('data-c1'), await field.inputValue()]).toEqual(['0', '大家好'])
  // Enter, which was meant for the legion, doesn't send the text for the world.
  await page.keyboard.press('Enter')
  // Nothing should happen here, so there is no event to wait for. The pause gives a wrong message
  // time to empty the field.
  await page.waitForTimeout(300)
  expect(await field.inputValue()).toBe('大家好')
})
