import { refuse } from './refusal'

/**
 * More characters than any input field accepts. `normalize` takes disproportionately long for texts with many accents.
 */
const longestTyped = 500

const spaces = /[\t-\r\p{Z}]+/gu
const invisible = String.raw`\p{C}\p{Default_Ignorable_Code_Point}\u2800`
/** With invisible characters, one player could look like another. */
const unseen = new RegExp(`[${invisible}]`, 'gu')
/**
 * The same for longer texts. `$1` keeps the invisible characters that emojis, Persian and Hindi need. After a Chinese or
 * Latin letter, they would only hide an improper word.
 */
const unseenInText = new RegExp(
  String.raw`([^${invisible}\p{Z}\p{Script=Han}\p{Script=Latin}][\u200c\u200d\ufe0f\u{e0020}-\u{e007f}]+)|[${invisible}]`,
  'gu',
)
/**
 * Marks without a letter, and those after the fourth one above, below or through a letter. They would be drawn across
 * the texts of others. Marks that stand beside a letter need room of their own, so they aren't counted. The pattern looks
 * back only from a mark, as that takes long.
 */
const strayMarks = /(?<=^| )\p{M}+|[\p{Mn}\p{Me}](?<=([\p{Mn}\p{Me}][\p{Mc}\p{Cf}]*){5})/gu

function clean(text: string, hidden: RegExp, kept: string) {
  if (text.length > longestTyped) refuse('The text is too long')
  return text
    .replace(spaces, ' ')
    .replace(hidden, kept)
    .normalize('NFD')
    .replace(strayMarks, '')
    .normalize()
    .replace(/ +/g, ' ')
    .trim()
}

/** A name that a player has typed, as others will see it. Names that look the same consist of the same characters. */
export const writtenName = (text: string) => clean(text, unseen, '')

/** Any other text that a player has typed for others. */
export const writtenText = (text: string) => clean(text, unseenInText, '$1')
