import { refuse } from './refusal'

/**
 * More characters than any input field accepts. `normalize` takes disproportionately long for texts with many accents.
 */
const longestTyped = 500

const spaces = /[\t-\r\p{Z}]+/gu
/** Invisible characters. With them, one player could look like another. */
const unseen = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu
/**
 * Marks without a letter, and those after the fourth one above, below or through a letter. They would be drawn across
 * the texts of others. Marks that stand beside a letter need room of their own, so they aren't counted.
 */
const strayMarks = /(?<=^| )\p{M}+|(?<=([\p{Mn}\p{Me}]\p{Mc}*){4})[\p{Mn}\p{Me}]/gu

/** The longest emoji before a joiner, in UTF-16 units: picture, skin tone and variation selector. */
const longestPicture = 5

/** Whether an invisible character joins the parts of an emoji. */
function isJoint(sign: string, at: number, whole: string) {
  const before = whole.slice(Math.max(0, at - longestPicture), at)
  return /[\u200d\ufe0f]/.test(sign) && /\p{Extended_Pictographic}\p{Emoji_Modifier}?\ufe0f?$/u.test(before)
}

function clean(text: string, isKept: typeof isJoint) {
  if (text.length > longestTyped) refuse('The text is too long')
  return text
    .replace(spaces, ' ')
    .replace(unseen, (sign, at: number, whole: string) => (isKept(sign, at, whole) ? sign : ''))
    .normalize('NFD')
    .replace(strayMarks, '')
    .normalize()
    .replace(/ +/g, ' ')
    .trim()
}

/** A name that a player has typed, as others will see it. Names that look the same consist of the same characters. */
export const writtenName = (text: string) => clean(text, () => false)

/** Any other text that a player has typed for others. It can contain emojis of several parts. */
export const writtenText = (text: string) => clean(text, isJoint)
