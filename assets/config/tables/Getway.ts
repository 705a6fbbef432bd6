import { ways } from '../ways'

/** Each source opens the `OpenPanel` row with the same id. */
export default Object.fromEntries(
  Object.values(ways).map(([id, name, unlockld, module]) => [
    id,
    { name, unlockld, clicktype: module ? 1 : 2, value: module ? id : 0 },
  ]),
)
