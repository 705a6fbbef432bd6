import { ways } from '../ways'

/** Each way leads to the OpenPanel row of its own id. */
export default Object.fromEntries(
  Object.values(ways).map(([id, name, unlockld, module]) => [
    id,
    { name, unlockld, clicktype: module ? 1 : 2, value: module ? id : 0 },
  ]),
)
