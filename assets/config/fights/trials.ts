import { FightType } from '../../../src/tables/ids'
import { common, creature, type Fight, kings, nameOf } from './foes'

const count = (length: number) => Array.from({ length }, (_, index) => index + 1)

/** Mixes the creatures, so that neighbouring floors look different. */
const mixed = (place: number) => common[(place * 7) % common.length]!
const king = (place: number) => kings[place % kings.length]!

/**
 * New visitors can climb the first floors. Above floor 100, the level rises faster, as players climb there for months.
 */
const towerLevel = (floor: number) => Math.min(12 + floor, 16 + 0.8 * floor) + Math.max(0, floor - 100)

/** On the upper floors, players need the trophies of the week to win. */
export const towerFights = count(150).map((floor): Fight => {
  const isLast = floor % 10 === 0
  return {
    id: 3000 + floor,
    title: '无尽之塔',
    kind: FightType.ENDLESS,
    ground: 'tower',
    foe: creature(isLast ? king(floor / 10 - 1) : mixed(floor), towerLevel(floor), isLast ? 0.8 : 0.72),
  }
})

const sealFloors = 200
const sealLevel = (floor: number) => 20 + 1.1 * floor
const seal = { title: '封印魔王', kind: FightType.FENGYINYAOWANG, ground: 'seal' } as const

/** States of a demon king, as part of his name. Players meet each king once in every state. */
const moods = [
  ...['沉睡的', '苏醒的', '愤怒的', '狂暴的', '堕落的', '永恒的', '饥饿的'],
  ...['嗜血的', '燃烧的', '冰封的', '雷鸣的', '剧毒的', '诅咒的', '噩梦的'],
  ...['混沌的', '虚空的', '远古的', '不死的', '灭世的', '至高的'],
]

export const sealBosses = count(sealFloors).map((floor): Fight => {
  const body = king(floor - 1)
  const name = moods[Math.floor((floor - 1) / kings.length)]! + nameOf(body)
  return { id: 5000 + floor, ...seal, foe: creature(body, sealLevel(floor), 0.75, name) }
})

/** Each floor has four minions. Two of them also appear on the next floor. */
export const sealMinions = count(2 * sealFloors + 2).map(
  (place): Fight => ({
    id: 4000 + place,
    ...seal,
    foe: creature(mixed(place), sealLevel(place / 2), 0.5),
  }),
)
export const minionsOf = (floor: number) =>
  sealMinions.slice(2 * floor - 2, 2 * floor + 2).map(({ id }) => id)
