/*
 * Runs logins against a real test server and checks what a client gets back: the order of the
 * state messages, the codes for refused or ended sessions, and the list of an account's roles. The
 * tests share one server and its data folder, so they use different account names to keep their
 * players apart. Within a test the order of the steps matters, as later logins depend on sessions,
 * tokens or roles left by earlier ones.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, describe, expect, it } from 'vitest'
import type { MessageName } from '../src/proto'
import { startTestServer, TestClient } from './testing'
import { Tickets } from './tickets'

const server = await startTestServer()
afterAll(() => server.close())

/** Clients of earlier versions need the left message before they handle the right one. */
const order: [MessageName, MessageName][] = [
  ['RespReToken', 'RespUnlock'],
  ['RespRole', 'RespUnlock'],
  ['RespUnlock', 'RespSummonGate'],
  ['RespUnlock', 'RespServitor'],
  ['RespUnlock', 'RespTreasureProbe'],
  ['RespUnlock', 'RespClientData'],
  ['RespSummonGate', 'RespClientData'],
  ['RespServitor', 'RespClientData'],
  ['RespTreasureProbe', 'RespClientData'],
  ['RespClientData', 'RespEquip'],
  ['RespClientData', 'RespCoin'],
  ['RespServitor', 'RespServitorEquipped'],
  ['RespFairy', 'RespFairyInfo'],
  ['RespFairy', 'RespFairyLaborInfo'],
  ['RespFairy', 'RespGardenData'],
  ['RespGem', 'RespGemScheme'],
  ['RespMyLegion', 'RespLegionReward'],
  ['RespSealInfo', 'RespSealMonster'],
  ['RespActivityLoop', 'RespActivityLoopData'],
]

const serverList = async (account: string) => {
  const reply = await fetch(`${server.url}api/servers?open_id=${account}`)
  return (await reply.json()).data
}

describe('login', () => {
  it('sends all state in the order that earlier clients need', async () => {
    const ann = await TestClient.login(server.url, 'order')
    const names = ann.received.map(({ name }) => name)
    expect(names[0]).toBe('RespSysConf')
    expect(names.at(-1)).toBe('RespLogin')
    // Indexes start at 1 and have no gaps, so the message at position 0 has index 1.
    expect(ann.received.map(({ index }) => index)).toEqual(names.map((_, position) => position + 1))
    // A pair is checked only if its second message was sent at all; `indexOf` compares the first
    // occurrence of each.
    for (const [first, second] of order) {
      if (names.includes(second))
        expect(names.indexOf(second), `${first}, ${second}`).toBeGreaterThan(names.indexOf(first))
    }
    // 1 tells the client that this login created the role. The next test gets 0 for a player who
    // exists already.
    expect(ann.latest('RespLogin').create_role).toBe(1)
  })

  it('allows one session per player: a second login ends the first session for good', async () => {
    const first = await TestClient.login(server.url, 'twice')
    const second = await TestClient.login(server.url, 'twice')
    expect((await first.next('RespKick')).code).toBe(1)
    expect(second.latest('RespRole').uid).toBe(first.latest('RespRole').uid)
    expect(second.latest('RespLogin').create_role).toBe(0)
    // After the kick, the first client may not resume its session by reconnecting, or two clients
    // could push each other out in turn. The command at the end shows that the second session
    // still works.
    await first.drop()
    expect((await first.reconnect()).code).toBe(2)
    await second.command('level 1')
  })

  it('accepts a token once, and only for its own server', async () => {
    const { data } = await fetch(`${server.url}api/servers/1`).then(reply => reply.json())
    // Each attempt uses a new connection, so that only the token and the server decide about the
    // result.
    const enter = async (sid: number, token: string) => {
      const client = new TestClient(server.url)
      await client.connect()
      return client.ask('ReqLogin', { account: 'token', sid, token }, 'RespLogin')
    }
    await expect(enter(1, 'guessed')).resolves.toMatchObject({ code: 8 })
    await expect(enter(1, data.token)).resolves.toMatchObject({ code: 0 })
    await expect(enter(1, data.token)).resolves.toMatchObject({ code: 8 })
    // The first token is used up by now. A fresh one makes sure that the refusal comes from the
    // wrong server, not from repeated use.
    const other = await fetch(`${server.url}api/servers/1`).then(reply => reply.json())
    await expect(enter(2, other.data.token)).resolves.toMatchObject({ code: 8 })
  })

  it("accepts the developers' token repeatedly, but no empty one", () => {
    expect(['123456', '123456', ''].map(token => new Tickets('123456').redeem(token, 1))).toEqual([
      true,
      true,
      false,
    ])
    expect(new Tickets().redeem('', 1)).toBe(false)
  })

  // The number in the first name is 2 ** 53 - 4096 + 1: still a safe integer, and 1 modulo 4096,
  // so it would pass for a uid of server 1.
  it('refuses account names with line breaks', async () => {
    const enter = async (account: string) => {
      const client = new TestClient(server.url, account)
      await client.connect()
      return (await client.logIn()).code
    }
    // In `owners.txt`, the second line would look like a player with the highest possible uid.
    expect(await enter(`mallory\n${2 ** 53 - 4095} mallory`)).toBe(8)
    expect(await enter('mallory\r')).toBe(8)
    // Spaces and characters beyond ASCII are allowed; only the line breaks lead to code 8 here.
    expect(await enter('小 明')).toBe(0)
    // A refused name must leave no trace in the file, not even its first line.
    expect(readFileSync(join(server.data, 'owners.txt'), 'utf8')).not.toContain('mallory')
  })

  it('lists the roles of an account, and refuses new players on a full server', async () => {
    const first = await TestClient.login(server.url, 'lists', 1)
    const second = await TestClient.login(server.url, 'lists', 2)
    expect(second.latest('RespRole').uid % 4096).toBe(2)
    const { last_server_list, server_role_info } = await serverList('lists')
    // The server of the latest login comes first, not the one with the lowest number.
    expect(last_server_list).toEqual([2, 1])
    const { name } = first.latest('RespRole')
    // `user_data` is JSON text within the JSON reply, so it needs parsing of its own. Its name
    // ties the entry to the role on server 1.
    expect(JSON.parse(server_role_info[1].user_data)).toEqual({ name, level: 1, vip: 0, avatar: '1', job: 1 })

    const late = new TestClient(server.url, 'lists')
    await late.connect()
    // Roles on servers 1 and 2 don't help: on server 3 this account would be a new player, which a
    // full server refuses with code 10.
    expect((await late.logIn(3)).code).toBe(10)
  })

  it('logs out', async () => {
    const ann = await TestClient.login(server.url, 'leaves')
    expect((await ann.ask('ReqLoginout', {}, 'RespKick')).code).toBe(3)
    await ann.drop()
    // Logging out ends the session as finally as a second login does: the kick has code 3 instead
    // of 1, but reconnecting gives the same code 2.
    expect((await ann.reconnect()).code).toBe(2)
  })
})
