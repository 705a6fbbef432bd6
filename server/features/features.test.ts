/*
 * Tests several smaller features through a real test server: mails, gift codes, saved notes,
 * names, levels, equipment, gift packs and looking at other players. Each test uses accounts of
 * its own, so the order of the tests doesn't matter to their items. Many compare the answer to a
 * request with the messages that arrived before, and some log in again to see what was saved.
 */
import { afterAll, expect, it } from 'vitest'
import { tables } from '../tables'
import { startTestServer, TestClient } from '../testing'

const server = await startTestServer()
afterAll(() => server.close())

/**
 * The parts of a hero's look that are still unset. No wing skin is -1, while the others use 0.
 */
const bare = { fashion: 0, wing_level: 0, wing_skin: -1, fairy: 0 }

it('mails can be read, claimed once and removed, and disappear when they expire', async () => {
  const ann = await TestClient.login(server.url, 'mail')
  // A new player starts with two mails: the first has an attachment, the second is just text.
  const [gift, text] = ann.latest('RespMails').mails
  const diamonds = ann.count(2)
  // The answer holds the changed mail alone, not the whole list.
  expect((await ann.ask('ReqMailOpen', { mail_id: text!.mail_id }, 'RespMails')).mails).toEqual([
    { ...text, readed: 1 },
  ])

  // Id 0 stands for every mail. The text has nothing to claim, so just the gift comes back, and
  // claiming marks it as read too.
  const taken = await ann.ask('ReqMailAttachment', { mail_id: 0 }, 'RespMails')
  expect(taken.mails).toEqual([{ ...gift, readed: 1, extract: 1 }])
  expect(ann.latest('RespItemGain').items).toEqual(gift!.attachment)
  expect(ann.count(2)).toBe(diamonds + gift!.attachment[0]!.num)
  // The repeated request gets the same answer, but the diamonds stay as they were.
  const again = await ann.ask('ReqMailAttachment', { mail_id: gift!.mail_id }, 'RespMails')
  expect([again.mails, ann.count(2)], 'a second tap is no error').toEqual([
    taken.mails,
    diamonds + gift!.attachment[0]!.num,
  ])
  expect(
    (await ann.ask('ReqMailAttachment', { mail_id: text!.mail_id }, 'RespMailAttachmentError')).code,
  ).toBe(2)

  await ann.command('mail another one')
  const newest = ann.latest('RespMails').mails[0]!
  expect(newest.title).toBe('another one')
  const removed = await ann.ask('ReqMailRemove', { mail_id: 0 }, 'RespMailRemoved')
  // Id 0 removes the two mails that are done with and passes over the newest, whose gift is
  // unclaimed. Asking for that one by its id is refused.
  expect(removed.mail_id).toEqual([gift!.mail_id, text!.mail_id])
  const refusal = await ann.ask('ReqMailRemove', { mail_id: newest.mail_id }, 'RespErr')
  expect(refusal.code, 'its gift is still in it').toBe(1601)
  const gold = ann.count(1)
  // Moves the clock to the very second of expiry. The mail goes, but its unclaimed 1000 gold is
  // still paid out.
  await ann.command(`timemock ${newest.expire_at}`)
  expect((await ann.next('RespMailRemoved')).mail_id).toEqual([newest.mail_id])
  expect(ann.count(1)).toBe(gold + 1000)
})

it('a gift code works once, sends its gifts by mail, and needs the player to be online', async () => {
  const ann = await TestClient.login(server.url, 'gift')
  const { uid } = ann.latest('RespRole')
  const redeem = async (code: string) => {
    const reply = await fetch(`${server.url}api/gift-code/use?plat=devtest&sid=1&code=${code}&uid=${uid}`)
    const { data, code: answer } = await reply.json()
    // Some answers carry a `result` inside `data`, others just a `code`, so this returns whichever
    // is there.
    return data?.result ?? answer
  }
  // The code is `a&b=` in encoded form. It has to arrive as one unknown code and not split the
  // query.
  expect(await redeem('a%26b%3D')).toBe(1)
  expect(await redeem('xinghuan')).toBe(0)
  // Upper and lower case are the same code, so this counts as a second use and gets 4.
  expect(await redeem('XINGHUAN')).toBe(4)
  expect((await ann.next('RespMails')).mails[0]!.mail_tid).toBe(8)
  await ann.drop()
  // The server may notice the closed connection a little later, so the request is repeated until
  // it answers 404.
  await expect.poll(() => redeem('XINGHUAN')).toBe(404)
})

it('notes of the client are saved', async () => {
  const ann = await TestClient.login(server.url, 'notes')
  const asked = ann.latest('RespClientData').data
  expect(asked).toHaveLength(7)
  expect(asked.every(({ value }) => value === '')).toBe(true)
  const note = { key: 'GUIDE', value: '{"guidedone":[1]}' }
  ann.send('ReqClientDataSet', { data: [note] })
  // `ReqClientDataSet` is sent without waiting for an answer. Waiting for this command gives the
  // server time to handle the note before the second login.
  await ann.command('level 1')
  const back = await TestClient.login(server.url, 'notes')
  expect(back.latest('RespClientData').data).toContainEqual(note)
})

