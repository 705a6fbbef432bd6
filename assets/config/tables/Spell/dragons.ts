/*
 * Keys dragon skills by id, wrapping each one's single buff in a list.
 */
import { dragonSkills } from '../../dragonSkills'

export default Object.fromEntries(
  dragonSkills.map(({ id, name, desc, icon, buff }) => [id, { name, desc, icon, proc_buff: [buff] }]),
)
