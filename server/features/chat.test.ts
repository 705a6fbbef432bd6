/*
 * Checks the chat between several clients of one server: who receives a message, who is refused,
 * and what the history holds. A speaker gets his own line back as `RespChat`, while others receive
 * it at once or find it in the history after logging in, reconnecting or joining a legion. Clients
 * have separate connections, so checks on what another one has heard often wait for it to arrive.
 */
import { afterAll, expect, it, vi } from 'vitest'
import type { RespChat } from '#gen/proto'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * The order of the keys matters, as the tests compare the content as a string. The loose types
 * allow malformed messages.
 */
const text = (pS: unknown, typ: unknown = 0, pN: unknown = 0) => JSON.stringify({ typ, pS, pN })
async function speaker(account: string, ...commands: string[]) {
  const client = await TestClient.login(server.url, account)
  for (const command of commands) await client.command(command)
  return Object.assign(client, {
    uid: client.latest('RespRole').uid,
    say: (content: string, channel = 1) => client.ask('ReqChat', { channel, content }, 'RespChat'),
  })
}
const history = (client: TestClient) =>
  client.latest('RespChatHistroy').chats.map(({ data }) => data!.content)

it('a message reaches everybody on the server, and players who log in later', async () => {
  const [ann, bob] = [await speaker('ann', 'level 10'), await speaker('bob')]
  await expect(bob.say(text('hi'))).rejects.toThrow('locked')
  // None of these refusals starts the pause between messages: Ann's proper message below is
  // accepted, and the one right after it gets 132.
  for (const content of [
    '',
    'null',
    '[]',
    text(7),
    text('x', 3, 1),
    text('', 1, 16),
    text('', 1, 0.5),
    text('9', 2),
  ])
    await expect(ann.say(content), content).rejects.toThrow('refused with 7')
  await expect(ann.say(text(' \u200b\u202e '))).rejects.toThrow('131')
  await expect(ann.say(text('长'.repeat(61)))).rejects.toThrow('338')
  await expect(ann.say(text('x'), 2)).rejects.toThrow('130')

  // The zero-width space, the direction mark and the outer blanks go, but the joiner U+200D stays,
  // since it makes one emoji of the woman and the rocket. `pN` becomes 0, and the unknown `more`
  // is dropped.
  const said = await ann.say(
    JSON.stringify({ typ: 0, pS: ' 你\u200b好\u202e👩\u200d🚀❤️\n ', pN: 5, more: 'x' }),
  )
  expect(said.data).toEqual({ channel: 1, content: text('你好👩‍🚀❤️') })
  expect(said.sender).toMatchObject({ uid: ann.uid, level: 10 })
  expect(await bob.next('RespChat')).toEqual(said)
  await expect(ann.say(text('again'))).rejects.toThrow('132')
  expect(history(await speaker('carl'))).toEqual([text('你好👩‍🚀❤️')])

  // While disconnected, Bob receives nothing. After reconnecting, he gets the whole history.
  await bob.drop()
  // A newly bought card is announced to the world by `cards`, and that is the `RespChat` awaited
  // here.
  await ann.ask('ReqStorePay', { id: 1201 }, 'RespChat')
  await bob.reconnect()
  await vi.waitFor(() => expect(history(bob)).toHaveLength(2))
  expect(bob.latest('RespChatHistroy').chats[1]).toMatchObject({ sys_id: 1, sender: { uid: ann.uid } })
})

it("only members receive a legion's chat, and each request for help appears there once", async () => {
  const [ann, bob] = [
    await speaker('chief', 'unlock', 'level 20', 'item 1 2 5000'),
    await speaker('stranger'),
  ]
  await ann.ask('ReqLegionCreate', { name: '聊天团' }, 'RespLegionCreate')
  const { legion_id } = ann.latest('RespMyLegion').my_legion!
  await ann.say(text('只有我们'), 2)
  await bob.command('unlock')
  await ann.ask('ReqLegionJoinCondition', { auto: 1, join_level_limit: 1 }, 'RespLegionJoinList')
  expect(history(bob)).not.toContain(text('只有我们'))
  await bob.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespLegionJoin')
  await vi.waitFor(() => expect(history(bob)).toContain(text('只有我们')))

  for (const coin of [1, 52]) await ann.command(`item 1 ${coin} 100000`)
  // Ann pays step by step until the level-up begins.
  while (!ann.latest('RespSummonGate').next_exp_time)
    await ann.ask('ReqSummonGateUpgrade', {}, 'RespSummonGate')
  const { assists } = await ann.ask('ReqLegionAssistCreate', { assist_type: 1 }, 'RespLegionAssistUpdate')
  const help = text(String(assists!.assist_id), 2)
  // Ann has just sent a message, but requests for help need no pause.
  expect((await ann.say(help, 2)).data!.content).toBe(help)
  // The first request can't be posted again, even after another one.
  while (!ann.latest('RespTreasureLib').next_exp_time)
    await ann.ask('ReqTreasureLibLevelUp', {}, 'RespTreasureLib')
  const other = await ann.ask('ReqLegionAssistCreate', { assist_type: 2 }, 'RespLegionAssistUpdate')
  await ann.say(text(String(other.assists!.assist_id), 2), 2)
  // This uses `send` instead of `ask`, as no answer is expected. The command after it makes sure
  // that the server has handled the message before Bob's copies are counted.
  ann.send('ReqChat', { channel: 2, content: help })
  await ann.command('level 21')
  await vi.waitFor(() => expect(bob.all('RespChat').some(({ data }) => data!.content === help)).toBe(true))
  // The id belongs to Ann's request, so another member can't post it.
  await expect(bob.say(help, 2)).rejects.toThrow('No request')
  await bob.ask('ReqLegionQuit', {}, 'RespMyLegion')
  await vi.waitFor(() => expect(history(bob)).not.toContain(help))
  const heard = bob.received
    .filter(({ name }) => name === 'RespChat')
    .map(({ message }) => message as RespChat)
  expect(heard.filter(({ data }) => data!.content === help)).toHaveLength(1)

  // New members see the earlier chat, but no requests for help that are over.
  const joins = async (account: string) => {
    const member = await speaker(account, 'unlock')
    await member.ask('ReqLegionJoin', { target_legion_id: legion_id }, 'RespLegionJoin')
    // Waiting for the old line makes sure that the legion's history has arrived. Otherwise, a
    // missing request for help could just mean that the check came too early.
    await vi.waitFor(() => expect(history(member)).toContain(text('只有我们')))
    return history(member)
  }
  expect(await joins('early')).toContain(help)
  await ann.command(`timemock ${Math.floor(Date.now() / 1000) + 30 * 24 * 3600}`)
  expect(await joins('late')).not.toContain(help)
})
