/** Draws heads: round faces made of a few parts, for portraits of 200 by 200. */

export interface Head {
  /**
   * A name from `colors`, not a colour code; without it the skin is peach. Unknown names in any of
   * these fields end in an error from `pick`.
   */
  skin?: string
  hair?: string
  /**
   * Also colours the cat, bunny and bear ears, even when there is no hair.
   */
  hairColor?: string
  eyes?: string
  /**
   * Tints the iris, the halo of glowing eyes or the lenses of glasses. Smiling eyes ignore it,
   * though the name must still be a known one.
   */
  eyeColor?: string
  /** On top of the head: a band, a crown, horns … */
  wears?: string
  ears?: string
  /**
   * Read by `drawPortrait` alone, as the head itself has no clothes.
   */
  cloth?: string
  mouth?: string
}

const colors: Record<string, string> = {
  light: '#fbd9bb',
  peach: '#f4c6a0',
  tan: '#dba577',
  brown: '#a8724a',
  dark: '#7a4e33',
  mint: '#b4dcc5',
  green: '#7fc08a',
  blue: '#5f9fd8',
  sky: '#a9d8ee',
  lilac: '#dcb9ea',
  purple: '#8b5cc4',
  pink: '#f2a5c0',
  red: '#c5473a',
  orange: '#ea8f3c',
  gold: '#f0bd4a',
  yellow: '#f7dc7e',
  white: '#f6f1e8',
  silver: '#c3cad6',
  grey: '#8e93a4',
  black: '#3a3344',
  chestnut: '#6b3b2b',
  wood: '#8c5a35',
  teal: '#2fa8a0',
  navy: '#3d4f8f',
}

const ink = '#2c2230'

/**
 * `more` is pasted right behind the closing quote of `d`, so it has to start with a space, as in '
 * opacity=".3"'.
 */
const shape = (d: string, fill: string, more = '') => `<path fill="${fill}" d="${d}"${more}/>`
const line = (d: string, color: string, width: number) =>
  `<path fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${d}"/>`
