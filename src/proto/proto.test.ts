/*
 * Checks the message codec and the frame format against fixed hex strings, in both directions. The
 * codec is also compared with the full protobuf runtime, for one filled message of each request
 * and response name. The last group feeds noise, damaged bytes and truncated input to the
 * decoders, which must either return a result or throw one of the expected errors.
 */
import { describe, expect, it } from 'vitest'
import { decode, encode, type MessageName, requestNames, responseNames } from '.'
import * as frames from './frames'
import { filled, reference } from './testing'

const { PackageType, RouteType } = frames
const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex')
/**
 * Spaces only group the digits for the reader. They are removed because Buffer stops decoding hex
 * at the first character that is not a digit.
 */
const bytes = (text: string) => Uint8Array.from(Buffer.from(text.replaceAll(' ', ''), 'hex'))

describe('messages', () => {
  // A negative number is extended to 64 bits before it is written, also for int32. At seven bits a
  // byte that takes ten bytes: nine times ff for 63 bits, then 01 for the last one.
  const minusOne = 'ffffffffffffffffff01'
  // A tag is the field number times 8 plus the wire type: 08 is field 1 as a number, 10 is field 2
  // as a number, and 0a is field 1 with a length in front. Numbers have their low seven bits
  // first, so 300 is ac 02: 44 + 2 * 128.
  const cases: [MessageName, object, string][] = [
    ['ReqActFund', { typ: 2, slot: 3 }, '08021003'],
    ['RespActCheckIn', { checked_day: [1, 2] }, '0a020102'],
    ['RespActCheckIn', { checked_day: [0] }, '0a0100'],
    ['RespActCheckIn', { checked_day: [] }, ''],
    ['ReqActDailyGift', { ad_id: 0 }, '0800'],
    ['ReqActDailyGift', {}, ''],
    ['ReqWeekCardDay', {}, ''],
    ['ReqFairyLaborSet', { index: 2, fairy_id: 0 }, '08021000'],
    ['ReqActDailyGift', { ad_id: -1 }, `08${minusOne}`],
    ['ActMonthCardData', { deadline: -1 }, `10${minusOne}`],
    ['RespRole', { uid: 2 ** 52 + 4095 }, '08ff9f808080808008'],
    ['ReqGardenPuton', { fairies: [300, -1] }, `0a0cac02${minusOne}`],
    ['RespLandReward', { next_finish_second: 5 }, '1805'],
    ['RespAd', { ads: [{ id: 1 }, {}] }, '0a0208010a00'],
    ['ReqRename', { new_name: '' }, '0a00'],
    ['ReqRename', { new_name: '星环' }, '0a06e6989fe78eaf'],
    ['ReqClientDataGet', { keys: ['a', ''] }, '0a01610a00'],
    ['RespMiniCheckIn', { data: {} }, '0a00'],
  ]
  it.each(cases)('%s %j', (name, message, wire) => {
    expect(hex(encode(name, message))).toBe(wire)
    const read = decode(name, bytes(wire))
    // A partial match, because decoding adds an empty array for each list that was not sent.
    expect(read).toMatchObject(message)
    expect(hex(encode(name, read)), 'reading keeps what is set and what is not').toBe(wire)
  })

  it('reads missing fields as empty', () => {
    const message = decode('RespArenaRankList', bytes(''))
    expect(message.list).toEqual([])
    // A nested message has no default, unlike numbers and texts.
    expect(message.me).toBeUndefined()
    const avatar = decode('PlayerAvatar', bytes(''))
    expect([avatar.uid, avatar.name, Object.hasOwn(avatar, 'uid')]).toEqual([0, '', false])
  })

  it('skips unknown fields and accepts unpacked number lists', () => {
    // Field 15 in four wire types: a number (78), a text with its length (7a), eight fixed bytes
    // (79) and four fixed bytes (7d). Each has to be skipped by its exact size, or the slot after
    // it would be misread.
    const unknown = '7801 7a0161 7900000000000000 00 7d00000000'
    expect(decode('ReqActFund', bytes(`0802 ${unknown} 1003`))).toEqual({ typ: 2, slot: 3 })
    expect(decode('ReqWeekCardDay', bytes(unknown))).toEqual({})
    // 1 and 4 come unpacked, 2 and 3 in one packed block between them. All are appended to the
    // same list in wire order.
    expect(decode('RespActCheckIn', bytes('0801 0a020203 0804')).checked_day).toEqual([1, 2, 3, 4])
  })

  it('of every name are read and written as by the protobuf runtime', { timeout: 30_000 }, () => {
    const names = [...requestNames, ...responseNames]
    // Without a fixed count, the loop would pass even if names were lost from the schema table.
    expect(names.length).toBe(408)
    for (const name of names) {
      const type = reference(name)
      const message = filled(type)
      const wire = encode(name, message)
      expect(hex(wire), name).toBe(hex(type.encode(type.fromObject(message)).finish()))
      expect(decode(name, wire), name).toEqual(message)
    }
  })

  // The type checker does the testing here: an expected error that does not occur is itself an
  // error. At run time the calls merely pass, since the encoder ignores fields that the schema
  // lacks.
  it('does not compile with a wrong field', () => {
    // @ts-expect-error
    encode('ReqActFund', { type: 2 })
    // @ts-expect-error
    encode('ReqWeekCardDay', { day: 2 })
    // @ts-expect-error
    encode('RespMiniCheckIn', { data: { deadline: 2 } })
  })
})

