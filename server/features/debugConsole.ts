/*
 * Collects the `commands` of all features and runs the one that a client names, but only in a
 * world with `debug` set. The key of a command is also its usage text, and its first word is the
 * name.
 */
import type { Feature } from '../feature'
import { dice } from '../random'
import { refuse, within } from '../refusal'

const Answer = { done: 1, text: 3 } as const

/** Runs the debug commands of all features, if the server was started for development. */
export const debugConsole: Feature = {
  requests: {
    ReqGmCmd(player, { gmCmd }) {
      if (!player.world.debug) refuse('No debug commands on this server')
      const [name, ...words] = gmCmd.trim().split(/\s+/)
      const commands = player.world.features.flatMap(feature => Object.entries(feature.commands ?? {}))
      if (name === 'help') {
        const usages = commands.map(([usage]) => usage)
        return player.send('RespGmCmd', { code: Answer.text, content: usages.join('\n') })
      }
      // For `item 1 2 5000` this finds the usage `item class id n`; the handler gets the other
      // words as strings and must check them itself.
      const [, run] =
        commands.find(([usage]) => usage.split(' ', 1)[0] === name) ?? refuse(`No command ${name}`)
      run(player, ...words)
      player.send('RespGmCmd', { code: Answer.done, content: '' })
    },
  },

  commands: {
    'seed n: what follows falls out the same each time'(player, seed) {
      dice(player).seed = within(seed!, 0, 2 ** 32)
    },
  },
}