const dot = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${more}/>`
/** Adds the mirror image of a part on the other side. */
const both = (part: string) => `${part}<g transform="matrix(-1 0 0 1 200 0)">${part}</g>`
const shade = '#2a1633'
const shadow = (d: string, strength = 0.16) => shape(d, shade, ` opacity="${strength}"`)

/** Hair over the head down to the temples. `hairline` leads from the right temple to the left one. */
const cap = (fill: string, hairline: string) =>
  shape(`M37 124C26 62 58 32 100 32s74 30 63 92${hairline}z`, fill)
/**
 * `line` has no parameter for further attributes, so the opacity is put in afterwards. `replace`
 * with a plain string changes the first match, which is enough for this single path.
 */
const shine = line('M62 62C72 50 86 45 100 45', '#ffffff', 6).replace('<path', '<path opacity=".22"')

/**
 * Hair comes in two layers because the face lies between them.
 */
interface Hair {
  /**
   * Drawn behind the head and, in a portrait, behind the shoulders too. It must give the same text
   * for the same colour, as `drawPortrait` builds it a second time and relies on its length.
   */
  back?: (color: string) => string
  front: (color: string) => string
}

/**
 * A hairline for `cap` continues a path that has arrived at 163, 124 and has to end at 37, 124,
 * from where the outline closes. Its curves decide how much of the forehead stays free.
 */
const hairs: Record<string, Hair> = {
  none: { front: () => '' },
  short: { front: c => cap(c, 'C160 104 154 92 146 84Q100 66 54 84C46 92 40 104 37 124') + shine },
  parted: {
    front: c => cap(c, 'C160 104 154 92 142 82C116 92 92 84 78 66C74 84 54 94 37 124') + shine,
  },
  bangs: {
    // The darker patch over the back hair gives depth behind the neck.
    back: c =>
      shape('M32 110C24 150 30 172 44 182H156C170 172 176 150 168 110z', c) +
      shadow('M44 130H156V184H44z', 0.22),
    front: c =>
      cap(
        c,
        'C162 110 158 102 154 94Q146 100 138 100L132 90Q122 100 108 100L100 90Q90 100 76 100L70 90Q60 100 46 96C42 102 38 112 37 124',
      ) + shine,
  },
  long: {
    back: c =>
      shape('M34 96C14 150 22 186 30 200H170C178 186 186 150 166 96z', c) +
      shadow('M46 130H154V200H46z', 0.22),
    front: c =>
      cap(c, 'C160 100 150 84 128 76C118 74 106 70 100 62C94 70 82 74 72 76C50 84 40 100 37 124') + shine,
  },
  tails: {
    // One tail with its tie is drawn on the left; `both` mirrors x to 200 - x, so the tie at 42
    // appears again at 158.
    back: c =>
      both(
        shape('M44 74C10 66 0 104 8 138C12 156 22 164 20 176C40 160 50 120 46 92z', c) +
          dot(42, 82, 9, 9, '#f0bd4a'),
      ),
    front: c => cap(c, 'C160 104 156 94 148 86Q126 92 100 76Q74 92 52 86C44 94 40 104 37 124') + shine,
  },
  buns: {
    back: c => both(dot(50, 44, 24, 23, c) + shadow('M34 56C44 68 62 64 70 54C66 68 44 74 34 56z')),
    front: c => cap(c, 'C160 104 154 90 142 82Q122 86 100 74Q78 86 58 82C46 90 40 104 37 124') + shine,
  },
  spiky: {
    // Has its own outline instead of `cap`, as the spikes rise up to y 14, above the cap's top at
    // 32.
    front: c =>
      shape(
        'M36 126L22 104L34 98L16 76L36 72L28 48L52 50L54 26L76 38L90 14L106 34L128 18L132 40L158 34L152 56L180 62L164 78L184 96L166 102L174 122L162 126C160 106 154 96 146 88L130 94L122 82L106 94L94 82L80 94L70 84L54 90C44 98 40 108 36 126z',
        c,
      ) + shine,
  },
  curls: {
    back: c => both(dot(34, 110, 18, 20, c) + dot(36, 138, 16, 16, c)),
    // Overlapping circles given as x, y and radius: six along the outline and three that fill the
    // forehead. The list is symmetrical around x 100, so a change on one side needs its partner on
    // the other.
    front: c =>
      [
        [44, 84, 20],
        [58, 58, 22],
        [84, 44, 22],
        [116, 44, 22],
        [142, 58, 22],
        [156, 84, 20],
        [82, 68, 18],
        [118, 68, 18],
        [100, 60, 20],
      ]
        .map(([x, y, r]) => dot(x!, y!, r!, r!, c))
        .join('') + shine,
  },
  ponytail: {
    // A single tail on the right, hence no `both`. Its tie belongs to the front layer, where the
    // cap cannot cover it.
    back: c => shape('M120 30C164 6 190 40 182 88C178 112 188 124 186 138C158 130 150 96 152 70z', c),
    front: c =>
      cap(c, 'C160 104 154 92 144 84C122 84 104 76 92 66C84 80 56 90 37 124') +
      shine +
      dot(136, 38, 10, 8, '#c5473a'),
  },
  wisp: {
    front: c => shape('M84 54C76 30 100 30 98 12C116 24 122 40 112 56z', c),
  },
  beard: {
    // The front layer is drawn after the mouth, so the beard covers whichever mouth was chosen and
    // brings its own.
    front: c =>
      cap(c, 'C160 104 154 92 146 84Q100 66 54 84C46 92 40 104 37 124') +
      shine +
      shape(
        'M41 112C40 168 70 192 100 192S160 168 159 112C152 132 132 128 116 126Q100 118 84 126C68 128 48 132 41 112z',
        c,
      ) +
      shape('M84 136Q100 150 116 136Q112 154 100 154T84 136z', '#8e2f2c'),
  },
}

/**
 * Eyes are drawn around 76, 114 and mirrored to 124, so both move together. The order inside an
 * eye matters: dark ball, tinted iris, then the white glint.
 */
const eyePairs: Record<string, (color: string) => string> = {
  round: c =>
    both(dot(76, 114, 9, 12, ink) + dot(76, 118, 6, 6, c, ' opacity=".55"') + dot(79, 109, 3.4, 4, '#fff')),
  lashes: c =>
    both(
      line('M64 108Q68 98 80 100', ink, 4) +
        line('M64 108L58 104', ink, 3.4) +
        dot(76, 114, 9, 12, ink) +
        dot(76, 118, 6, 6, c, ' opacity=".6"') +
        dot(79, 109, 3.4, 4, '#fff'),
    ),
  smiling: () => both(line('M64 116Q76 102 88 116', ink, 5)),
  sharp: c =>
    both(
      line('M62 98L86 104', ink, 5) +
        dot(76, 115, 9, 10, ink) +
        dot(76, 118, 6, 5, c, ' opacity=".6"') +
        dot(79, 111, 3, 3, '#fff'),
    ),
  // A single eye in the middle, therefore without `both`; its iris shows the colour at full
  // strength.
  one: c =>
    dot(100, 108, 24, 24, '#fff') +
    dot(100, 110, 14, 15, c) +
    dot(100, 110, 8, 10, ink) +
    dot(105, 104, 4, 4, '#fff'),
  // Here the colour is a faint halo, and the eye itself is always pale.
  glowing: c => both(dot(76, 114, 14, 15, c, ' opacity=".4"') + dot(76, 114, 9, 10, '#fffbe0')),
  // The lens is written out because `dot` has no stroke. Its edge is at 76 + 19 = 95 and the
  // mirrored one at 105, which is where the bridge starts and ends; the bridge crosses the middle
  // and so stays outside `both`.
  glasses: c =>
    both(
      dot(76, 114, 8, 11, ink) +
        dot(79, 109, 3.2, 4, '#fff') +
        `<circle cx="76" cy="114" r="19" fill="${c}" fill-opacity=".15" stroke="#8c5a35" stroke-width="4"/>`,
    ) + line('M95 112Q100 108 105 112', '#8c5a35', 4),
}

const mouths: Record<string, string> = {
  smile: line('M90 136Q100 145 110 136', '#7a3328', 4),
  open:
    shape('M86 134H114Q112 152 100 152T86 134z', '#8e2f2c') +
    shape('M92 148Q100 142 108 148Q104 152 100 152T92 148z', '#f08a80'),
  calm: line('M93 139H107', '#7a3328', 4),
  fangs: line('M82 136Q100 148 118 136', '#5a2430', 4) + both(shape('M86 138L89 148L94 141z', '#fff')),
  cat: line('M88 136Q94 144 100 136Q106 144 112 136', '#7a3328', 4),
}

/**
 * Ears are drawn before the face, which hides their inner side: the round ear spans 31 to 51 and
 * the face begins at 39, so 8 remain visible. Human and fin ears use the skin colour, animal ears
 * the hair colour.
 */
const earPairs: Record<string, (skin: string, hair: string) => string> = {
  round: skin => both(dot(41, 120, 10, 13, skin) + dot(41, 121, 5, 7, '#c4705a', ' opacity=".35"')),
  pointed: skin =>
    both(
      shape('M48 108L4 84C8 112 24 134 48 134z', skin) +
        shape('M42 112L16 96C20 114 30 124 42 126z', '#c4705a', ' opacity=".3"'),
    ),
  cat: (_, hair) => both(shape('M32 82L28 18L84 44z', hair) + shape('M40 68L38 34L66 46z', '#f6b6bd')),
  bunny: (_, hair) =>
    both(
      shape('M62 54C38 20 40 -6 56 2C76 12 84 30 86 48z', hair) +
        shape('M66 46C50 24 50 10 57 14C68 22 74 32 76 44z', '#f6b6bd'),
    ),
  bear: (_, hair) => both(dot(46, 46, 22, 22, hair) + dot(46, 46, 12, 12, '#f0c3a4')),
  fins: skin =>
    both(
      shape('M46 104L6 82L16 104L4 116L18 122L14 140L46 132z', skin) +
        line('M40 112L18 100M40 118L16 118M40 124L24 132', '#ffffff', 3),
    ),
  // A function that returns an empty string, not an empty string itself, which `pick` would take
  // for an unknown name.
  none: () => '',
}

/**
 * A pale rim, the coloured stone 2.5 smaller and a glint of fixed size. With size 12 the stone has
 * a radius of 9.5; sizes must stay above 2.5.
 */
const gem = (x: number, y: number, color: string, size = 10) =>
  dot(x, y, size, size, '#fff2c9') +
  dot(x, y, size - 2.5, size - 2.5, color) +
  dot(x - 2, y - 3, 2.5, 2, '#fff', ' opacity=".8"')
/**
 * The strings in `worn` are put together when the module loads, so `gem`, `gold` and `darkGold`
 * have to be declared above it.
 */
const gold = '#f0bd4a'
const darkGold = '#c98a25'

/** Parts that sit on the head. `behind` is drawn before the hair. */
const worn: Record<string, { behind?: string; front?: string }> = {
  nothing: {},
  band: {
    front:
      shape('M40 92Q100 58 160 92L157 76Q100 42 43 76z', gold) +
      line('M41 91Q100 58 159 91', darkGold, 3) +
      gem(100, 68, '#2fb6ae', 12),
  },
  crown: {
    front:
      shape('M52 62L44 16L74 36L100 6L126 36L156 16L148 62Q100 42 52 62z', gold) +
      line('M54 59Q100 40 146 59', darkGold, 5) +
      gem(100, 32, '#d1453b', 9) +
      both(gem(62, 40, '#3f7fc4', 6)),
  },
  horns: {
    behind: both(
      shape('M66 56C36 52 16 32 22 4C34 24 56 28 84 36z', '#efe3c8') +
        shadow('M66 56C44 50 30 40 24 22C40 40 62 44 78 46z'),
    ),
  },
  antlers: {
    behind: both(
      line('M70 44C52 30 50 18 50 2M54 24C42 22 34 16 32 6M58 32C46 34 36 30 28 24', '#a8764a', 7),
    ),
  },
  flower: {
    front: [0, 72, 144, 216, 288]
      .map(
        turn =>
          `<ellipse cx="148" cy="46" rx="9" ry="14" fill="#ff9fb8" transform="rotate(${turn} 148 60)"/>`,
      )
      .join('')
      .concat(dot(148, 60, 8, 8, '#ffe08a')),
  },
  leaf: {
    front:
      shape('M100 40C96 18 108 2 134 4C136 26 122 38 100 40z', '#69b35c') +
      line('M101 40Q112 24 128 10', '#3c7a3a', 3),
  },
  feather: {
    behind:
      shape('M138 62C146 30 164 10 190 2C192 34 176 60 150 76z', '#d1453b') +
      line('M146 68Q162 34 184 10', '#8e2a22', 3),
    front: shape('M40 90Q100 60 160 90L158 78Q100 48 42 78z', '#8c5a35'),
  },
  hat: {
    front:
      shape('M8 84C50 62 150 62 192 84C186 98 150 92 100 92S14 98 8 84z', '#4b3a86') +
      shape('M46 72C54 36 82 8 138 6C124 16 142 42 154 72Q100 58 46 72z', '#5d4aa3') +
      shape('M44 76Q100 60 156 76L152 60Q100 46 49 60z', gold) +
      gem(100, 62, '#2fb6ae', 8),
  },
  helmet: {
    front:
      shape(
        'M34 112C24 50 60 22 100 22S176 50 166 112L148 118C150 96 144 88 132 84H112L108 124H92L88 84H68C56 88 50 96 52 118z',
        '#aeb8c8',
      ) +
      shape('M100 22C60 22 24 50 34 112L42 115C38 62 66 40 100 36z', '#ffffff', ' opacity=".35"') +
      shape('M90 30C80 10 96 2 132 8C120 12 112 20 110 30z', '#c5473a') +
      line('M52 116C50 96 56 88 68 84H132C144 88 150 96 148 116', darkGold, 4),
  },
  hood: {
    front:
      shape(
        'M24 176C6 70 50 14 100 14S194 70 176 176C168 128 160 84 100 72C40 84 32 128 24 176z',
        '#4f7f5c',
      ) + line('M30 160C38 116 48 86 100 74S162 116 170 160', gold, 4),
  },
  halo: {
    behind: `<ellipse cx="100" cy="16" rx="44" ry="10" fill="none" stroke="#ffe694" stroke-width="7"/>`,
  },
  feelers: { behind: both(line('M78 44C70 26 62 16 48 12', '#6c5a8a', 5) + dot(46, 12, 8, 8, '#ffe08a')) },
  bow: {
    front:
      shape('M100 40L66 20Q60 40 66 58zM100 40L134 20Q140 40 134 58z', '#e0568f') +
      dot(100, 40, 9, 10, '#b93a70'),
  },
}

/**
 * Looks up a part by name. `what` appears in the error message alone.
 */
function pick<T>(kinds: Record<string, T>, what: string, name: string): T {
  const found = kinds[name]
  // Any falsy entry counts as missing, so the tables must not hold empty strings; "nothing" is an
  // empty object for that reason. Listing the known names makes a typing error easy to correct.
  if (!found) throw new Error(`Unknown ${what} "${name}". Known are: ${Object.keys(kinds).join(', ')}`)
  return found
}

const color = (name: string) => pick(colors, 'colour', name)

/** The head alone, on 200 by 200, its face around 100, 110. */
function drawHead(head: Head) {
  const skin = color(head.skin ?? 'peach')
  const hairColor = color(head.hairColor ?? 'chestnut')
  // The default "short" appears again in `drawPortrait`, as does "chestnut" for the hair colour;
  // the pairs have to stay equal.
  const hair = pick(hairs, 'hair', head.hair ?? 'short')
  const wears = pick(worn, 'wears', head.wears ?? 'nothing')
  // The order decides what covers what: ears under the face, front hair over eyes and mouth,
  // headwear on top. Parts without a `back`, `behind` or `front` give undefined, which `join`
  // turns into nothing. The back hair has to remain the first entry, as `drawPortrait` cuts it off
  // there.
  return [
    hair.back?.(hairColor),
    wears.behind,
    pick(earPairs, 'ears', head.ears ?? 'round')(skin, hairColor),
    dot(100, 112, 61, 57, skin),
    both(dot(60, 134, 12, 8, '#ec6a5e', ' opacity=".38"')),
    pick(eyePairs, 'eyes', head.eyes ?? 'round')(color(head.eyeColor ?? 'wood')),
    pick(mouths, 'mouth', head.mouth ?? 'smile'),
    hair.front(hairColor),
    wears.front,
  ].join('')
}

/** A head with its shoulders. */
export function drawPortrait(head: Head) {
  const cloth = color(head.cloth ?? 'red')
  // Cloth, then a golden collar, then a shadow beneath the chin. The face reaches down to 112 + 57
  // = 169 and is drawn later, so it overlaps the collar's upper edge.
  const shoulders =
    shape('M28 200C30 176 60 164 100 164S170 176 172 200z', cloth) +
    shape('M64 168Q100 196 136 168L130 160H70z', gold) +
    shadow('M60 164Q100 184 140 164L136 158H64z', 0.25)
  const hair = pick(hairs, 'hair', head.hair ?? 'short')
  // Built once more on its own, because in a portrait it must lie behind the shoulders, while
  // `drawHead` puts it directly behind the head.
  const back = hair.back?.(color(head.hairColor ?? 'chestnut')) ?? ''
  // `slice` drops the back hair from the start of the head, so it is not drawn again over the
  // shoulders. For hair without a back, such as "short", the length is 0 and the head stays whole.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">${back}${shoulders}${drawHead(head).slice(back.length)}</svg>`
}