describe('frames', () => {
  // The index goes out with its lowest byte first, so 0x01020304 becomes 04030201.
  it.each([
    ['handshake', frames.encodePackage(PackageType.handshake), '01000000'],
    ['acknowledged index', frames.encodeIndexAck(0x01020304), '0300000404030201'],
    ['acknowledged index -1', frames.encodeIndexAck(-1), '03000004ffffffff'],
  ])('%s', (_, made, wire) => {
    expect(hex(made)).toBe(wire)
  })

  const body = bytes('0a0b0c0d')
  const none = bytes('')
  // The first byte is the type times 2, plus 1 unless the route is a name: a notification is 03, a
  // push 07 with a code and 06 with a name, a response 05. The index is read as a signed number,
  // so ffffffff is -1 and 80000000 is the lowest value.
  const messages: [string, 'client' | 'server', frames.RoutedMessage, string][] = [
    ['request message', 'client', { type: RouteType.notify, id: 0, route: 0x123, body }, '0301230a0b0c0d'],
    ['without body', 'client', { type: RouteType.notify, id: 0, route: 1, body: none }, '030001'],
    ['push', 'server', { type: RouteType.push, id: 0, route: 42, index: 10, body }, '07002a0000000a0a0b0c0d'],
    [
      'index -1',
      'server',
      { type: RouteType.push, id: 0, route: 1, index: -1, body: none },
      '070001ffffffff',
    ],
    ['lowest index', 'server', { type: 3, id: 0, route: 1, index: -(2 ** 31), body: none }, '07000180000000'],
    ['named route', 'server', { type: 3, id: 0, route: 'Hi', index: 1, body: none }, '0602486900000001'],
    ['empty name', 'server', { type: 3, id: 0, route: '', index: 1, body: none }, '060000000001'],
    [
      'response with id',
      'server',
      { type: RouteType.response, id: 300, index: 1, body },
      '05ac02000000010a0b0c0d',
    ],
  ]
  it.each(messages)('%s', (_, from, message, wire) => {
    expect(hex(frames.encodeRouted(message))).toBe(wire)
    expect(frames.decodeRouted(bytes(wire), from)).toEqual(message)
  })

  it('cuts a WebSocket message into its packages', () => {
    // The length 0b is 11: seven bytes of flag, route and index, then four of body.
    const packages = frames.decodePackages(bytes('03000000 0400000b 07002a0000000a 01020304'))
    expect(packages).toEqual([{ type: 3 }, { type: 4, body: bytes('07002a0000000a01020304') }])
  })
})

describe('malformed bytes', () => {
  /** A fixed seed: the same numbers in every run. */
  let seed = 1
  const random = (below: number) => {
    // The product stays below 2^53, so it is exact and the sequence is the same everywhere.
    seed = (seed * 48271) % 2147483647
    return seed % below
  }
  const refusal = /index out of range|cut short|past the end|invalid|illegal|depth|too long/
  /** Returns the number of messages read. Only errors of ours or of the reader may be thrown. */
  const survives = (read: () => unknown) => {
    try {
      // The result is the length of the JSON text, a measure of how much was built from the input.
      return JSON.stringify(read())?.length ?? 0
    } catch (error) {
      if (!refusal.test((error as Error).message)) throw error
      return 0
    }
  }

  it('are refused or read, and never yield more than was sent', { timeout: 30_000 }, () => {
    const names = [...requestNames, ...responseNames]
    const fight = encode('RespFight', {
      units: [{}, {}],
      rounds: [{ round_unit: [{ actions: [{ result: [{ targetPos: 1, value: -5 }] }] }] }],
    })
    let most = 0
    for (let round = 0; round < 5000; round++) {
      // About two thirds of the bytes are below 32. As tags they mean low field numbers and as
      // lengths short ones, so that decoding gets further than with even noise.
      const noise = Uint8Array.from({ length: random(60) }, () => (random(3) ? random(32) : random(256)))
      const name = names[random(names.length)]!
      most = Math.max(
        most,
        survives(() => decode(name, noise)),
      )
      survives(() => frames.decodePackages(noise))
      survives(() => frames.decodeRouted(noise, 'server'))
      // The slice is a copy, so the damage does not carry over to the next round. It may be empty,
      // and then there is no byte to change.
      const bent = fight.slice(0, random(fight.length + 1))
      if (bent.length) bent[random(bent.length)] = random(256)
      survives(() => decode('RespFight', bent))
    }
    // At most 59 bytes of noise went into each measured message.
    expect(most).toBeLessThan(8000)
  })

  it('are refused when truncated', () => {
    expect(() => decode('ReqRename', bytes('0a05 6162'))).toThrow()
    expect(() => decode('RespMiniCheckIn', bytes('0a04 0801'))).toThrow()
    // The length 1 covers just the tag 08. Its value is present in the input but lies outside the
    // inner message.
    expect(
      () => decode('RespMiniCheckIn', bytes('0a01 0801')),
      'an inner message ends inside a field',
    ).toThrow()
    expect(() => frames.decodePackages(bytes('04000005 01'))).toThrow()
    // The missing length bytes count as 0, so the package would end at 4, past the two bytes
    // given.
    expect(() => frames.decodePackages(bytes('0400'))).toThrow()
    expect(() => frames.decodeRouted(bytes('0700'), 'server')).toThrow()
  })
})
