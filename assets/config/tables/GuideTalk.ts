/*
 * Collects the lessons' dialogue lines under the ids that the Guide rows list in `chat`.
 */
import { lessons, talksOf } from '../lessons'

export default Object.fromEntries(lessons.flatMap(lesson => talksOf(...lesson)))
