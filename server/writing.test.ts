/*
 * Feeds `writtenName` and `writtenText` hostile and ordinary input, and compares the results
 * character by character.
 */
import { expect, it } from 'vitest'
import { writtenName, writtenText } from './writing'

const accent = '\u0301'

it('marks that would cover the lines of others are removed, and all languages stay readable', () => {
  for (const clean of [writtenName, writtenText]) {
    expect(clean(`x${accent.repeat(58)}a`)).toBe(`x${accent.repeat(4)}a`)
    // The letter's own accent counts after decomposition: four marks stay, one composes into é
    // again, and three are left.
    expect(clean(`é${accent.repeat(58)}`)).toBe(`é${accent.repeat(3)}`)
    // Invisible characters and marks beside the letter don't begin a new count.
    expect(clean(`x${`${accent}\u034f`.repeat(20)}`)).toBe(`x${accent.repeat(4)}`)
    // U+0903 stands beside the letter, so it is neither counted nor removed: after four pairs, the
    // other 16 remain without their accents.
    expect(clean(`x${`${accent}\u0903`.repeat(20)}`)).toBe(
      `x${`${accent}\u0903`.repeat(4)}${'\u0903'.repeat(16)}`,
    )
    expect(clean(`${accent}a ${accent} b`)).toBe('a b')
    for (const word of ['လျှော့', 'ที่นี้', 'क्ष्म्य', 'བསྒྲུབས', 'שָּׁ֖לוֹם', 'رَبِّ', 'Việt', 'ស្ត្រី'])
      expect(clean(word)).toBe(word.normalize())
  }
})

it('names that look the same are the same, and other texts keep what joins emojis and letters', () => {
  for (const name of ['é 光', 'e\u0301\u2009光', '\u2028e\u200b\u0301  光', ' é\n光\u3164'])
    expect(writtenName(name)).toBe('é 光')
  expect(writtenName('👩\u200d🚀❤️')).toBe('👩🚀❤')
  for (const text of ['👩🏽\u200d🚀❤️\u200d🔥1️⃣', 'می\u200cخواهم', 'ශ්\u200dරී'])
    expect(writtenText(text)).toBe(text)
  expect(writtenText('坏\u200d人 a\u200d\ufe0f \u202eb\u3164\u200d')).toBe('坏人 a b')
  // Four accents survive between the joiners, and splitting at four gives five pieces.
  expect(writtenText(`ا${`${accent}\u200d`.repeat(20)}`).split(accent)).toHaveLength(5)
})
