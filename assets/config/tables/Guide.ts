import { type Lesson, lessons, talksOf } from '../lessons'
import { mainLine, mainQuestId } from '../progress'

/** Points at the summon button. */
const hint = {
  attch_type: 3,
  condition2: 'MainHUDPanel',
  graph_type: 0,
  performance: 2,
  target_panel: '0#MainHUDPanel#nd_rd#btn_zhaohuan',
}

/** For a control that is pressed instead of tapped. No lesson uses this yet, only the debug console. */
const pointer = { ...hint, graph_type: 1, guide_type: 1, performance: 3, bgcolor: 1 }

/** Offers that can't open by themselves during a lesson. */
const shield = ['ActNewGiftPanel', 'ActLimitPanel']

function questOf({ quest, count, param }: Lesson) {
  const place = mainLine.findIndex(
    asked =>
      asked.goal === quest && asked.count === (count ?? asked.count) && asked.param === (param ?? asked.param),
  )
  if (place < 0) throw new Error(`No main quest asks for ${quest} ${count ?? ''}`)
  return mainQuestId(place + 1)
}

/** First the dialogue, then a row for each finger. */
function rowsOf(first: number, lesson: Lesson) {
  const { fingers, saved = [], isNeeded } = lesson
  const all = { graph_type: 1, guide_type: isNeeded ? 0 : 1, bgcolor: 1, shield }
  const words = {
    ...all,
    attch_type: 1,
    condition1: [questOf(lesson)],
    condition2: 'MainHUDPanel',
    performance: 1,
    chat: talksOf(first, lesson).map(([talk]) => talk),
    guide_line: first + 1,
  }
  const steps = fingers.map((path, index) => {
    const isLast = index === fingers.length - 1
    return {
      ...all,
      attch_type: 3,
      condition2: path.split('#')[0],
      performance: 2,
      target_panel: `0#${path}`,
      graph_wh: [-6, -6, 12, 12],
      key: isLast || saved.includes(path) ? 1 : 0,
      guide_line: isLast ? 0 : first + index + 2,
    }
  })
  return [words, ...steps].map((row, index) => [first + index, row])
}

export default Object.fromEntries([[1, hint], [2, pointer], ...lessons.flatMap(lesson => rowsOf(...lesson))])