it('a player can take a new name if it is valid and free', async () => {
  const ann = await TestClient.login(server.url, 'names')
  const other = await TestClient.login(server.url, 'others')
  const rename = (new_name: string) => ann.ask('ReqRename', { new_name }, 'RespRename')
  await expect(rename(other.latest('RespRole').name)).rejects.toThrow('refused with 3')
  await expect(rename('12345678')).rejects.toThrow('refused with 4')
  // Zero-width space, Hangul filler and blank Braille pattern show nothing, so a name made of them
  // counts as empty.
  for (const name of ['', ' ', '\u200b\u3164\u2800'])
    await expect(rename(name)).rejects.toThrow('refused with 1603')
  // Keeping his own name succeeds without using up the free change, which is still there
  // afterwards.
  expect(await rename(ann.latest('RespRole').name), 'his own is free to him').toEqual({ code: 0 })
  expect(ann.latest('RespRenameFree').free).toBe(1)
  expect(await rename('星野')).toEqual({ code: 0 })
  expect(ann.latest('RespRenameFree').free).toBe(0)
  expect(await rename(' 晨\u200b光\n')).toEqual({ code: 0 })
  // The outer space, the zero-width space and the line break are removed before the name is
  // stored.
  expect(ann.latest('RespRole').name).toBe('晨光')
  expect(ann.count(30)).toBe(0)

  // Names that look the same count as the same. The default name of a future player is reserved for him.
  const same = (new_name: string) => other.ask('ReqRename', { new_name }, 'RespRename')
  // The free change is gone and no item 30 is left, so one is given for the next name.
  await ann.command('item 1 30 1')
  await rename('é 光')
  // The first has `e` with a separate accent and a thin space, the second a line separator and a
  // doubled space. Both count as the name just taken. The third has the form of a default name.
  for (const name of ['e\u0301\u2009光', '\u2028é  光', '旅人99'])
    await expect(same(name)).rejects.toThrow('refused with 3')
})

it("experience raises the hero's level, and with it his attributes and unlocked functions", async () => {
  const ann = await TestClient.login(server.url, 'level')
  const power = ann.latest('RespBattle').battle
  await ann.command('item 1 3 1000000')
  await ann.command('stage 1')
  const { level } = ann.latest('RespRole')
  expect(level).toBeGreaterThan(10)
  // Experience is used up by the levels it pays for, so less than the given amount remains.
  expect(ann.count(3)).toBeLessThan(1_000_000)
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(power)
  expect(ann.latest('RespUnlock')).toMatchObject({ is_new: 1 })
  const back = await TestClient.login(server.url, 'level')
  expect(back.latest('RespUnlock').unlocked).toEqual(
    expect.arrayContaining(ann.latest('RespUnlock').unlocked),
  )
  // Logging in sends the unlocked functions once, as a single list, and doesn't announce them
  // again one by one.
  expect(back.received.filter(({ name }) => name === 'RespUnlock')).toHaveLength(1)
})

it('a new hero has equipment, which makes him stronger', async () => {
  const ann = await TestClient.login(server.url, 'dressed')
  const worn = ann.latest('RespEquip').equip
  expect(worn.map(({ slot }) => slot)).toEqual([1, 2, 4, 9])
  const health = worn.flatMap(({ equip }) => equip!.fixed_attr).filter(({ idx }) => idx === 1)
  const all = ann.latest('RespRoleAttr').attr.find(({ idx }) => idx === 1)!.val
  const ofLevel = tables.sRoleUpgradeDataPool.getLine(1)!.attributes.find(({ id }) => id === 1)!.value
  const ofServitor = ann.latest('RespServitor').servitors[0]!.attr[0]!
  // Attribute 1 has three sources here: the level, the first servitor and the fixed attributes of
  // the equipment. The sum starts with the first two and must match exactly, so a further source
  // would fail this test.
  expect(all).toBe(health.reduce((sum, { val }) => sum + val, ofLevel + ofServitor))
  expect(ann.latest('RespBattle').battle).toBeGreaterThan(0)
})

it('a gift pack is opened at once', async () => {
  const ann = await TestClient.login(server.url, 'pack')
  const gold = ann.count(1)
  await ann.command('item 13 1 2')
  // The gain lists what was in the pack. The gold has already been added, so no pack is left to
  // open.
  const gained = ann.latest('RespItemGain').items.find(({ clazz, id }) => clazz === 1 && id === 1)!.num
  expect(gained).toBeGreaterThan(0)
  expect(ann.count(1)).toBe(gold + gained)
})

it('players can look at each other, even at somebody who is offline', async () => {
  const ann = await TestClient.login(server.url, 'viewer')
  const ben = await TestClient.login(server.url, 'viewed')
  await ben.command('level 7')
  const { uid, name } = ben.latest('RespRole')
  const look = () => ann.ask('ReqQueryRole', { uid }, 'RespQueryRole')
  const { player, skin, equip, attrs, legion_title } = await look()
  // The level was changed a moment ago, so the answer has to show the current state and not that
  // of the login.
  expect(player).toMatchObject({ uid, name, level: 7, battle: ben.latest('RespBattle').battle, avatar: '1' })
  expect(skin).toEqual({ weapon: 101, armor: 201, shield: 901, ...bare })
  expect(equip).toEqual(ben.latest('RespEquip').equip)
  expect(attrs).toEqual(ben.latest('RespRoleAttr').attr)
  expect(legion_title).toBe(-1)
  await ben.drop()
  // Once he is offline the answer must be the same as before, strength and level included.
  expect((await look()).player).toEqual(player)
  await expect(ann.ask('ReqQueryRole', { uid: 1 }, 'RespQueryRole')).rejects.toThrow('refused')
})
