import { features, mainLine, mainQuestId } from '../progress'

/** A feature is unlocked either by a main quest or at a level. */
export default Object.fromEntries(
  Object.entries(features).map(([id, [name, level]]) => {
    const place = mainLine.findIndex(quest => quest.opens?.includes(Number(id))) + 1
    if (!place === !level) throw new Error(`${name}: set either a main quest or a level`)
    return [id, { name, level: level ?? 0, task: place ? mainQuestId(place) : 0 }]
  }),
)
