import { readdirSync } from 'node:fs'
import { ways } from '../ways'

const row = (module_name: string, panel_name: string, page = 0) => {
  const grow = still.includes(panel_name) ? 0 : 1
  return { module_name, panel_name, page, open_eff: grow, close_eff: grow }
}

/** Panels that stand there at once: whole scenes, and what has a motion of its own. */
const still = [
  'LoginPanel',
  'StartPanel',
  'LoadingPanel',
  'MainHUDPanel',
  'MoFaZhenPanel',
  'MoFaZhenEquipGetPanel',
  'GuideForcePanel',
  'PvpFightPanel',
  'RewardPanel',
]

/** Every panel grows when it opens, on the pages that ways lead to and on the first one. */
const panels = readdirSync('assets/ui', { recursive: true, encoding: 'utf8' })
  .map(file => /^(\w+)\/(\w+Panel)\.html$/.exec(file))
  .filter(found => found !== null)
  .sort(([a], [b]) => (a < b ? -1 : 1))
  .map(([, module = '', panel = ''], index) => [1001 + index, row(module, panel)])

const targets = Object.values(ways).flatMap(([id, , , module, panel, page]) =>
  module && panel ? [[id, row(module, panel, page)]] : [],
)

export default Object.fromEntries([...targets, ...panels])
