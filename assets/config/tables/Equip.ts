/*
 * Indexes the equipment by each piece's own id; a repeated id would replace the earlier piece.
 */
import { equipment } from '../equipment'

export default Object.fromEntries(equipment.map(piece => [piece.id, piece]))
