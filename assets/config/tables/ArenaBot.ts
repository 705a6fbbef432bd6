import { rivals } from '../fights/rivals'
import { numbered } from '../goods'

export default numbered(rivals.map(({ id, foe }) => ({ name: foe.name, battle_id: id })))
