/** Chat messages refer to emojis by position, so add new ones at the end. */
const emojis = [
  'emoji_happy',
  'emoji_laugh',
  'emoji_love',
  'emoji_surprised',
  'emoji_angry',
  'emoji_tears',
  'emoji_sleepy',
  'emoji_good',
  'emoji_bad',
  'emoji_fist',
  'emoji_heart',
  'emoji_party',
  'emoji_rose',
  'emoji_cake',
  'emoji_trophy',
  'emoji_ghost',
]
export default Object.fromEntries(emojis.map((icon, index) => [index + 1, { icon }]))
