/*
 * Binds the generated UI classes as soon as this module loads.
 */
import { FaceBookBinder } from '#gen/ui/FaceBookBinder'

export { FaceBookPanel } from './FaceBookPanel'

FaceBookBinder.bindAll()
