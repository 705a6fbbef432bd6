import { features, mainLine, mainQuestId } from '../progress'

/** A feature opens with one main quest, or else at its level. */
export default Object.fromEntries(
  Object.entries(features).map(([id, [name, level]]) => {
    const place = mainLine.findIndex(quest => quest.opens?.includes(Number(id))) + 1
    if (!place === !level) throw new Error(`${name}: opens with a main quest or at a level`)
    return [id, { name, level: level ?? 0, task: place ? mainQuestId(place) : 0 }]
  }),
)
