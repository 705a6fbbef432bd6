/*
 * Doubles the garden bonus with each fairy quality, starting at 20: 20, 40, 80 and so on.
 */
import { fairyQualities } from '../fairies'
import { numbered } from '../goods'

export default numbered(fairyQualities.map((quality, index) => ({ quality, garden_add: 20 * 2 ** index })))
