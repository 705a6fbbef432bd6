import type { Player } from '../../server/player'

/**
 * Most of what a hero asks for is refused. Each time the server reads his whole state again from its text, which takes
 * more than all else in a long run. What runs through the function that this returns gives back only those parts of the
 * state that the refused rule has looked at.
 */
export function refuseQuickly(hero: Player) {
  const { kept } = hero
  /** The parts that the running rule has looked at, as they were before. */
  let seen: Map<string, string | undefined> | undefined
  const watch = (state: typeof kept.state) =>
    new Proxy(state, {
      get(parts, name: string) {
        if (seen && !seen.has(name)) seen.set(name, JSON.stringify(parts[name]))
        return parts[name]
      },
    })
  const { read } = kept as unknown as { read: (text: string) => typeof kept.state }
  Object.assign(kept, { state: watch(kept.state), read: (text: string) => watch(read(text)) })

  const undoAll = kept.undoStep.bind(kept)
  kept.undoStep = () => {
    if (!seen) return undoAll()
    for (const [name, text] of seen) {
      if (JSON.stringify(kept.state[name]) === text) continue
      if (text) kept.state[name] = JSON.parse(text)
      else delete kept.state[name]
    }
  }
  // The rule was not refused: whatever fails from here on is undone as usual.
  const settle = hero.settle.bind(hero)
  hero.settle = () => {
    seen = undefined
    settle()
  }

  return (rule: () => void) => {
    seen = new Map()
    try {
      rule()
    } finally {
      seen = undefined
    }
  }
}
