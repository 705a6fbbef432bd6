import type { Player } from '../../server/player'

/**
 * Most of a hero's requests are refused. For each refusal, the server parses his whole state again, which takes most of
 * the time in a long run. The returned function runs a rule so that a refusal restores only those parts of the state
 * that the rule has accessed.
 */
export function refuseQuickly(hero: Player) {
  const { kept } = hero
  /** Parts that the running rule has accessed, as they were before. */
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
  // The rule wasn't refused. Errors from here on are undone as usual.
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
